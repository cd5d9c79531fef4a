import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { declaredInputs } from '@velko/core/widgets/declared-inputs';
import { ObjectWorkspace } from '../object-workspace';
import { objectPanes } from './object-panes';
import { ObjectPropertiesComponent } from './object-properties.component';
import { objectTabs } from './object-tabs';

/** One object of the applet, with a tab for each thing that can be done with it. */
@Component({
  selector: 'object-detail',
  imports: [LoadingStateComponent, NgComponentOutlet, ObjectPropertiesComponent, TabFrameComponent],
  templateUrl: './object-detail.component.html',
  providers: [ObjectWorkspace],
})
export class ObjectDetailComponent {
  private readonly area = inject(AppletArea);
  protected readonly workspace = inject(ObjectWorkspace);

  /** The tab, from the address. Without one the object opens on its content. */
  readonly property = input<string>();

  protected readonly url = computed(() => `${this.area.url()}/${this.workspace.guid ?? 'create'}`);
  protected readonly tabs = computed(() => {
    const plugins = (this.area.applet().plugins ?? []).flatMap(({ plugin }) => plugin ?? []);
    const open = plugins.filter(({ selector }) => this.area.hasPermission('read', selector));
    // A new object is stored first: the other panes belong to a stored one.
    return objectTabs(open, (pane) => !!this.workspace.guid && Object.hasOwn(objectPanes, pane));
  });
  protected readonly active = computed(() => {
    const tabs = this.tabs().flatMap((entry) => ('tabs' in entry ? entry.tabs : entry));
    const wanted = this.property() ?? 'content';
    return tabs.find(({ path }) => path === wanted) ?? tabs.at(-1)!;
  });

  protected readonly component = loaded(
    () => this.active().pane,
    (pane) => objectPanes[pane]!(),
  );
  protected readonly pane = computed(() => {
    const component = this.component.value();
    if (!component) return undefined;
    const { path, pane } = this.active();
    const values = { object: this.workspace.object(), property: path.replace(`${pane}-`, '') };
    return { component, inputs: declaredInputs(component, values) };
  });

  constructor() {
    breadCrumbs(() => {
      if (!this.workspace.guid) return [{ name: 'object-detail.component.ts.New object' }];
      return this.workspace.isOpen() ? [{ name: this.workspace.object().name }] : [];
    });
  }
}
