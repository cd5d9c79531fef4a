import { club } from '../../sample/applets/club.ts';
import { town } from '../../sample/applets/town.ts';
import type { LocalPlugin } from '../local-plugin.ts';
import { projects } from './projects.ts';
import { board, committee } from './sample/board.ts';
import { buildingSite, harbourBath, playground } from './sample/harbour-bath.ts';
import { projectPlugins } from './sample/project-plugins.ts';
import { projectRecords } from './sample/project-sample.ts';
import { townUsers } from './sample/town-users.ts';

export const plugin: LocalPlugin = {
  api: projects,
  kinds: [
    {
      selector: 'projects',
      name: ['Projekt', 'Projects'],
      icon: 'fa-cubes',
      description: [
        'Byggen, lag och evenemang, vart och ett med sina egna filer, tider och formulär.',
        'Building sites, teams and events, each with its own files, times and forms.',
      ],
    },
  ],
  widgets: [{ selector: 'projects-widget', name: ['Projekt', 'Projects'], icon: 'fa-cubes' }],
  // The building sites of the town, open to all, and the club's board, open to its members alone.
  samples: () => [
    { projectplugindefinitions: projectPlugins, appletusers: townUsers },
    ...[0, 1].flatMap((language) => [
      projectRecords(town, [buildingSite, harbourBath, playground], language),
      projectRecords(club, [committee, board], language),
    ]),
  ],
};
