import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { SignInKeeper } from '@velko/core/auth/sign-in-keeper.service';
import { SaveObstacleComponent } from '@velko/core/panes/save-obstacle.component';
import type { Map, Place, PlaceType } from '@velko/records/map';
import { PlaceFieldsComponent } from '../shared/place-fields.component';
import { placeForm } from '../shared/place-form';

/** A place that a visitor adds or changes. Whoever isn't signed in may fill it in, and signs in to save it. */
@Component({
  selector: 'widget-place-editor',
  imports: [PlaceFieldsComponent, SaveObstacleComponent, TranslatePipe],
  template: `
    <form novalidate class="place-editor" (submit)="$event.preventDefault(); form.save()">
      <place-fields [form]="form" [map]="map()" [zoom]="place().placeId ? 14 : 5" />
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
          <button type="button" class="btn btn-primary" (click)="keeper.signIn()">
            {{ 'widget-place-editor.component.html.Sign in' | translate }}
          </button>
        }
      </div>
    </form>
  `,
})
export class WidgetPlaceEditorComponent {
  protected readonly keeper = inject(SignInKeeper);
  protected readonly isLoggedIn = inject(AuthService).isLoggedIn;

  readonly map = input.required<Map>();
  readonly types = input.required<readonly PlaceType[]>();
  readonly place = input.required<Place>();
  readonly saved = output<Place>();
  readonly cancelled = output<void>();

  private readonly stored = linkedSignal(() => this.place());
  protected readonly form = placeForm({
    record: () => this.place().placeId,
    place: this.stored,
    types: this.types,
    stored: (place) => this.stored.set(place),
    saved: () => this.saved.emit(this.stored()),
  });
}
