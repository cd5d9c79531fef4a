import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  inject,
  input,
  type TemplateRef,
  untracked,
  viewChildren,
  ViewContainerRef,
} from '@angular/core';
import { LayoutTemplateService, type WidgetContext } from '../widgets/layout-template.service';

/** Draws the widgets of one container, given its name. */
export type WidgetsTemplate = TemplateRef<{ $implicit: string }>;

/** The layout of an object: as many containers as its name says, filled with the object's widgets. */
@Component({
  selector: 'template1, template2, template3',
  imports: [NgTemplateOutlet],
  template: `
    @for (name of names(); track name) {
      <div [class]="columnClass()">
        <div class="template-container" [id]="name">
          <ng-container #container [ngTemplateOutlet]="widgets()" [ngTemplateOutletContext]="{ $implicit: name }" />
        </div>
      </div>
    }
  `,
  host: {
    '[class]': "'template template' + layout() + ' ' + (context().object.class ?? '')",
    '[attr.style]': 'context().object.style || null',
  },
})
export class ObjectTemplateComponent {
  private readonly host = inject(LayoutTemplateService);

  readonly layout = input.required<number>();
  readonly context = input.required<WidgetContext>();
  /** An editor's own way to fill the containers. */
  readonly widgets = input<WidgetsTemplate>();

  protected readonly names = computed(() =>
    Array.from({ length: this.layout() }, (_, index) => `Container${index + 1}`),
  );
  protected readonly columnClass = computed(() => ['', '', 'col-xs-12 col-sm-6', 'col-xs-12 col-sm-4'][this.layout()]);
  private readonly containers = viewChildren('container', { read: ViewContainerRef });

  constructor() {
    afterRenderEffect((onCleanup) => {
      if (this.widgets()) return;
      const context = this.context();
      const containers = this.containers();
      for (const [index, container] of containers.entries()) {
        onCleanup(untracked(() => this.host.loadWidgets(this.names()[index]!, container, context)));
      }
    });
  }
}
