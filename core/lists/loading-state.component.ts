import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NotificationService } from '../notifications/notification.service';
import type { Loaded } from './loaded';
import { LoaderComponent } from './loader.component';

/** Stands in for what is being read, or could not be: @if (record.value()) { … } @else { <loading-state [of]="record" … /> } */
@Component({
  selector: 'loading-state',
  imports: [LoaderComponent, TranslatePipe],
  template: `
    @if (of().hasFailed()) {
      <div class="failed-data">
        <i class="fa fa-chain-broken"></i>
        <p>{{ 'loading-state.component.html.This could not be fetched' | translate }}</p>
        <button type="button" class="btn btn-light" (click)="retry()">
          {{ 'loading-state.component.html.Try again' | translate }}
        </button>
      </div>
    } @else {
      <loader class="data-loader" loaderType="circles" [text]="text()" />
    }
  `,
})
export class LoadingStateComponent {
  private readonly notifications = inject(NotificationService);

  readonly of = input.required<Pick<Loaded<unknown>, 'hasFailed' | 'reload'>>();
  /** While it is on its way: a translation key. */
  readonly text = input.required<string>();

  protected retry(): void {
    this.notifications.closeErrors();
    this.of().reload();
  }
}
