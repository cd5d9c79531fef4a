import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterMenuComponent } from '@velko/core/fields/filter-menu.component';
import { ExcelService } from '@velko/core/files/excel.service';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loadedPage } from '@velko/core/lists/loaded-page';
import { withActions } from '@velko/core/lists/record-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { type Contact, contactName } from '@velko/records/contact';
import { textColumns } from '@velko/records/contact-sheet';
import type { ContactField } from '@velko/records/contact-widget';
import { fieldsOf } from '@velko/records/field';
import type { FilterRule } from '@velko/records/field-filter';
import { pictureOf } from '@velko/records/file-address';
import { ContactFactsComponent } from '../shared/contact-facts.component';
import { ContactService } from '../shared/contact.service';
import { OpenRegisterComponent } from './open-register.component';
import { contactRows } from './sheet-rows';

const ALL = 1_000_000;

/** The contacts of a register, page by page. */
@Component({
  selector: 'contacts-list',
  imports: [
    ContactFactsComponent,
    FilterMenuComponent,
    ListFrameComponent,
    ListItemComponent,
    SwitchControlComponent,
    TranslatePipe,
  ],
  templateUrl: './contacts-list.component.html',
})
export class ContactsListComponent {
  private readonly excel = inject(ExcelService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly service = inject(ContactService);
  protected readonly open = inject(OpenRegisterComponent);

  protected readonly fields: readonly ContactField[] = ['phoneNumber', 'emailAddress'];
  protected readonly rules = signal<readonly FilterRule[]>([]);
  protected readonly showOnlyActive = signal(false);
  protected readonly url = () => `${this.open.register.url()}/contacts`;
  private readonly page = loadedPage(
    () => ({ guid: this.open.contactRegisterGuid(), rules: this.rules(), showOnlyActive: this.showOnlyActive() }),
    async ({ guid, ...asked }, query) => {
      const { contacts, totalItems } = await this.service.getContacts(guid, { ...asked, ...query });
      return { items: contacts, totalItems };
    },
    { isFiltered: () => !!this.rules().length || this.showOnlyActive() },
  );
  protected readonly contacts = withActions(this.page, {
    url: this.url,
    firstTab: 'properties',
    question: 'contacts-list.component.html.Do you want to delete this contact?',
    deleted: 'contacts-list.component.ts.The contact has been deleted',
    delete: (contact: Contact) => this.service.delete(contact),
  });
  protected readonly isExporting = signal(false);

  protected nameOf(contact: Contact): string {
    return contactName(contact);
  }
  protected readonly pictureOf = pictureOf;

  protected async onSettings(): Promise<void> {
    await this.router.navigateByUrl(`${this.open.register.url()}/properties`);
  }
  /** All that the search has found, not only the page on screen. */
  protected async onExport(): Promise<void> {
    this.isExporting.set(true);
    try {
      const asked = {
        search: this.contacts.search().trim(),
        rules: this.rules(),
        showOnlyActive: this.showOnlyActive(),
      };
      const { contacts } = await this.service.getContacts(this.open.contactRegisterGuid(), { ...asked, pageSize: ALL });
      const fields = fieldsOf(this.open.fieldGroups());
      const { name } = this.open.register.record();
      await this.excel.exportAsExcelFile(contactRows(contacts, fields), name, textColumns(fields));
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
    this.isExporting.set(false);
  }
}
