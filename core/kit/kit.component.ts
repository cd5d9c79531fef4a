import { Component, input } from '@angular/core';
import { TabFrameComponent } from '../panes/tab-frame.component';
import { KitDialogsComponent } from './kit-dialogs.component';
import { KitEditorsComponent } from './kit-editors.component';
import { KitFieldsComponent } from './kit-fields.component';
import { KitFoundationsComponent } from './kit-foundations.component';
import { KitListsComponent } from './kit-lists.component';
import { KitMapsComponent } from './kit-maps.component';
import { KitPiecesComponent } from './kit-pieces.component';
import { KitUploadsComponent } from './kit-uploads.component';

/** Every shared piece in all its states, for whoever draws or builds a screen. Development builds only. */
@Component({
  selector: 'kit',
  imports: [
    KitDialogsComponent,
    KitEditorsComponent,
    KitFieldsComponent,
    KitFoundationsComponent,
    KitListsComponent,
    KitMapsComponent,
    KitPiecesComponent,
    KitUploadsComponent,
    TabFrameComponent,
  ],
  template: `
    <tab-frame [url]="url()" [tabs]="tabs" [active]="section()">
      @switch (section()) {
        @case ('foundations') {
          <kit-foundations />
        }
        @case ('fields') {
          <kit-fields />
        }
        @case ('editors') {
          <kit-editors />
        }
        @case ('uploads') {
          <kit-uploads />
        }
        @case ('lists') {
          <kit-lists />
        }
        @case ('pieces') {
          <kit-pieces />
        }
        @case ('maps') {
          <kit-maps />
        }
        @case ('dialogs') {
          <kit-dialogs />
        }
      }
    </tab-frame>
  `,
})
export class KitComponent {
  readonly section = input.required<string>();
  readonly url = input('/kit');
  protected readonly tabs = [
    { path: 'foundations', name: 'Foundations', icon: 'fa-tint' },
    { path: 'fields', name: 'Fields', icon: 'fa-i-cursor' },
    { path: 'editors', name: 'Editors', icon: 'fa-align-left' },
    { path: 'uploads', name: 'Uploads', icon: 'fa-upload' },
    { path: 'lists', name: 'Lists', icon: 'fa-th-large' },
    { path: 'pieces', name: 'Pieces', icon: 'fa-puzzle-piece' },
    { path: 'maps', name: 'Maps', icon: 'fa-map-o' },
    { path: 'dialogs', name: 'Dialogs and toasts', icon: 'fa-comment-o' },
  ];
}
