import { Component, computed, inject, linkedSignal, type Signal, signal } from '@angular/core';
import { FormField, hidden } from '@angular/forms/signals';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { AddressControlComponent } from '@velko/core/forms/address-control.component';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { externalAddress, type Protocol } from '@velko/core/forms/external-address';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { savedForm } from '@velko/core/panes/saved-form';
import type { Applet } from '@velko/records/applet';
import { type AppletObject, LinkType } from '@velko/records/applet-object';
import { linkTargets } from '../../workspace/link-targets';
import { AppletObjectLinkService } from './applet-object-link.service';
import { isDynamicLink, type OpenedLink, toLinkBody, toLinkChanges, toLinkValues } from './link-values';

const [STATIC, DYNAMIC] = [1, 2];

/** One link, stored or new. Closes with true once it is saved. */
@Component({
  selector: 'link-dialog',
  imports: [
    AddressControlComponent,
    ChoiceControlComponent,
    DialogFrameComponent,
    FormField,
    FormFieldComponent,
    NumberControlComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './link-dialog.component.html',
})
export class LinkDialogComponent {
  private readonly linkService = inject(AppletObjectLinkService);
  private readonly modal = inject(NgbActiveModal);

  readonly opened = signal<OpenedLink>({ linkType: LinkType.Object, object: {} as AppletObject });
  /** They may still be on their way when the dialog opens. */
  readonly applets = signal<Signal<readonly Applet[]>>(signal([]));
  readonly protocol = signal<Protocol>('https://');

  private readonly linkType = computed(() => this.opened().linkType);
  protected readonly linkTypes = [
    { id: STATIC, text: 'links.component.html.Static' },
    { id: DYNAMIC, text: 'links.component.html.Dynamic (object tags)' },
  ];
  protected readonly objectLinkType = linkedSignal(() => (isDynamicLink(this.opened()) ? DYNAMIC : STATIC));
  protected readonly isDynamic = computed(() => this.objectLinkType() === DYNAMIC);
  protected readonly isIncoming = computed(() => this.linkType() === LinkType.Incoming);
  protected readonly isExternal = computed(() => this.linkType() === LinkType.External);
  protected readonly isToObject = computed(() => !this.isExternal() && this.linkType() !== LinkType.Applet);
  protected readonly hasName = computed(() => this.linkType() !== LinkType.EmbeddedObject && !this.isDynamic());

  protected readonly form = savedForm({
    record: this.opened,
    stored: () => toLinkValues(this.opened()),
    rules: (link) => {
      hidden(link.Url, { when: () => !this.isExternal() });
      externalAddress(link.Url);
      required(link.ObjectId, { when: () => this.isIncoming() });
      required(link.SortOrder);
    },
    save: async (values) => {
      const opened = this.opened();
      const link = toLinkBody(opened, values, this.isDynamic());
      await this.linkService.save(link, toLinkChanges(opened, link));
      this.modal.close(true);
    },
    success: () =>
      this.opened().link ? 'links.component.ts.The link has been saved' : 'links.component.ts.The link has been added',
  });
  protected readonly fields = this.form.fields;

  protected readonly targets = linkTargets({
    applets: () => this.applets()(),
    appletId: () => this.fields.AppletId().value(),
    hasObjects: this.isToObject,
    applet: () => this.opened().link?.targetApplet,
    objects: () => [this.isIncoming() ? this.opened().link?.object : this.opened().link?.targetObject],
    tags: () => this.opened().link?.tags,
  });
  protected readonly appletItems = computed(() =>
    this.targets.applets().map((applet) => ({
      id: applet.appletId,
      text: applet.name,
      picture: applet.coverImagePortraitThumbnail,
    })),
  );
  protected readonly objects = computed(() => {
    const { appletObjectId } = this.opened().object;
    return this.targets.objects().filter(({ id }) => id !== appletObjectId);
  });

  protected onAppletSelected(appletId: number | null): void {
    if (this.isToObject())
      this.fields.ObjectId().value.set(null); // it was the other applet's
    else this.takeName(this.appletItems().find(({ id }) => id === appletId)?.text);
  }
  protected onObjectSelected(appletObjectId: number | null): void {
    if (!this.isIncoming()) this.takeName(this.objects().find(({ id }) => id === appletObjectId)?.text);
  }
  /** A link is called like what it leads to, until the member gives it another name. */
  private takeName(name: string | undefined): void {
    if (name) this.fields.Name().value.set(name);
  }
}
