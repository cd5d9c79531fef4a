import { afterNextRender, Component, computed, type ElementRef, inject, viewChild } from '@angular/core';
import { type FieldContext, FormField, hidden, type SchemaPath, validate } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AddressControlComponent } from '@velko/core/forms/address-control.component';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { externalAddress } from '@velko/core/forms/external-address';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { IconViewMode, MenuItemLinkType, MenuItemType } from '@velko/records/applet-menu';
import { AppletWorkspace } from '../applet-workspace';
import { linkTargets } from '../link-targets';
import { MenuEditor } from './menu-editor';
import { fieldsOf, type MenuItemField, toMenuItemValues } from './menu-item-values';
import { kindOf } from './menu-kinds';

const LINK_TYPES = [
  { id: MenuItemLinkType.Static, text: 'applet-menu.component.html.Static' },
  { id: MenuItemLinkType.Dynamic, text: 'applet-menu.component.html.Dynamic (object tags)' },
  { id: MenuItemLinkType.Section, text: 'applet-menu.component.html.Section' },
];

const ICON_VIEW_MODES = [
  { id: IconViewMode.Icon, text: 'applet-menu.component.html.Icon' },
  { id: IconViewMode.Thumbnail, text: 'applet-menu.component.html.Thumbnail' },
  { id: IconViewMode.None, text: 'applet-menu.component.html.None' },
];

/** The form of the menu item that is open, stored or new. */
@Component({
  selector: 'menu-item',
  imports: [
    AddressControlComponent,
    CheckControlComponent,
    ChoiceControlComponent,
    FormField,
    FormFieldComponent,
    IconPickerComponent,
    NumberControlComponent,
    SavePaneComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './menu-item.component.html',
  styleUrl: './menu-item.component.css',
})
export class MenuItemComponent {
  private readonly applet = inject(AppletWorkspace).applet;
  protected readonly editor = inject(MenuEditor);
  protected readonly area = inject(AppletArea);

  private readonly opened = this.editor.opened()!;
  private readonly stored = this.opened.item;
  private readonly kind = this.opened.menuItemType;
  protected readonly isExternal = this.kind === MenuItemType.External;
  protected readonly right = this.stored ? 'edit' : 'create';
  protected readonly title = this.stored?.name || this.stored?.tags || kindOf(this.kind).name;

  protected readonly item = savedForm({
    record: () => this.stored?.appletMenuItemGuid,
    stored: () => toMenuItemValues(this.opened, this.applet().appletId),
    rules: (item) => {
      // The fields that the kind and the link type don't use are neither shown nor checked.
      for (const field of Object.keys(toMenuItemValues(this.opened, 0)) as MenuItemField[]) {
        const when = ({ valueOf }: FieldContext<unknown>) =>
          !fieldsOf(this.kind, valueOf(item.LinkType)).includes(field);
        hidden(item[field] as SchemaPath<unknown>, { when });
      }
      required(item.AppletId);
      required(item.AppletObjectId);
      required(item.AnchorAppletObjectId);
      required(item.Name);
      required(item.SortOrder);
      validate(item.Tags, ({ value }) => (value().length ? undefined : { kind: 'required' }));
      if (this.isExternal) externalAddress(item.Url);
      else sectionName(item.Url);
    },
    save: (values) => this.editor.save(this.opened, values),
    success: this.stored
      ? 'applet-menu.component.ts.The menu item has been saved'
      : 'applet-menu.component.ts.The menu item has been added',
  });
  protected readonly fields = this.item.fields;

  protected readonly targets = linkTargets({
    applets: this.editor.applets.value,
    appletId: () => this.fields.AppletId().value(),
    hasObjects: () => !this.fields.LinkType().hidden(),
    applet: () => this.stored?.applet,
    objects: () => [this.stored?.object, this.stored?.anchorObject],
    tags: () => this.stored?.tags,
  });
  protected readonly appletItems = computed(() =>
    this.targets.applets().map(({ appletId, name, icon }) => ({ id: appletId, text: name, picture: icon })),
  );

  protected readonly linkTypes = LINK_TYPES.slice(0, this.kind === MenuItemType.Anchor ? 3 : 2);
  protected readonly iconViewModes = ICON_VIEW_MODES;
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  constructor() {
    afterNextRender(() => this.heading().nativeElement.focus());
  }

  protected onAppletSelected(appletId: number | null): void {
    const { Name, AppletObjectId, AnchorAppletObjectId } = this.fields;
    const name = this.appletItems().find(({ id }) => id === appletId)?.text;
    if (this.kind === MenuItemType.Applet) return Name().value.set(name ?? '');
    AppletObjectId().value.set(null); // these were the other applet's
    AnchorAppletObjectId().value.set(null);
  }
  /** An item is called like what it leads to, until the member gives it another name. */
  protected onTargetSelected(appletObjectId: number | null): void {
    const target = this.targets.objects().find(({ id }) => id === appletObjectId);
    if (target) this.fields.Name().value.set(target.text);
  }
}

/** The id of a place on the page. */
function sectionName(path: SchemaPath<string>): void {
  const message = 'applet-menu.component.html.Invalid url';
  required(path);
  validate(path, ({ value }) => (/\s/.test(value()) ? { kind: 'section', message } : undefined));
}
