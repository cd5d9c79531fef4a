import { DatePipe, NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  model,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address, query } from '@velko/core/api/address';
import { ApiFailure } from '@velko/core/api/api-failure';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { FieldFilterComponent } from '@velko/core/fields/field-filter.component';
import type { GroupViewMode } from '@velko/core/fields/field-questions.component';
import { FieldValueComponent } from '@velko/core/fields/field-value.component';
import { inParts } from '@velko/core/lists/in-parts';
import { FilterDropComponent } from '@velko/core/lists/filter-drop.component';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { isSame } from '@velko/core/panes/changes';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { browserBack } from '@velko/core/widgets/browser-back';
import { SignInButtonComponent } from '@velko/core/widgets/sign-in-button.component';
import { WidgetChanges } from '@velko/core/widgets/widget-changes';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { type Field, fieldsOf, FieldType, inOrder, isChoice } from '@velko/records/field';
import { filterEntries, type FilterRule, hasSearchFields } from '@velko/records/field-filter';
import { type ContentFilterRule, readFieldGroups } from '@velko/records/field-records';
import type { AppletObjectForm, AppletObjectFormContent } from '@velko/records/form';
import { type Entry, newestFirst } from '../shared/entries';
import type { ReadEntry } from '../shared/form-content-detail.component';
import { FormContentService } from '../shared/form-content.service';
import { SendCopyComponent } from './send-copy.component';
import { WidgetEntryComponent } from './widget-entry.component';
import { WidgetFormsListComponent } from './widget-forms-list.component';

/**
 * A form of the applet, for its visitors: they answer it and, as far as the settings allow, see, correct and forward
 * what was answered. Another screen may embed it, and bind the form that is open:
 * <forms-widget [applet] [showAllForms]="true" [(form)]="form" …>
 */
@Component({
  selector: 'forms-widget',
  imports: [
    DatePipe,
    FieldFilterComponent,
    FieldValueComponent,
    FilterDropComponent,
    ListFrameComponent,
    ListItemComponent,
    LoaderComponent,
    LoadingStateComponent,
    NgTemplateOutlet,
    SafePipe,
    SignInButtonComponent,
    TranslatePipe,
    WidgetEntryComponent,
    WidgetFormsListComponent,
    WidgetMenuComponent,
  ],
  templateUrl: './forms-widget.component.html',
  styleUrl: './forms-widget.component.css',
  providers: [FormContentService], // one of its own: in the admin's preview entries are a visitor's
})
export class FormsWidgetComponent {
  private readonly changes = inject(WidgetChanges);
  private readonly dialogs = inject(DialogService);
  private readonly isLoggedIn = inject(AuthService).isLoggedIn;
  private readonly reads = inject(WidgetReads);
  private readonly unsavedWork = inject(UnsavedWorkService);

  readonly applet = input<Applet>();
  readonly widget = input<AppletObjectWidget>();
  readonly style = input<string | null>();
  readonly isEditMode = input(false);

  readonly formName = input<string | null>();
  /** Without a form the visitor chooses one. */
  readonly showAllForms = input(false);
  /** The one that was chosen; null once it is left. */
  readonly form = model<AppletObjectForm | null>();
  readonly showMenu = input(true);
  readonly allowCreate = input(true);
  readonly allowList = input(false);
  readonly allowView = input(false);
  readonly allowEdit = input(false);
  readonly allowTempSave = input(false);
  readonly allowSearch = input(false);
  readonly allowChangeViewMode = input(true);
  readonly allowForward = input(false);
  readonly showListFieldLabels = input(true);
  readonly showHiddenFieldsInList = input(false);
  /** "user" for the visitor's own entries, "any" for all. */
  readonly createdByFilter = input<string | null>('user');
  readonly filter = input<readonly ContentFilterRule[] | null>();
  readonly viewModeFieldGroups = input<GroupViewMode | null>('');
  /** The guid of the project whose forms and entries they are. */
  readonly systemTags = input<string | null>();
  readonly loaderType = input('circles');
  readonly loadingText = input('forms-widget.component.ts.Loading form');
  readonly onFormLoaded = input<() => void>();

  protected readonly opened = loaded(
    () => this.formPath(),
    async (path) => {
      const answer = await this.reads.get<AppletObjectForm | readonly AppletObjectForm[]>(path);
      return [answer].flat()[0] as AppletObjectForm | undefined;
    },
  );
  private readonly formGuid = computed(() => this.opened.value()?.appletObjectFormGuid);
  protected readonly groups = computed(() => readFieldGroups('appletObjectForm', this.opened.value()?.fieldGroups));
  /** Counts the entries that were sent: after each the next one begins afresh. */
  private readonly round = signal(0);
  protected readonly newEntry = computed(() => ({ form: this.opened.value()!, round: this.round() }));

  /** Whoever signs in over the page then sees their own entries. */
  private readonly asked = computed(
    () => {
      const path = this.contentsPath();
      return path ? { path, isLoggedIn: this.isLoggedIn() } : undefined;
    },
    { equal: isSame },
  );
  /** Null where only members may see them. */
  protected readonly contents = loaded(
    this.asked,
    ({ path }) => this.reads.get<AppletObjectFormContent[]>(path).catch((failure) => this.readClosed(failure)),
    [] as AppletObjectFormContent[] | null,
    { keepsLast: (now, before) => now.path.split('?')[0] === before.path.split('?')[0] },
  );
  /** Visitors may see entries only as the list shows them. */
  protected readonly readAgain: ReadEntry = async (guid) => {
    const contents = await this.reads.get<AppletObjectFormContent[]>(this.contentsPath()!);
    return contents.find((each) => each.appletObjectFormContentGuid === guid);
  };
  /** Then there is nothing to search, and the way to the first entry is the one thing to see. */
  protected readonly hasNone = computed(() => hasNone(this.contents));
  // What one form was searched for says nothing of the next one.
  protected readonly search = linkedSignal({ source: this.formGuid, computation: () => '' });
  protected readonly rules = linkedSignal({ source: this.formGuid, computation: (): readonly FilterRule[] => [] });
  protected readonly isAdding = linkedSignal({ source: this.formGuid, computation: () => false });
  /** The guid of the entry that is open. */
  protected readonly open = linkedSignal({ source: this.formGuid, computation: (): string | undefined => undefined });
  protected readonly viewMode = signal<ListViewMode>('rows');

  private readonly entries = computed(() => newestFirst(this.contents.value() ?? []));
  private readonly found = computed(() => {
    const answerOf = ({ answers }: Entry, id: number) => answers.get(id) ?? '';
    const number = this.search().trim();
    return filterEntries(this.entries(), this.rules(), fieldsOf(this.groups()), answerOf, true).filter(({ content }) =>
      `${content.appletObjectFormContentId}`.startsWith(number),
    );
  });
  private readonly listed = inParts(this.found, this.viewMode);
  protected readonly shown = computed(() => {
    const listed = this.listed();
    const open = this.allowEdit() && this.entries().find(({ content }) => this.isOpen(content));
    // What is being corrected mustn't vanish when its visitor searches for another entry.
    return !open || listed.includes(open) ? listed : [open, ...listed];
  });
  private readonly corrected = viewChild<WidgetEntryComponent>('corrected');

  protected readonly hasFilter = computed(() => hasSearchFields(this.groups(), this.showHiddenFieldsInList()));
  /** On cards the first field of each group. */
  protected readonly listFields = computed(() =>
    inOrder(this.groups())
      .map(({ fields }) => inOrder(fields).filter(({ isList }) => isList))
      .flatMap((fields) => (this.viewMode() === 'rows' ? fields : fields.slice(0, 1)))
      .filter(({ isHidden }) => !isHidden || this.showHiddenFieldsInList()),
  );
  protected readonly readFields = computed(() => fieldsOf(this.groups()).filter(({ isHidden }) => !isHidden));
  private readonly isOwnOnly = computed(() => this.createdByFilter() === 'user');
  private readonly isClosed = computed(() => this.contents.value() === null);
  protected readonly needsSignIn = computed(
    () => (this.isOwnOnly() || this.isClosed()) && !this.isEditMode() && !this.isLoggedIn(),
  );
  protected readonly emptyText = computed(() => {
    if (this.isClosed()) return 'forms-widget.component.html.Sign in to see what has been sent';
    // What was sent without an account is stored too, and must not seem lost.
    if (this.needsSignIn()) return 'forms-widget.component.html.Entries you send while signed in are shown here';
    if (this.isOwnOnly() && this.isEditMode()) return 'forms-widget.component.html.Here visitors see their own entries';
    return 'forms-widget.component.html.No content found';
  });

  constructor() {
    browserBack(
      () => Number(!!this.form()) + Number(this.isAdding()),
      () => (this.isAdding() ? this.isAdding.set(false) : this.form.set(null)),
    );
    effect(() => {
      if (this.opened.value()) untracked(() => this.onFormLoaded()?.());
    });
  }

  protected isOpen({ appletObjectFormContentGuid: guid }: AppletObjectFormContent): boolean {
    return this.allowView() && this.open() === guid;
  }
  /** Opens an entry, or closes it. What was corrected in the one before would go with it. */
  protected async onOpen(content: AppletObjectFormContent): Promise<void> {
    const corrected = this.corrected();
    if (corrected && !(await this.unsavedWork.mayDrop(corrected.work))) return;
    this.open.set(this.isOpen(content) ? undefined : content.appletObjectFormContentGuid);
  }
  protected onSaved(): void {
    if (this.allowList()) this.contents.reload();
    const widget = this.widget();
    if (widget) this.changes.announce(widget);
  }
  protected onSavedNew(): void {
    this.round.update((round) => round + 1);
    this.onSaved();
  }
  protected async onSendCopy({ appletObjectFormContentGuid }: AppletObjectFormContent): Promise<void> {
    const { confirmationHeader, confirmationText } = this.opened.value()!;
    const isSent = await this.dialogs.open<boolean, SendCopyComponent>(SendCopyComponent, ({ guid, culture }) => {
      guid.set(appletObjectFormContentGuid);
      culture.set(this.applet()?.language ?? '');
    });
    if (isSent) await this.dialogs.tell(confirmationHeader, confirmationText);
  }
  /** "Name:", but "How many are you?" */
  protected labelOf({ name }: Field): string {
    return /[?!:.]$/.test(name) ? name : `${name}:`;
  }
  /** Style rules of the applet may tell entries apart by what was chosen, and an open one by its moments too. */
  protected rawValue(field: Field, { answers }: Entry, isOpen = false): string | null {
    const hasRawValue = isChoice(field) || (isOpen && field.fieldType === FieldType.DateTime);
    return hasRawValue ? (answers.get(field.fieldId) ?? '') : null;
  }

  /** To try again would help nobody who isn't signed in. */
  private readClosed(failure: unknown): null {
    if (this.isLoggedIn() || !(failure instanceof ApiFailure) || failure.status !== 401) throw failure;
    return null;
  }
  private formPath(): string | undefined {
    const appletGuid = this.applet()?.appletGuid;
    const [form, name] = [this.form(), this.formName()];
    const includes = 'FieldGroups.Fields';
    if (form) return address`api/appletobjectforms/details/${form.appletObjectFormGuid}` + query({ includes });
    if (!appletGuid || !name || form === null) return undefined;
    return (
      address`api/appletobjectforms/${appletGuid}` +
      query({ name, systemTags: this.systemTags() || undefined, includes })
    );
  }
  private contentsPath(): string | undefined {
    const guid = this.allowList() && this.formGuid();
    if (!guid) return undefined;
    const asked = {
      systemTags: this.systemTags() || undefined,
      createdByFilter: this.createdByFilter() || undefined,
      filter: this.filter()?.length ? JSON.stringify(this.filter()) : undefined,
      includes: 'Values',
    };
    return address`api/appletobjectformcontent/${guid}` + query(asked);
  }
}
