import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import type { AppletObject } from '@velko/records/applet-object';
import { getObjectTags, tagsOf } from '@velko/records/tags';
import { appletObjects } from '../applet-objects';
import { ObjectWorkspace } from '../object-workspace';

/** An object is a template while one of its tags holds this word, whatever stands around it. */
const TEMPLATE_MARK = 'Mall';
const isMark = (tag: string) => tag.toLowerCase().includes(TEMPLATE_MARK.toLowerCase());

function toForm(object: AppletObject) {
  return {
    Name: object.name ?? '',
    Description: object.description ?? '',
    CoverImageFileName: object.coverImageFileName || null,
    Icon: object.icon || null,
    Tags: tagsOf(object),
    SortOrder: object.sortOrder ?? null,
    Url: object.url ?? '',
  };
}
/** What isn't in the form's part stays undefined. */
function toFields(form: Partial<ReturnType<typeof toForm>>): Partial<AppletObject> {
  return {
    name: form.Name,
    description: form.Description,
    coverImageFileName: form.CoverImageFileName === null ? '' : form.CoverImageFileName,
    icon: form.Icon === null ? '' : form.Icon,
    tags: form.Tags?.join(','),
    sortOrder: form.SortOrder ?? undefined,
    url: form.Url === '' ? 'auto' : form.Url,
  };
}

/** What an object is called, how lists show it and where it is found. A new object is made here. */
@Component({
  selector: 'object-properties',
  imports: [
    CheckControlComponent,
    FormField,
    FormFieldComponent,
    IconPickerComponent,
    ImageUploadComponent,
    NumberControlComponent,
    RecordDatesComponent,
    SavePaneComponent,
    SelectControlComponent,
    TranslatePipe,
  ],
  templateUrl: './object-properties.component.html',
  styleUrl: './object-properties.component.css',
})
export class ObjectPropertiesComponent {
  private readonly area = inject(AppletArea);
  private readonly workspace = inject(ObjectWorkspace);
  private readonly router = inject(Router);

  protected readonly object = this.workspace.object;
  private readonly isNew = !this.workspace.guid;
  protected readonly canSave = computed(() => this.area.hasPermission(this.isNew ? 'create' : 'edit'));

  private readonly objects = appletObjects();
  /** A new object comes last; known once the others are. */
  private readonly nextNumber = computed(() => {
    const numbers = this.objects.value().map(({ sortOrder }) => sortOrder ?? 0);
    return this.objects.isLoading() ? undefined : Math.max(0, ...numbers) + 1;
  });

  protected readonly properties = savedForm({
    record: () => this.workspace.guid,
    refresh: this.workspace.reading.refresh, // others may have given it tags
    stored: () => toForm(this.isNew ? { sortOrder: this.nextNumber(), ...this.object() } : this.object()),
    rules: (object) => {
      required(object.Name);
      required(object.SortOrder);
    },
    save: (form, changes) => this.workspace.save(toFields(this.isNew ? form : changes)),
    success: this.isNew
      ? 'object-detail.component.ts.The object has been created'
      : 'object-detail.component.ts.The object has been saved',
    saved: () => {
      const content = [this.area.url(), this.object().appletObjectGuid, 'content'];
      if (this.isNew) void this.router.navigate(content, { replaceUrl: true });
    },
  });

  protected readonly tagItems = computed(() =>
    getObjectTags(this.objects.value()).map((tag) => ({ id: tag, text: tag })),
  );
  protected readonly isTemplate = computed(() => this.properties.fields.Tags().value().some(isMark));

  protected onUseAsTemplate(isTemplate: boolean): void {
    const others = (tags: string[]) => tags.filter((tag) => !isMark(tag));
    this.properties.fields.Tags().value.update((tags) => [...others(tags), ...(isTemplate ? [TEMPLATE_MARK] : [])]);
  }
}
