import { Component, computed, inject, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { AppletWorkspace } from '../applet-workspace';

/** How much the applet is used: its objects by their number of views, and its number of followers. */
@Component({
  selector: 'analytics',
  imports: [ListFrameComponent, ListItemComponent, RouterLink, TabFrameComponent, TranslatePipe],
  templateUrl: './analytics.component.html',
  styleUrl: './analytics.component.css',
})
export class AnalyticsComponent {
  private readonly workspace = inject(AppletWorkspace);
  private readonly objectService = inject(AppletObjectService);
  protected readonly area = inject(AppletArea);
  /** The open tab, from the address. */
  readonly property = input.required<string>();

  protected readonly tabs: readonly Tab[] = [
    { path: 'most-popular', name: 'analytics.component.ts.Most popular objects', icon: 'fa-sort-amount-desc' },
    { path: 'least-popular', name: 'analytics.component.ts.Least popular objects', icon: 'fa-sort-amount-asc' },
    { path: 'followers', name: 'analytics.component.ts.Followers', icon: 'fa-user-plus' },
  ];
  protected readonly viewMode = signal<ListViewMode>('cards');
  /** Read again by each tab, which so opens on the newest counts. */
  protected readonly objects = loaded(
    () => (this.property() === 'followers' ? undefined : `${this.workspace.objectsKey()} ${this.property()}`),
    () => this.objectService.getAll(this.area.applet().appletGuid),
    [],
  );
  private readonly ranking = computed(() => {
    const order = this.property() === 'least-popular' ? 'asc' : 'desc';
    const objects = this.objects.value().map((object) => ({ ...object, numberOfViews: object.numberOfViews ?? 0 }));
    return sortBy(objects, 'numberOfViews', order);
  });
  protected readonly shown = inParts(this.ranking, this.viewMode);
  protected readonly objectsUrl = computed(() => `/applets/${this.area.applet().appletGuid}/objects`);
}
