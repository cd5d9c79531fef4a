import { Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterDropComponent } from '@velko/core/lists/filter-drop.component';
import { toggled } from '@velko/core/lists/toggled';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { type PlannedResource, resourceKey, signerKey, typeKey } from './shown-activities';

/** Whose activities show, signed by whom, and of which types: boxes beside a list's search field. */
@Component({
  selector: 'activity-filter-menu',
  imports: [FilterDropComponent, TranslatePipe],
  template: `
    <filter-drop text="activity-filter-menu.component.ts.Filter" [isActive]="unticked().size > 0">
      @for (section of sections(); track section.text) {
        <fieldset>
          <legend>{{ section.text | translate }}</legend>
          @for (entry of section.entries; track entry.key) {
            <label class="dropdown-item">
              <input
                type="checkbox"
                class="form-check-input"
                [checked]="!unticked().has(entry.key)"
                (change)="onToggle(entry.key)"
              />
              @if (entry.picture) {
                <img [src]="entry.picture" alt="" loading="lazy" />
              } @else {
                <i class="fa fa-fw" [class]="entry.icon"></i>
              }
              {{ entry.name }}
            </label>
          }
        </fieldset>
      }
    </filter-drop>
  `,
  styles: `
    :host {
      display: contents;
    }
    fieldset + fieldset {
      padding-top: var(--v-2);
      border-top: 1px solid var(--v-line);
      margin-top: var(--v-2);
    }
    legend {
      padding: var(--v-1) var(--v-3);
      margin: 0;
      font-size: var(--v-size-sm);
      font-weight: var(--v-weight-strong);
    }
    label {
      display: flex;
      min-height: 2.75rem;
      align-items: center;
      gap: var(--v-3);
    }
    input {
      flex: none;
      margin: 0;
    }
    img {
      width: 1.75rem;
      height: 1.75rem;
      border-radius: 50%;
      object-fit: cover;
    }
  `,
})
export class ActivityFilterMenuComponent {
  readonly planned = input.required<PlannedResource>();
  readonly unticked = model.required<ReadonlySet<string>>();

  protected readonly sections = computed(() => {
    const { resource, activityTypes } = this.planned();
    // What it signs for itself always shows.
    const signers = (resource.signingResources ?? []).filter(({ resourceId }) => resourceId !== resource.resourceId);
    const owners = (resource.resourcesToSign ?? []).filter(({ resourceId }) => resourceId !== resource.resourceId);
    const entryOf = (key: string, { name, imageFilePath: picture, resourceType }: (typeof signers)[number]) => ({
      key,
      name,
      picture,
      icon: resourceType?.icon ?? 'fa-user',
    });
    const sections = [
      {
        text: 'activity-filter-menu.component.ts.Signer',
        entries: signers.map((signer) => entryOf(signerKey(signer.resourceId), signer)),
      },
      {
        text: 'activity-filter-menu.component.ts.Resource',
        entries: owners.map((owner) => entryOf(resourceKey(owner.resourceId), owner)),
      },
      {
        text: 'activity-filter-menu.component.ts.Activity type',
        entries: activityTypes.map(({ activityTypeId, name, icon }) => ({
          key: typeKey(activityTypeId),
          name,
          icon,
          picture: null,
        })),
      },
    ];
    return sections
      .filter(({ entries }) => entries.length)
      .map(({ text, entries }) => ({ text, entries: sortBy(entries, 'name') }));
  });

  protected onToggle(key: string): void {
    this.unticked.update((keys) => toggled(keys, key));
  }
}
