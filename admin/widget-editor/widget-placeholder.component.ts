import { CdkDrag, CdkDragPreview, CdkDropList } from '@angular/cdk/drag-drop';
import { NgComponentOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  linkedSignal,
  type Signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { declaredInputs } from '@velko/core/widgets/declared-inputs';
import { WidgetChanges } from '@velko/core/widgets/widget-changes';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { ownLook } from '@velko/viewer/styles/applet-look';
import { LayoutTemplateService, widgetValues } from '@velko/viewer/widgets/layout-template.service';
import { EditedObject } from './edited-object';
import { WidgetMover } from './widget-mover';

/** The frame around a placed widget on the canvas, with its tools. The widget itself is only looked at. */
@Component({
  selector: 'widget-placeholder',
  imports: [CdkDrag, CdkDragPreview, CdkDropList, NgComponentOutlet, PressOnceDirective, TranslatePipe],
  templateUrl: './widget-placeholder.component.html',
  styleUrls: ['./widget-placeholder.component.css', './widget-chip.css'],
  host: {
    class: 'widget',
    '[attr.appletObjectWidgetGuid]': 'widget().appletObjectWidgetGuid',
    '[style]': 'look()',
    '[class.selected]': 'isSelected()',
    '[class.dragged]': 'mover.dragged() === widget()',
    '(click)': 'edited.editWidget(widget())',
  },
})
export class WidgetPlaceholderComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly edited = inject(EditedObject);
  protected readonly mover = inject(WidgetMover);
  private readonly host = inject(LayoutTemplateService);
  private readonly changes = inject(WidgetChanges);

  readonly widget = input.required<AppletObjectWidget>();
  readonly isSelected = computed(() => this.edited.selectedWidget() === this.widget());

  protected readonly component = computed(() => this.host.getWidgetComponent(this.widget().widget!.selector)!);
  protected readonly inputs = computed(() =>
    declaredInputs(this.component(), widgetValues(this.widget(), this.edited.context()!)),
  );
  protected readonly look = computed(() =>
    'style' in this.inputs() ? ownLook(this.widget().style, this.edited.context()!.object.style) : '',
  );
  /** Counts how often the records behind the widget have changed: each time the live widget is made anew. */
  protected readonly life = linkedSignal<ReturnType<WidgetChanges['widgetChanged']>, number>({
    source: this.changes.widgetChanged,
    computation: (change, before) => {
      const isMine = change?.widget.appletObjectWidgetGuid === this.widget().appletObjectWidgetGuid;
      return (before?.value ?? 0) + Number(isMine && change !== before?.source);
    },
  });

  private readonly editButton = viewChild.required<ElementRef<HTMLButtonElement>>('editButton');
  private readonly live = viewChild(NgComponentOutlet);
  /** What the live widget says while it loads, its own words included. */
  readonly loadingText = computed(() => {
    const live = this.live()?.componentInstance as { readonly loadingText?: Signal<string> } | undefined;
    return live?.loadingText?.();
  });

  constructor() {
    afterRenderEffect(() => {
      if (this.isSelected()) this.showTools();
    });
  }

  focus(): void {
    this.editButton().nativeElement.focus({ preventScroll: true });
  }
  /** They stand at the frame's top: outside the window perhaps, or below the panel that has just opened. */
  private showTools(): void {
    const { left, top } = this.element.getBoundingClientRect();
    const isInSight = this.element.contains(document.elementFromPoint(left + 1, top + 1));
    if (!isInSight) this.element.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }
  protected onDelete(event: Event): void {
    event.stopPropagation(); // a press elsewhere on the frame opens the widget
    this.edited.deleteWidget(this.widget());
  }
}
