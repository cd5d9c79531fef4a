import { Component, ViewEncapsulation } from '@angular/core';

/** Holds the styles of what has no component of its own. `KitStyles` puts them on the page. */
@Component({
  selector: 'kit-styles',
  template: '',
  styleUrls: [
    './bootstrap-parts.scss',
    './choices.css',
    './forms.css',
    './menus.css',
    './panels.css',
    './panes.css',
    './records.css',
    './widgets.css',
  ],
  encapsulation: ViewEncapsulation.None,
})
export class KitStylesComponent {}
