import { Component, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FilterMenuComponent } from '@velko/core/fields/filter-menu.component';
import { ExcelService } from '@velko/core/files/excel.service';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loadedPage } from '@velko/core/lists/loaded-page';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { type Contact, contactName } from '@velko/records/contact';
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
  private readonly deletions = inject(DeletionService);
  private readonly excel = inject(ExcelService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly service = inject(ContactService);
  protected readonly area = inject(AppletArea);
  protected readonly open = inject(OpenRegisterComponent);

  protected readonly fields: readonly ContactField[] = ['phoneNumber', 'emailAddress'];
  protected readonly rules = signal<readonly FilterRule[]>([]);
  protected readonly showOnlyActive = signal(false);
  protected readonly contacts = loadedPage(
    () => ({ guid: this.open.contactRegisterGuid(), rules: this.rules(), showOnlyActive: this.showOnlyActive() }),
    async ({ guid, ...asked }, query) => {
      const { contacts, totalItems } = await this.service.getContacts(guid, { ...asked, ...query });
      return { items: contacts, totalItems };
    },
  );
  protected readonly isExporting = signal(false);

  protected nameOf(contact: Contact): string {
    return contactName(contact);
  }
  protected readonly pictureOf = pictureOf;

  protected async onCreate(): Promise<void> {
    await this.router.navigateByUrl(`${this.open.url()}/contacts/create/properties`);
  }
  protected async onSettings(): Promise<void> {
    await this.router.navigateByUrl(`${this.open.url()}/properties`);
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
      const rows = contactRows(contacts, fieldsOf(this.open.fieldGroups()));
      await this.excel.exportAsExcelFile(rows, this.open.register().name);
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
    this.isExporting.set(false);
  }
  protected async onDeleteContact({ contactGuid }: Contact): Promise<void> {
    await this.deletions.delete({
      question: 'contacts-list.component.html.Do you want to delete this contact?',
      success: 'contacts-list.component.ts.The contact has been deleted',
      request: () => this.service.deleteContact(contactGuid),
      list: this.contacts,
    });
  }
}
