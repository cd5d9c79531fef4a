/** What a project can hold. The numbers are stored, and order its menus. */
export const ProjectPluginType = {
  Calendar: 1,
  Files: 2,
  Forms: 3,
  Maps: 4,
  Drawings: 5,
  Notes: 6,
  Members: 7,
} as const;
export type ProjectPluginType = (typeof ProjectPluginType)[keyof typeof ProjectPluginType];

/** A project, a child project or a project type: a template of which projects are made. */
export interface Project {
  projectId: number;
  projectGuid: string;
  appletGuid: string;
  name: string;
  description?: string | null;
  /** A class of the icon font: "fa-cubes". */
  icon: string;
  /** Shown in place of the icon. */
  imageFilePath?: string | null;
  isPublic: boolean;
  isProjectType: boolean;
  /** The sub category that holds a child project. */
  projectChildCategoryId?: number | null;
  /** What the project was made of. */
  projectType?: Pick<Project, 'name'> | null;
  plugins?: ProjectPlugin[];
  projectChildCategories?: ProjectChildCategory[];
  createdDate?: string;
  lastModifiedDate?: string;
}

/** Holds child projects, to any depth. */
export interface ProjectChildCategory {
  projectChildCategoryId: number;
  projectChildCategoryGuid: string;
  projectId: number;
  name: string;
  icon: string;
  createdDate?: string;
  lastModifiedDate?: string;
}

export interface ProjectPluginDefinition {
  pluginId: number;
  type: ProjectPluginType;
  name: string;
  icon: string;
  /** Where it opens below its project: "calendar", "files", … */
  address: string;
}

/** What a project has of the catalogue, under a name and an icon of its own. */
export interface ProjectPlugin {
  projectPluginId: number;
  projectPluginGuid: string;
  projectId: number;
  pluginId: number;
  plugin?: ProjectPluginDefinition | null;
  name: string;
  icon?: string | null;
  description?: string | null;
}

export interface ProjectMember {
  projectMemberId: number;
  projectMemberGuid: string;
  projectId: number;
  name: string;
  isActive: boolean;
  /** The user of the applet who this is. */
  appletUserGuid?: string | null;
  createdDate?: string;
  lastModifiedDate?: string;
}

export interface ProjectNote {
  projectNoteId: number;
  projectNoteGuid: string;
  projectId: number;
  text: string;
  createdDate?: string;
  lastModifiedDate?: string;
}

/** Those that everybody may open, or those of the signed-in person. */
export type ProjectsChoice = 'public' | 'user';

/** The settings of a placed projects widget. */
export interface ProjectsWidgetSettings {
  projectType: ProjectsChoice;
  header: string;
  showSearch: boolean;
  showProperties: boolean;
  showCalendar: boolean;
  showFiles: boolean;
  showForms: boolean;
  showMaps: boolean;
  showDrawings: boolean;
  showMembers: boolean;
}
/** What the widget shows of a project, by its switch in the settings. */
export const PROJECT_MODULES = {
  showFiles: ProjectPluginType.Files,
  showCalendar: ProjectPluginType.Calendar,
  showForms: ProjectPluginType.Forms,
  showMaps: ProjectPluginType.Maps,
  showDrawings: ProjectPluginType.Drawings,
  showMembers: ProjectPluginType.Members,
} as const satisfies Partial<Record<keyof ProjectsWidgetSettings, ProjectPluginType>>;
export const PROJECTS_WIDGET_DEFAULTS: ProjectsWidgetSettings = {
  projectType: 'public',
  header: '',
  showSearch: true,
  showProperties: true,
  showCalendar: true,
  showFiles: true,
  showForms: true,
  showMaps: true,
  showDrawings: true,
  showMembers: true,
};
