import { Component, computed, inject, input, model } from '@angular/core';
import { ENVIRONMENT, hasMapKinds } from '@velko/core/environment/environment';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { RecordFieldComponent } from '@velko/core/widgets/record-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { mapTypeOf, type PlacesMode } from '@velko/records/map';
import { MapService } from '../shared/map.service';

/** Which map or drawing a widget shows, and what visitors may do with it. */
@Component({
  selector: 'places-widget-editor',
  imports: [CheckControlComponent, ChoiceFieldComponent, FormFieldComponent, RecordFieldComponent],
  template: `
    <record-field
      [label]="isMap() ? 'places-widget-editor.component.html.Map' : 'places-widget-editor.component.html.Drawing'"
      [emptyText]="
        isMap()
          ? 'places-widget-editor.component.html.There are no maps yet. Create one in the plugin Maps.'
          : 'places-widget-editor.component.html.There are no drawings yet. Create one in the plugin Drawings.'
      "
      [of]="maps"
      [(value)]="mapName"
    />
    @if (mapName()) {
      @if (isMap()) {
        @if (hasKinds) {
          <choice-field
            label="places-widget-editor.component.html.Default map type"
            [choices]="kinds"
            [(value)]="defaultMapType"
          />
        }
        <check-control text="places-widget-editor.component.html.Use GPS" [(checked)]="enableTrackUserPosition" />
        @if (hasStreetView) {
          <check-control text="places-widget-editor.component.html.Street view" [(checked)]="enableStreetView" />
        }
      }
      <check-control text="places-widget-editor.component.html.Fullscreen" [(checked)]="enableFullscreen" />
      <form-field label="places-widget-editor.component.html.Search text">
        <input #text class="form-control" [value]="searchText() ?? ''" (input)="searchText.set(text.value || null)" />
      </form-field>
      <check-control text="places-widget-editor.component.html.Allow create place" [(checked)]="allowCreatePlace" />
      <check-control text="places-widget-editor.component.html.Allow edit place" [(checked)]="allowEditPlace" />
    }
  `,
})
export class PlacesWidgetEditorComponent implements WidgetEditor {
  private readonly service = inject(MapService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  private readonly widgetMode = setting<PlacesMode>(this.widget, 'widgetMode', 'maps');
  protected readonly mapName = setting(this.widget, 'mapName', '');
  protected readonly defaultMapType = setting(this.widget, 'defaultMapType', 'roadmap');
  protected readonly enableTrackUserPosition = setting(this.widget, 'enableTrackUserPosition', false);
  protected readonly enableStreetView = setting(this.widget, 'enableStreetView', true);
  protected readonly enableFullscreen = setting(this.widget, 'enableFullscreen', true);
  protected readonly searchText = setting<string | null>(this.widget, 'searchText', null);
  protected readonly allowCreatePlace = setting(this.widget, 'allowCreatePlace', false);
  protected readonly allowEditPlace = setting(this.widget, 'allowEditPlace', false);

  private readonly settings = inject(ENVIRONMENT).map;
  protected readonly hasStreetView = !!this.settings.streetView;
  protected readonly hasKinds = hasMapKinds(this.settings);
  protected readonly kinds = [
    { id: 'roadmap', text: 'places-widget-editor.component.html.Roadmap' },
    { id: 'satellite', text: 'places-widget-editor.component.html.Satellite' },
  ];
  protected readonly isMap = computed(() => this.widgetMode() !== 'drawings');
  protected readonly maps = loaded(
    () => `${this.applet().appletGuid} ${this.widgetMode()}`,
    () => this.service.getMaps(this.applet().appletGuid, mapTypeOf(this.widgetMode())),
    [],
  );
}
