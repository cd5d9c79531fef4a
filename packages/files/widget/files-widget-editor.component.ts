import { Component, computed, inject, input, linkedSignal, model } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { SelectControlComponent, type SelectItem } from '@velko/core/forms/select-control.component';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { WidgetChanges } from '@velko/core/widgets/widget-changes';
import { setting, shownName, viewModes, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import { type AppletFile, COVER_IMAGE, fileKind, OBJECT_ICON } from '@velko/records/applet-file';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { archiveFiles } from '../shared/archive-files';
import { ARCHIVE_ENDINGS, type FileArchive, MEDIA_ENDINGS } from '../shared/file-archive';
import { FileUploads } from '../shared/file-uploads';
import { FilesDialogComponent } from '../shared/files-dialog.component';
import { MODE_NAMES, SINGLE_MODES } from './files-widget-modes';

const CUSTOM_ICON = 'customIcon';

/** What a widget shows of the applet's files, and how. Media widgets, the older ones, have it too. */
@Component({
  selector: 'files-widget-editor',
  imports: [
    CheckControlComponent,
    ChoiceFieldComponent,
    FormFieldComponent,
    IconPickerComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './files-widget-editor.component.html',
})
export class FilesWidgetEditorComponent implements WidgetEditor {
  private readonly appletService = inject(AppletService);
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
  protected readonly allowSearch = setting(this.widget, 'allowSearch', false);

  protected readonly modes = viewModes(this.widget, MODE_NAMES);
  protected readonly layouts = [
    { id: 'fit', text: 'files-widget-editor.component.html.Fit to screen' },
    { id: 'full', text: 'files-widget-editor.component.html.Full width' },
  ];
  protected readonly icons = [
    { id: OBJECT_ICON, text: 'files-widget-editor.component.html.Object icon' },
    { id: CUSTOM_ICON, text: 'files-widget-editor.component.html.Custom icon' },
  ];
  protected readonly single = computed(() => SINGLE_MODES.get(this.viewMode()));
  protected readonly isIcon = computed(() => this.viewMode() === 'icon');
  protected readonly isSeveral = computed(() => !this.single() && !this.isIcon() && !!this.viewMode());
  protected readonly isArchive = computed(() => this.viewMode() === 'archive');
  /** Pictures side by side take their size from the widget, and so does the archive. */
  protected readonly isList = computed(
    () => this.isSeveral() && !this.isArchive() && !this.viewMode().startsWith('images'),
  );

  private readonly archive = computed((): FileArchive => ({
    applet: this.applet(),
    endings: this.widget().widget?.selector === 'media-widget' ? MEDIA_ENDINGS : ARCHIVE_ENDINGS,
    // Visitors read them too.
    hasPermission: (right) => right === 'read' || this.appletService.hasPluginPermission(this.applet(), 'media', right),
  }));
  private readonly files = archiveFiles(() => (this.isIcon() ? undefined : this.archive()));
  private readonly choices = computed(() => this.filesOf(this.viewMode()));
  protected readonly isGone = computed(() => {
    const chosen = this.fileName();
    const isRead = !this.files.isLoading() && !this.files.hasFailed();
    return isRead && !!chosen && chosen !== COVER_IMAGE && !this.choices().some(({ fileName }) => fileName === chosen);
  });
  /** The chosen file is among them also when the library lacks it: it can be seen why nothing shows. */
  protected readonly fileItems = computed((): SelectItem[] => {
    const text = this.translate.instant('files-widget-editor.component.html.Object cover image') as string;
    const items: SelectItem[] = this.choices().map(({ fileName, thumbnailPath }) => {
      return { id: fileName, text: fileName, picture: thumbnailPath };
    });
    const chosen = this.fileName();
    if (this.viewMode() === 'image' || chosen === COVER_IMAGE) {
      items.unshift({ id: COVER_IMAGE, text, icon: 'fa-picture-o' });
    }
    return chosen && !items.some(({ id }) => id === chosen) ? [...items, { id: chosen, text: chosen }] : items;
  });
  protected readonly tags = computed(() => [this.selectedTags()].flat().join());
  protected readonly shownFile = shownName(this.widget, this.fileName, () =>
    this.tags() ? undefined : this.choices()[0]?.fileName,
  );

  protected readonly OBJECT_ICON = OBJECT_ICON;
  /** An own icon may be wanted and not chosen yet. */
  protected readonly icon = linkedSignal<string>(() => (this.iconName() === OBJECT_ICON ? OBJECT_ICON : CUSTOM_ICON));

  constructor() {
    // Files that were on their way when the dialog was closed.
    const { arrived } = inject(FileUploads);
    arrived.pipe(takeUntilDestroyed()).subscribe(() => this.changes.announce(this.widget()));
  }

  protected onViewMode(mode: string): void {
    if (SINGLE_MODES.has(mode)) this.selectedTags.set([]);
    this.fileName.set(this.filesOf(mode)[0]?.fileName ?? null);
    this.viewMode.set(mode);
  }
  protected onFile(fileName: string | null): void {
    this.selectedTags.set([]);
    this.fileName.set(fileName);
  }
  protected onTags(text: string): void {
    this.fileName.set(null);
    const tags = text.split(',').map((tag) => tag.trim()); // a tag holds no blanks
    this.selectedTags.set(tags.filter(Boolean));
  }
  protected onIcon(icon: string): void {
    this.icon.set(icon);
    if (icon === OBJECT_ICON) this.iconName.set(icon);
  }
  /** The files that a mode can show one of. */
  private filesOf(mode: string): readonly AppletFile[] {
    const kind = SINGLE_MODES.get(mode)?.kind;
    return kind ? this.files.value().filter((file) => fileKind(file) === kind) : [];
  }
  protected async onManageFiles(): Promise<void> {
    await this.dialogs.open(FilesDialogComponent, (dialog) => dialog.archive.set(this.archive()), 'xl');
    this.files.reload();
    this.changes.announce(this.widget());
  }
}
