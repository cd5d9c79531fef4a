import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { ContactRegisterService } from '../shared/contact-register.service';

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
    >
      @for (register of registers.shown(); track register.contactRegisterGuid) {
        @let url = area.url() + '/' + register.contactRegisterGuid;
        <list-item
          icon="fa-address-book-o"
          deleteText="contact-registers-list.component.html.Delete"
          [name]="register.name"
          [link]="url + '/contacts'"
          [record]="register"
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
  protected readonly area = inject(AppletArea);
  protected readonly registers = recordList(() => this.area.applet().appletGuid, inject(ContactRegisterService), {
    by: 'name',
    url: this.area.url,
    firstTab: 'properties',
    question: 'contact-registers-list.component.html.Do you want to delete this contact register?',
    deleted: 'contact-registers-list.component.ts.The contact register has been removed',
  });
}
