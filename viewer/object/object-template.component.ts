import {
  afterRenderEffect,
  Component,
  computed,
  inject,
  input,
  untracked,
  viewChildren,
  ViewContainerRef,
} from '@angular/core';
import { type AddWidgetHook, LayoutTemplateService, type WidgetContext } from '../widgets/layout-template.service';

/** The layout of an object: as many containers as its name says, filled with the object's widgets. */
@Component({
  selector: 'template1, template2, template3',
  template: `
    @for (name of names(); track name) {
      <div [class]="columnClass()">
        <div class="template-container" [id]="name"><ng-container #container /></div>
      </div>
    }
  `,
})
export class ObjectTemplateComponent {
  private readonly host = inject(LayoutTemplateService);

  readonly layout = input.required<number>();
  readonly context = input.required<WidgetContext>();
  readonly onAddWidget = input<AddWidgetHook>();

  protected readonly names = computed(() =>
    Array.from({ length: this.layout() }, (_, index) => `Container${index + 1}`),
  );
  protected readonly columnClass = computed(() => ['', '', 'col-xs-12 col-sm-6', 'col-xs-12 col-sm-4'][this.layout()]);
  private readonly containers = viewChildren('container', { read: ViewContainerRef });

  constructor() {
    afterRenderEffect(() => {
      const context = this.context();
      const containers = this.containers();
      untracked(() => this.fill(containers, context));
    });
  }

  /** The place for widgets of a container's name, on the layout that is shown. */
  findContainer(name: string): ViewContainerRef | undefined {
    return this.containers()[this.names().indexOf(name)];
  }

  private fill(containers: readonly ViewContainerRef[], context: WidgetContext): void {
    for (const [index, container] of containers.entries()) {
      this.host.loadWidgets(this.names()[index]!, container, context, this.onAddWidget());
    }
  }
}
