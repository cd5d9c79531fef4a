import { Component, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

interface PanelTab {
  readonly id: string;
  /** A translation key. */
  readonly name: string;
}

/** The editor's side panel: what it is about, its tabs, and the open one's content. */
@Component({
  selector: 'editor-panel',
  imports: [TranslatePipe],
  template: `
    <h3 class="panel-head" tabindex="-1">
      @if (icon()) {
        <i class="fa {{ icon() }}"></i>
      }
      {{ name() | translate }}
    </h3>
    <div class="panel-tabs" role="tablist">
      @for (tab of tabs(); track tab.id) {
        <button
          type="button"
          role="tab"
          [class.active]="tab.id === active()"
          [attr.aria-selected]="tab.id === active()"
          (click)="active.set(tab.id)"
        >
          {{ tab.name | translate }}
        </button>
      }
    </div>
    <div class="panel-body"><ng-content /></div>
    <ng-content select="[panelFoot]" />
  `,
  styleUrl: './editor-panel.component.css',
})
export class EditorPanelComponent {
  /** A record's name, or a translation key. */
  readonly name = input.required<string>();
  readonly icon = input<string>();
  readonly tabs = input.required<readonly PanelTab[]>();
  readonly active = model.required<string>();
}
