/*
 * Turns nested project samples into the tables the API reads, for one language of an applet.
 * Project records stay nested, with child projects inside their categories, while forms, answers,
 * calendars, files and maps go to flat tables of their own. To fill those, projectRecords lays the
 * projects out in one row with withChildren and calls contents with the place of each, from which
 * the ids of forms and maps are counted. What is in the flat tables finds its project again
 * through systemTags, which hold the project's guid.
 */
import { ProjectPluginType } from '../../../../records/project.ts';
import { type Question, questionRecord } from '../../forms/sample/form-sample.ts';
import type { Json } from '../../../engine/store.ts';
import { fileRecord } from '../../../sample/applet-records.ts';
import { type AppletSample, daysAgo, type SampleFile, type Words } from '../../../sample/applet-sample.ts';
import { type Calendar, calendarRecord } from '../../../sample/calendars.ts';
import { type Edition, editionOf } from '../../../sample/edition.ts';
import { type MapSample, mapRecords } from '../../places/sample/map-sample.ts';

/** A project with all that stands in it. Its key begins its guids. */
export interface ProjectSample {
  /**
   * Must be unique among all projects of an applet, children included, since guids and systemTags
   * are built from it alone.
   */
  readonly key: string;
  readonly name: Words;
  readonly description?: Words;
  readonly icon: string;
  /**
   * The age in days from which the dates of notes, forms and answers are counted as well.
   */
  readonly daysOld: number;
  readonly isPublic?: boolean;
  readonly isProjectType?: boolean;
  readonly plugins: readonly PluginSample[];
  readonly members?: readonly { readonly name: string; readonly userId?: number; readonly isActive?: boolean }[];
  readonly notes?: readonly Words[];
  readonly categories?: readonly {
    readonly name: Words;
    readonly icon: string;
    readonly projects: readonly ProjectSample[];
  }[];
  readonly forms?: readonly FormSample[];
  readonly calendars?: readonly Calendar[];
  readonly files?: readonly SampleFile[];
  readonly maps?: readonly Omit<MapSample, 'applet'>[];
}
interface FormSample {
  readonly name: Words;
  readonly description: Words;
  readonly questions: readonly Question[];
  /** What people have typed, question by question. */
  readonly entries?: readonly (readonly Words[])[];
}
type PluginSample = readonly [type: keyof typeof ProjectPluginType, icon: string, name: Words, description?: Words];

/** Projects in one language of their applet, as the API stores them. The first is the type of which the others are made. */
export function projectRecords(
  applet: AppletSample,
  [type, ...projects]: readonly ProjectSample[],
  language: number,
): Record<string, Json[]> {
  const edition = editionOf(applet, language);
  // The id of the project type, which the other top-level projects carry as projectTypeId. For
  // applet 7 it is 700. Children get neither of the two fields.
  const projectId = edition.appletId * 100;
  // The place counts through the flattened row, with the type at 0. A project with two children at
  // place 1 puts the next one at place 4, so inserting a project shifts the form and map ids of
  // those behind it.
  const tables = [type!, ...projects]
    .flatMap(withChildren)
    .map((sample, place) => contents(edition, applet, language, sample, place));
  return {
    projects: [
      { ...projectRecord(edition, type!), projectId },
      ...projects.map((sample) => ({ ...projectRecord(edition, sample), projectTypeId: projectId })),
    ],
    ...Object.fromEntries(KINDS.map((name) => [name, tables.flatMap((records) => records[name] ?? [])])),
  };
}
/**
 * The tables copied from contents into the result. A table that contents returns but this list
 * lacks would be dropped without an error.
 */
const KINDS = [
  'appletobjectforms',
  'appletobjectformcontent',
  'appletcalendars',
  'appletfiles',
  'maps',
  'placetypes',
  'places',
];
const withChildren = (sample: ProjectSample): ProjectSample[] => [
  sample,
  ...(sample.categories ?? []).flatMap((category) => category.projects.flatMap(withChildren)),
];

const dated = (days: number) => ({ createdDate: daysAgo(days), lastModifiedDate: daysAgo(days) });
/**
 * Calls itself for the projects in the categories, so a child is written in full inside its
 * parent. A member without a userId gets null for a guid; one with userId 4 gets the guid of
 * user/4, the same path townUsers uses. Notes grow younger down the list: at 120 days they are 60
 * and 40 days old.
 */
function projectRecord(edition: Edition, sample: ProjectSample): Json {
  const { guid, say } = edition;
  const dates = dated(sample.daysOld);
  return {
    projectGuid: guid(`project/${sample.key}`),
    appletGuid: guid(),
    name: say(sample.name),
    description: say(sample.description) ?? '',
    icon: sample.icon,
    isPublic: sample.isPublic ?? false,
    isProjectType: sample.isProjectType ?? false,
    ...dates,
    plugins: sample.plugins.map(([type, icon, name, description]) => ({
      pluginId: ProjectPluginType[type],
      icon,
      name: say(name),
      description: say(description) ?? '',
    })),
    members: sample.members?.map(({ name, userId, isActive = true }) => ({
      name,
      isActive,
      appletUserGuid: userId ? guid(`user/${userId}`) : null,
      ...dates,
    })),
    notes: sample.notes?.map((text, place) => ({
      text: say(text),
      ...dated(sample.daysOld / (place + 2)),
    })),
    projectChildCategories: sample.categories?.map(({ name, icon, projects }, place) => ({
      projectChildCategoryGuid: guid(`project/${sample.key}/${place}`),
      name: say(name),
      icon,
      ...dates,
      projects: projects.map((child) => projectRecord(edition, child)),
    })),
  };
}

function contents(
  edition: Edition,
  applet: AppletSample,
  language: number,
  sample: ProjectSample,
  projectPlace: number,
): Record<string, Json[]> {
  const { appletId, guid, say } = edition;
  // In applet 7 the second form of the project at place 3 gets (700 + 3) * 10 + 1 = 7031. That
  // leaves room for ten forms and ten maps in a project: an eleventh form would get 7040, the
  // first id of the next project.
  const idOf = (place: number) => (appletId * 100 + projectPlace) * 10 + place; // behind those of the applets' own
  // Has to be built from the same path as projectGuid in projectRecord, or the contents lose their
  // project.
  const systemTags = guid(`project/${sample.key}`);
  const inProject = { appletId, systemTags };
  const forms = (sample.forms ?? []).map((form, place) => ({ ...form, id: idOf(place) }));
  const fieldOf = (id: number, question: Question, place: number) => ({
    appletObjectFormFieldId: fieldId(id, place),
    ...questionRecord(question, place, say),
  });
  const maps = (sample.maps ?? []).map((map, place) => mapRecords({ ...map, applet }, idOf(place), language));
  return {
    appletobjectforms: forms.map(({ id, name, description, questions }) => ({
      ...inProject,
      appletObjectFormId: id,
      name: say(name),
      description: say(description),
      confirmationHeader: say(['Tack!', 'Thank you!']),
      confirmationText: say(description),
      createdDate: daysAgo(sample.daysOld - 1),
      fieldGroups: [
        { name: '', sortOrder: 1, fields: questions.map((question, place) => fieldOf(id, question, place)) },
      ],
    })),
    appletobjectformcontent: forms.flatMap(({ id, entries = [] }) =>
      entries.map((texts, index) => ({
        appletObjectFormId: id,
        ...dated(sample.daysOld / (index + 3)),
        values: texts.map((text, place) => ({ appletObjectFormFieldId: fieldId(id, place), value: say(text) })),
      })),
    ),
    appletcalendars: (sample.calendars ?? []).map((calendar) => ({
      ...inProject,
      ...calendarRecord(edition, calendar),
    })),
    appletfiles: (sample.files ?? []).map((file, place) => ({ ...fileRecord(edition, file, place), ...inProject })),
    maps: maps.flatMap((records) => records['maps']!).map((map) => ({ ...map, systemTags })),
    placetypes: maps.flatMap((records) => records['placetypes']!),
    places: maps.flatMap((records) => records['places']!),
  };
}
/**
 * Used both for a form's fields and for the answers to them, which is what ties a value to its
 * question. The second question of form 7031 gets 703101, and a form has room for a hundred.
 */
const fieldId = (formId: number, place: number): number => formId * 100 + place;
