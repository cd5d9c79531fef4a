import { Component, input } from '@angular/core';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { PageHeadComponent } from '../shell/page-head.component';
import { KitDialogsComponent } from './kit-dialogs.component';
import { KitEditorsComponent } from './kit-editors.component';
import { KitFieldsComponent } from './kit-fields.component';
import { KitFoundationsComponent } from './kit-foundations.component';
import { KitListsComponent } from './kit-lists.component';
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
    KitUploadsComponent,
    PageHeadComponent,
    TabFrameComponent,
  ],
  template: `
    <page-head />
    <main class="page">
      <tab-frame url="/kit" [tabs]="tabs" [active]="section()">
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
          @case ('dialogs') {
            <kit-dialogs />
          }
        }
      </tab-frame>
    </main>
  `,
})
export class KitComponent {
  readonly section = input.required<string>();
  protected readonly tabs = [
    { path: 'foundations', name: 'Foundations', icon: 'fa-tint' },
    { path: 'fields', name: 'Fields', icon: 'fa-i-cursor' },
    { path: 'editors', name: 'Editors', icon: 'fa-align-left' },
    { path: 'uploads', name: 'Uploads', icon: 'fa-upload' },
    { path: 'lists', name: 'Lists', icon: 'fa-th-large' },
    { path: 'dialogs', name: 'Dialogs and toasts', icon: 'fa-comment-o' },
  ];

  constructor() {
    breadCrumbs(() => [{ name: 'Kit' }]);
  }
}
