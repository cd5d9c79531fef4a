import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import type { ContactRegister } from '@velko/records/contact';
import { ContactRegisterService } from '../shared/contact-register.service';
import { wholeList } from '@velko/core/lists/whole-list';

/** The applet's contact registers. Each opens its contacts. */
@Component({
  selector: 'contact-registers-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  template: `
    <list-frame
      list="ContactRegistersList"
      newText="contact-registers-list.component.html.New contact register"
      fetchingText="contact-registers-list.component.html.Fetching contact registers"
      emptyText="contact-registers-list.component.html.No contact registers found"
      [of]="registers"
      [canCreate]="area.hasPermission('create')"
      (create)="onCreate()"
    >
      @for (register of registers.shown(); track register.contactRegisterGuid) {
        @let url = area.url() + '/' + register.contactRegisterGuid;
        <list-item
          icon="fa-address-book-o"
          deleteText="contact-registers-list.component.html.Delete"
          [name]="register.name"
          [link]="url + '/contacts'"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDeleteContactRegister(register)"
        >
          @if (registers.viewMode() === 'rows') {
            {{ 'contact-registers-list.component.html.Created' | translate }}:
            {{ register.createdDate | date: 'shortDate' }}
          }
          <ng-container itemActions>
            <a
              class="icon-btn"
              [title]="'contact-registers-list.component.html.Settings' | translate"
              [routerLink]="url + '/properties'"
            >
              <i class="fa fa-cog"></i>
            </a>
          </ng-container>
        </list-item>
      }
    </list-frame>
  `,
})
export class ContactRegistersListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly router = inject(Router);
  private readonly service = inject(ContactRegisterService);
  protected readonly area = inject(AppletArea);

  protected readonly registers = wholeList(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getContactRegisters(guid),
    { by: 'name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.area.url(), 'create', 'properties']);
  }
  protected async onDeleteContactRegister({ contactRegisterGuid }: ContactRegister): Promise<void> {
    await this.deletions.delete({
      question: 'contact-registers-list.component.html.Do you want to delete this contact register?',
      success: 'contact-registers-list.component.ts.The contact register has been removed',
      request: () => this.service.deleteContactRegister(contactRegisterGuid),
      list: this.registers,
    });
  }
}
