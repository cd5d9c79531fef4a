import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ExcelService } from '@velko/core/files/excel.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import { PERSON_COLUMNS, textColumns } from '@velko/records/contact-sheet';
import { fieldsOf } from '@velko/records/field';
import { ImportSectionComponent } from './import-section.component';
import { OpenRegisterComponent } from './open-register.component';
import { contactRows } from './sheet-rows';

/** Fills a register from spreadsheets: its contacts, and the persons of known ones. */
@Component({
  selector: 'contact-register-import',
  imports: [ImportSectionComponent, TranslatePipe],
  template: `
    @if (!canImport()) {
      <div class="pane-head">
        <span class="notice">
          <i class="fa fa-lock"></i>
          {{ 'contact-register-import.component.html.You are missing permission to import.' | translate }}
        </span>
      </div>
    }
    <import-section
      text="contact-register-import.component.html.Import contacts"
      [resource]="'api/contacts/import/' + open.contactRegisterGuid()"
      [disabled]="!canImport()"
      (downloadTemplate)="onDownloadImportTemplate()"
    />
    <import-section
      text="contact-register-import.component.html.Import contact persons"
      [resource]="'api/contactPersons/import/' + open.contactRegisterGuid()"
      [disabled]="!canImport()"
      (downloadTemplate)="onDownloadContactPersonImportTemplate()"
    />
  `,
})
export class ContactRegisterImportComponent {
  private readonly area = inject(AppletArea);
  private readonly excel = inject(ExcelService);
  private readonly translation = inject(TranslationService);
  protected readonly open = inject(OpenRegisterComponent);
  /** An import changes the contacts that it knows, and makes the others. */
  protected readonly canImport = computed(() => this.area.hasPermission('create') && this.area.hasPermission('edit'));

  protected async onDownloadImportTemplate(): Promise<void> {
    const fields = fieldsOf(this.open.fieldGroups());
    await this.excel.exportAsExcelFile(contactRows([{}], fields), await this.fileName(), textColumns(fields));
  }
  protected async onDownloadContactPersonImportTemplate(): Promise<void> {
    const row = new Map(PERSON_COLUMNS.map((title) => [title, '']));
    const texts = PERSON_COLUMNS.filter((title) => !title.endsWith('Date'));
    await this.excel.exportAsExcelFile([row], await this.fileName(), texts);
  }
  private async fileName(): Promise<string> {
    return `${this.open.register.record().name}_${await this.translation.get('contact-register-import.component.ts.Template')}`;
  }
}
