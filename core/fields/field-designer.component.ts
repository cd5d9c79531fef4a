import { Component, computed, inject, input } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { type FieldGroup, inOrder } from '@velko/records/field';
import { newField } from '@velko/records/field-records';
import { FormFieldComponent } from '../forms/form-field.component';
import { PressOnceDirective } from '../forms/press-once.directive';
import { PanelEntryComponent } from '../panes/panel-entry.component';
import { KitStyles } from '../styles/kit/kit-styles';
import { TranslationService } from '../translation/translation.service';
import { nextId, type OpenParts } from './field-design';
import { type FieldKind, fieldKinds, kindOf } from './field-kinds';
import { FieldSettingsComponent } from './field-settings.component';

type Group = FieldTree<FieldGroup>;
type GroupField = Group['fields'][number];

/** The panel in which groups and fields are added, ordered, set up and taken away. The open ones stand in their place. */
@Component({
  selector: 'field-designer',
  imports: [
    FieldSettingsComponent,
    FormFieldComponent,
    NgbDropdown,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
    PanelEntryComponent,
    PressOnceDirective,
    TranslatePipe,
  ],
  templateUrl: './field-designer.component.html',
})
export class FieldDesignerComponent {
  private readonly translation = inject(TranslationService);

  /** The design, as a part of its owner's form; `fieldGroupsRules` are its rules. */
  readonly groups = input.required<FieldTree<FieldGroup[]>>();
  readonly open = input.required<OpenParts>();
  /** The answers fill a feed: each field says which part of it. */
  readonly hasFeed = input(false);

  protected readonly fieldKinds = fieldKinds;
  protected readonly kindOf = kindOf;
  protected readonly ordered = computed(() => inSortOrder(this.groups()));
  protected readonly isSingle = computed(() => this.groups().length === 1);

  constructor() {
    inject(KitStyles);
  }

  protected isOpen(group: Group): boolean {
    return this.isSingle() || group().value().fieldGroupId === this.open().group();
  }
  protected fieldsOf(group: Group): readonly GroupField[] {
    return inSortOrder(group.fields);
  }
  /** A single group needs no name, unless it lacks the one without which it can't be saved. */
  protected showsName(group: Group): boolean {
    return !this.isSingle() || group.name().dirty() || !group.name().value();
  }

  protected async onAddFieldGroup(): Promise<void> {
    const text = await this.translation.get('field-designer.component.ts.Field group');
    const number = this.groups().length + 1;
    const group = { fieldGroupId: nextId(), name: `${text} ${number}`, sortOrder: number, fields: [] };
    this.groups()().value.update((groups) => [...groups, group]);
    this.open().group.set(group.fieldGroupId);
    this.open().field.set(undefined);
  }
  protected async onAddField({ fieldType, text }: FieldKind, group: Group): Promise<void> {
    const name = await this.translation.get(text);
    const number = group.fields.length + 1;
    const settings = { fieldType, name: `${name} ${number}`, sortOrder: number, isRequired: true };
    const field = newField(nextId(), settings);
    group.fields().value.update((fields) => [...fields, field]);
    this.open().field.set(field.fieldId);
  }
  protected onDeleteFieldGroup(group: Group): void {
    const { fieldGroupId } = group().value();
    this.groups()().value.update((groups) => groups.filter((each) => each.fieldGroupId !== fieldGroupId));
  }
  protected onDeleteField(field: GroupField, group: Group): void {
    const { fieldId } = field().value();
    group.fields().value.update((fields) => fields.filter((each) => each.fieldId !== fieldId));
  }
}

type Sorted = () => { readonly value: () => { readonly sortOrder: number | null } };
function inSortOrder<T extends Sorted>(parts: Iterable<T>): readonly T[] {
  return inOrder([...parts].map((part) => ({ part, sortOrder: part().value().sortOrder }))).map(({ part }) => part);
}
