import { type Binding, inputBinding, signal, type Signal, twoWayBinding, type Type } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import type { AppletObjectForm } from '@velko/records/form';
import type { Map } from '@velko/records/map';
import { ProjectPluginType } from '@velko/records/project';

/** What shows one plug-in of a project: another package's widget, narrowed to what stands in it. */
export interface ProjectPane {
  readonly type: ProjectPluginType;
  /** A translation key: what the trail calls it. */
  readonly label: string;
  readonly load: () => Promise<Type<unknown>>;
  readonly bindings: Binding[];
  /** What is open in it. */
  readonly record?: Signal<{ readonly name: string } | null | undefined>;
}
interface Place {
  readonly applet: () => Applet;
  readonly object: () => AppletObject | undefined;
  readonly projectGuid: () => string;
}

export function projectPanes({ applet, object, projectGuid }: Place): readonly ProjectPane[] {
  const inProject = [inputBinding('applet', applet), inputBinding('systemTags', projectGuid)];
  const set = (values: Record<string, unknown>) =>
    Object.entries(values).map(([name, value]) => inputBinding(name, () => value));
  const form = signal<AppletObjectForm | null | undefined>(undefined);
  const places = (widgetMode: 'maps' | 'drawings') => {
    const map = signal<Map | null | undefined>(undefined);
    const offers = { widgetMode, showAllMaps: true, showMenu: false, allowCreatePlace: true, allowEditPlace: true };
    return {
      load: () => import('@velko/places/widget/places-widget.component').then((m) => m.PlacesWidgetComponent),
      bindings: [...inProject, ...set(offers), twoWayBinding('map', map)],
      record: map,
    };
  };
  return [
    {
      type: ProjectPluginType.Calendar,
      label: 'user-projects-detail.component.html.Calendar',
      load: () => import('@velko/calendar/widget/calendar-widget.component').then((m) => m.CalendarWidgetComponent),
      bindings: inProject,
    },
    {
      type: ProjectPluginType.Files,
      label: 'user-projects-detail.component.html.File archive',
      load: () => import('@velko/files/widget/files-widget.component').then((m) => m.FilesWidgetComponent),
      bindings: [...inProject, inputBinding('object', object), ...set({ viewMode: 'archive', allowSearch: true })],
    },
    {
      type: ProjectPluginType.Forms,
      label: 'user-projects-detail.component.html.Forms',
      load: () => import('@velko/forms/widget/forms-widget.component').then((m) => m.FormsWidgetComponent),
      bindings: [
        ...inProject,
        ...set({ showAllForms: true, showMenu: false }),
        ...set({ allowList: true, allowView: true, allowEdit: true, allowSearch: true }),
        twoWayBinding('form', form),
      ],
      record: form,
    },
    {
      type: ProjectPluginType.Maps,
      label: 'user-projects-detail.component.html.Maps',
      ...places('maps'),
    },
    {
      type: ProjectPluginType.Drawings,
      label: 'user-projects-detail.component.html.Drawings',
      ...places('drawings'),
    },
    {
      type: ProjectPluginType.Members,
      label: 'user-projects-detail.component.html.Members',
      load: () => import('./user-project-members-list.component').then((m) => m.UserProjectMembersListComponent),
      bindings: [inputBinding('projectGuid', projectGuid)],
    },
  ];
}
