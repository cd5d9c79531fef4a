import { Component, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import type { Plugin } from '@velko/records/plugin';
import type { PluginInstaller } from './plugin-installer';

/** What a plug-in is for, with the button that installs or removes it. */
@Component({
  selector: 'plugin-dialog',
  imports: [DialogFrameComponent, PressOnceDirective, TranslatePipe],
  template: `
    @if (shown(); as shown) {
      @let plugin = shown.plugin;
      @let installer = shown.installer;
      <dialog-frame [title]="plugin.name">
        <i class="fa plugin-glyph" [class]="plugin.icon"></i>
        <!-- Not on "Uninstall" by itself: Enter has opened the dialog -->
        <p tabindex="-1" [attr.ngbAutofocus]="installer.find(plugin) ? '' : null">{{ plugin.description }}</p>
        <ng-container dialogTools>
          @if (installer.find(plugin)) {
            <button
              pressOnce
              type="button"
              class="btn btn-danger order-1 delete"
              [disabled]="!installer.canToggle(plugin)"
              (click)="installer.toggle(plugin)"
            >
              {{ 'applet-settings.component.html.Uninstall' | translate }}
            </button>
          } @else {
            <button
              pressOnce
              type="button"
              class="btn btn-primary order-1"
              [disabled]="!installer.canToggle(plugin)"
              (click)="installer.toggle(plugin)"
            >
              {{ 'applet-settings.component.html.Install' | translate }}
            </button>
          }
        </ng-container>
      </dialog-frame>
    }
  `,
  styles: `
    p {
      outline: none;
    }
    .plugin-glyph {
      display: grid;
      width: 4.5rem;
      height: 4.5rem;
      margin-block: var(--v-3) var(--v-4);
      border-radius: var(--v-radius-lg);
      background: var(--v-accent-tint);
      color: var(--v-accent);
      font-size: 2rem;
      place-items: center;
    }
  `,
})
export class PluginDialogComponent {
  readonly shown = signal<{ readonly plugin: Plugin; readonly installer: PluginInstaller } | undefined>(undefined);
}
