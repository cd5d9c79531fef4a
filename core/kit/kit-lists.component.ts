import { Component, computed, inject, signal } from '@angular/core';
import { ENVIRONMENT } from '../environment/environment';
import { ListFrameComponent, type ListViewMode } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import type { Reading } from '../lists/loaded';
import { PaginationComponent } from '../lists/pagination.component';
import { NotificationService } from '../notifications/notification.service';
import { FilterPipe } from '../pipes/filter.pipe';

const STATES = ['With pictures', 'Without pictures', 'Loading', 'Empty', 'Failed'] as const;

@Component({
  selector: 'kit-lists',
  imports: [FilterPipe, ListFrameComponent, ListItemComponent, PaginationComponent],
  templateUrl: './kit-lists.component.html',
})
export class KitListsComponent {
  private readonly notifications = inject(NotificationService);
  private readonly pictures = `${inject(ENVIRONMENT).apiEndpoint}pictures/`;

  protected readonly states = STATES;
  protected readonly state = signal<(typeof STATES)[number]>('With pictures');
  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  protected readonly page = signal(3);
  protected readonly hasPictures = computed(() => this.state() === 'With pictures');
  protected readonly isFilled = computed(() => this.state().startsWith('With'));
  protected readonly items = [
    { name: 'Café Lotsen', picture: `${this.pictures}cafe-cover-landscape.svg`, logo: `${this.pictures}cafe-icon.svg` },
    { name: 'Friluftsdagen 2027', color: '#3f8f6b', textColor: '#fff' },
    { name: 'Harbour festival, the whole weekend and the Monday after', icon: 'fa-music' },
    { name: 'Nordvik IF', picture: `${this.pictures}club-cover-landscape.svg`, logo: `${this.pictures}club-icon.svg` },
  ];

  protected readonly reading: Reading = {
    isLoading: computed(() => this.state() === 'Loading'),
    hasFailed: computed(() => this.state() === 'Failed'),
    reload: () => this.state.set('Loading'),
  };

  protected say(what: string): void {
    this.notifications.toastrSuccess(what);
  }
}
