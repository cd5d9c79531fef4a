import type { AppletSample } from '../applet-sample.ts';
import { links, picture, rows, text } from '../pages.ts';

/** Belongs to the other customer, so that changing between the two shows something. */
export const cup: AppletSample = {
  ids: [12],
  subscriptionId: 2,
  name: 'Nordvikscupen',
  url: 'nordvikscupen',
  description: 'Fotbollscup på Skogsvallen för lag mellan 8 och 12 år.',
  aboutText: 'Cupen spelas i juni varje år sedan 1988.',
  daysOld: 75,
  views: 3_410,
  followers: 44,
  pictures: 'club',
  colors: ['#14224A', '#FFFFFF', '#2446B8', '#FFFFFF', '#FFD02E', '#14224A'],
  template: 2,
  isListed: false,
  plugins: ['objects', 'applet-menu', 'design', 'links', 'analytics', 'publishing-portal'],
  pages: [
    {
      url: 'cupen',
      name: 'Cupen',
      icon: 'fa-trophy',
      picture: 'club-cover-landscape.svg',
      description: 'Trettiotvå lag, två dagar.',
      views: 0.6,
      columns: [
        [
          picture('club-team.svg', 'Fyra spelare från förra årets cup'),
          text(
            '<h1>Trettiotvå lag, två dagar</h1><p>Den 5 och 6 juni fylls Skogsvallen. Alla lag spelar minst fem matcher.</p>',
          ),
          text(`<h2>Tider</h2>${rows(['Samling', '08.00'], ['Första match', '09.00'], ['Finaler, söndag', '15.00'])}`),
        ],
      ],
    },
    {
      url: 'anmalan',
      name: 'Anmälan',
      icon: 'fa-pencil',
      description: 'Senast den 1 maj.',
      views: 0.3,
      columns: [
        [
          text('<h1>Anmälan</h1><p>1 200 kr per lag. Skriv till Maj Holm senast den 1 maj.</p>'),
          links('external-text'),
        ],
      ],
      links: [{ address: 'mailto:cupen@nordvikif.example.com', name: 'Anmäl ditt lag' }],
    },
  ],
};
