import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import type { Position } from '@velko/core/map/map-marker';
import { readPosition } from '@velko/core/map/own-position';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SaveObstacleComponent } from '@velko/core/panes/save-obstacle.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { SignInButtonComponent } from '@velko/core/widgets/sign-in-button.component';
import { type Map, MapType, type Place, type PlaceType } from '@velko/records/map';
import { PlaceFieldsComponent } from '../shared/place-fields.component';
import { placeForm, type PlaceValues } from '../shared/place-form';
import { PlaceService } from '../shared/place.service';

/** A place that a visitor adds or changes. Whoever isn't signed in may fill it in, and signs in to save it. */
@Component({
  selector: 'widget-place-editor',
  imports: [PlaceFieldsComponent, SaveObstacleComponent, SignInButtonComponent, TranslatePipe],
  template: `
    <form novalidate class="place-editor" (submit)="$event.preventDefault(); form.save()">
      <place-fields #fields [form]="form" [types]="parts.types()" [map]="map()" [zoom]="place().placeId ? 14 : 5">
        @if (!isDrawing()) {
          <div class="place-aids">
            @if (usesDevice()) {
              <button type="button" class="btn btn-light" [disabled]="isSearching()" (click)="onHere(fields)">
                <i class="fa" [class]="isSearching() ? 'fa-spinner fa-spin' : 'fa-crosshairs'"></i>
                {{ 'widget-place-editor.component.html.Where I am' | translate }}
              </button>
            }
            @if (lookedAt(); as position) {
              <button type="button" class="btn btn-light" (click)="fields.bringTo(position)">
                <i class="fa fa-map-o"></i>
                {{ 'widget-place-editor.component.html.Where the map was' | translate }}
              </button>
            }
          </div>
        }
      </place-fields>
      <div class="form-end">
        <save-obstacle [saving]="form" />
        <button type="button" class="btn btn-light" [disabled]="form.isSaving()" (click)="cancelled.emit()">
          {{ 'widget-place-editor.component.html.Cancel' | translate }}
        </button>
        @if (isLoggedIn()) {
          <button class="btn btn-primary" [disabled]="!form.canSave()">
            {{ 'widget-place-editor.component.html.Save' | translate }}
            @if (form.isSaving()) {
              <i class="fa fa-spinner fa-spin"></i>
            }
          </button>
        } @else {
          <sign-in-button />
        }
      </div>
    </form>
  `,
})
export class WidgetPlaceEditorComponent {
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(PlaceService);
  protected readonly isLoggedIn = inject(AuthService).isLoggedIn;

  readonly map = input.required<Map>();
  readonly types = input.required<readonly PlaceType[]>();
  readonly place = input.required<Place>();
  /** What the visitor looked at before: a new place begins far from there. */
  readonly lookedAt = input<Position>();
  /** The device may be asked where it is. */
  readonly usesDevice = input(false);
  /** Where it is, while the visitor is followed: asked anew it may take long to answer, out in a wood. */
  readonly ownPosition = input<Position | null>();
  readonly saved = output<Place>();
  readonly cancelled = output<void>();

  private readonly stored = linkedSignal(() => this.place());
  protected readonly parts = placeForm(this.stored, this.types);
  protected readonly form = savedForm<PlaceValues>({
    ...this.parts,
    record: () => this.place().placeId,
    refresh: async () => {
      if (this.stored().placeId) this.stored.set(await this.service.get(this.stored().placeGuid));
    },
    save: async (values) => this.stored.set(await this.parts.save(values)),
    success: () => (this.stored().placeId ? this.parts.saved : this.parts.created),
    saved: () => this.saved.emit(this.stored()),
  });
  protected readonly isDrawing = computed(() => this.map().mapType === MapType.Drawing);
  protected readonly isSearching = signal(false);

  protected async onHere(fields: PlaceFieldsComponent): Promise<void> {
    this.notifications.closeErrors();
    this.isSearching.set(true);
    try {
      fields.bringTo(this.ownPosition() ?? (await readPosition()));
    } catch {
      this.notifications.toastrError('widget-place-editor.component.ts.Your device does not tell where you are');
    }
    this.isSearching.set(false);
  }
}
