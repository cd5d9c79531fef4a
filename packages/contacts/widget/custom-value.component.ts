import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { descriptionKind, FieldHelpComponent } from '@velko/core/fields/field-help.component';
import { FieldValueComponent } from '@velko/core/fields/field-value.component';
import { HelpButtonComponent } from '@velko/core/forms/help-button.component';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import type { Applet } from '@velko/records/applet';
import { type Field, FieldType, isChoice } from '@velko/records/field';
import { shownOptions } from '@velko/records/field-options';
import { fileAddress, shownAs } from '@velko/records/file-address';

/** What a contact has in a custom field, with the field's name and help: one of a list of facts. */
@Component({
  selector: 'div[customValue]',
  imports: [FieldHelpComponent, FieldValueComponent, HelpButtonComponent, NgTemplateOutlet, OutsideLinkDirective],
  template: `
    <dt>
      {{ field().name }}
      @if (field().description && value() !== undefined) {
        <help-button [isOpen]="isHelpOpen()" (pressed)="onHelp()" />
      }
    </dt>
    <dd>
      @if (isHelpOpen()) {
        <field-help [name]="field().name" [description]="field().description" />
      }
      @if (link(); as link) {
        <a [leavesApp]="true" [outsideLink]="link.address">
          @if (link.text) {
            {{ link.text }}
          } @else {
            <ng-container [ngTemplateOutlet]="plain" />
          }
        </a>
      } @else if (options().length) {
        @for (option of options(); track $index) {
          <div>{{ option.text }}</div>
        }
      } @else if (value()) {
        <ng-container [ngTemplateOutlet]="plain" />
      } @else if (value() !== undefined) {
        –
      }
      <ng-template #plain>
        <field-value [field]="field()" [value]="value()" [keepsIds]="true" [filesBaseUrl]="filesBaseUrl()" />
      </ng-template>
    </dd>
  `,
})
export class CustomValueComponent {
  private readonly shell = inject(NativeShellService);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly field = input.required<Field>();
  /** Undefined where nobody was ever asked. */
  readonly value = input<string | null>();
  readonly filesBaseUrl = input<string | null>();
  /** Its colours stand around a page of help that the phone app opens. */
  readonly applet = input<Applet>();

  protected readonly isHelpOpen = signal(false);
  /** Without a text it leads from a picture to the picture itself. */
  protected readonly link = computed((): { address: string; text?: string } | undefined => {
    const [{ fieldType }, value] = [this.field(), this.value()];
    if (!value) return undefined;
    if (fieldType === FieldType.Email) return { address: `mailto:${value}`, text: value };
    if (fieldType === FieldType.Url) return { address: value, text: value };
    if (fieldType !== FieldType.File || shownAs(value) === 'film') return undefined;
    const address = fileAddress(value, this.filesBaseUrl());
    return { address, text: shownAs(value) ? undefined : address };
  });
  protected readonly options = computed(() =>
    isChoice(this.field()) ? shownOptions(this.field(), this.value() ?? '') : [],
  );

  protected onHelp(): void {
    const { description } = this.field();
    if (this.isPhone && descriptionKind(description) === 'html') {
      const { secondaryColor, secondaryTextColor } = this.applet() ?? {};
      this.shell.openInAppBrowser(description, secondaryColor ?? '', secondaryTextColor ?? '');
    } else this.isHelpOpen.update((isOpen) => !isOpen);
  }
}
