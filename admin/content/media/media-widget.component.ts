import { Component, computed, inject, input, linkedSignal, model } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { SelectControlComponent, type SelectItem } from '@velko/core/forms/select-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { WidgetChanges } from '@velko/core/widgets/widget-changes';
import { setting, viewModes, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import { COVER_IMAGE, OBJECT_ICON } from '@velko/records/applet-file';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { AppletFileService } from './applet-file.service';
import { MediaDialogComponent } from './media-dialog.component';
import { MODE_NAMES, SINGLE_MODES } from './media-modes';

const CUSTOM_ICON = 'customIcon';

/** What a media widget shows of the applet's files, and how. */
@Component({
  selector: 'media-widget',
  imports: [
    CheckControlComponent,
    ChoiceFieldComponent,
    FormFieldComponent,
    IconPickerComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './media-widget.component.html',
})
export class MediaWidgetEditorComponent implements WidgetEditor {
  private readonly fileService = inject(AppletFileService);
  private readonly dialogs = inject(DialogService);
  private readonly translate = inject(TranslateService);
  private readonly changes = inject(WidgetChanges);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  protected readonly viewMode = setting(this.widget, 'viewMode', '');
  private readonly fileName = setting<string | null>(this.widget, 'fileName', null);
  private readonly selectedTags = setting<readonly string[] | string>(this.widget, 'selectedTags', []);
  protected readonly iconName = setting(this.widget, 'iconName', OBJECT_ICON);
  protected readonly layout = setting(this.widget, 'layout', 'fit');
  protected readonly autoplay = setting(this.widget, 'autoplay', false);

  protected readonly modes = viewModes(this.widget, MODE_NAMES);
  protected readonly layouts = [
    { id: 'fit', text: 'media-widget.component.html.Fit to screen' },
    { id: 'full', text: 'media-widget.component.html.Full width' },
  ];
  protected readonly icons = [
    { id: OBJECT_ICON, text: 'media-widget.component.html.Object icon' },
    { id: CUSTOM_ICON, text: 'media-widget.component.html.Custom icon' },
  ];
  protected readonly single = computed(() => SINGLE_MODES.get(this.viewMode()));
  protected readonly isIcon = computed(() => this.viewMode() === 'icon');
  protected readonly isSeveral = computed(() => !this.single() && !this.isIcon() && !!this.viewMode());
  /** Pictures side by side take their size from the widget. */
  protected readonly isList = computed(() => this.isSeveral() && !this.viewMode().startsWith('images'));

  private readonly files = loaded(
    () => (this.isIcon() ? undefined : this.applet().appletGuid),
    (guid) => this.fileService.getFiles(guid),
    [],
  );
  private readonly choices = computed(() => {
    return this.files.value().filter(({ fileType }) => fileType === this.single()?.fileType);
  });
  /** The chosen file is among them also when the library lacks it: it can be seen why nothing shows. */
  protected readonly fileItems = computed((): SelectItem[] => {
    const text = this.translate.instant('media-widget.component.html.Object cover image') as string;
    const items: SelectItem[] = this.choices().map(({ fileName, thumbnailPath }) => {
      return { id: fileName, text: fileName, picture: thumbnailPath };
    });
    const chosen = this.fileName();
    if (this.viewMode() === 'image' || chosen === COVER_IMAGE) {
      items.unshift({ id: COVER_IMAGE, text, icon: 'fa-picture-o' });
    }
    return chosen && !items.some(({ id }) => id === chosen) ? [...items, { id: chosen, text: chosen }] : items;
  });
  /** Without a choice the widget shows the first file. */
  protected readonly shownFile = computed(() => this.fileName() || (this.choices()[0]?.fileName ?? null));
  protected readonly tags = computed(() => [this.selectedTags()].flat().join());

  protected readonly OBJECT_ICON = OBJECT_ICON;
  /** An own icon may be wanted and not chosen yet. */
  protected readonly icon = linkedSignal<string>(() => (this.iconName() === OBJECT_ICON ? OBJECT_ICON : CUSTOM_ICON));

  protected onViewMode(mode: string): void {
    if (SINGLE_MODES.has(mode)) this.selectedTags.set([]);
    else this.fileName.set(null);
    this.viewMode.set(mode);
  }
  protected onFile(fileName: string | null): void {
    this.selectedTags.set([]);
    this.fileName.set(fileName);
  }
  protected onTags(text: string): void {
    this.fileName.set(null);
    this.selectedTags.set(text ? text.split(',') : []);
  }
  protected onIcon(icon: string): void {
    this.icon.set(icon);
    if (icon === OBJECT_ICON) this.iconName.set(icon);
  }
  protected async onManageFiles(): Promise<void> {
    await this.dialogs.open(MediaDialogComponent, (dialog) => dialog.applet.set(this.applet()), 'xl');
    this.files.reload();
    this.changes.announce(this.widget());
  }
}
