import { Component, computed, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import { DialogTitleDirective } from './dialog-title.directive';

/** A question with two answers. All texts are translation keys. */
export interface Question {
  readonly title: string;
  readonly text?: string;
  /** What stands in the texts' placeholders, a record's name for example. */
  readonly values?: Readonly<Record<string, string>>;
  /** The glyph above the title; a warning sign without one. */
  readonly icon?: string;
  /** The glyph's colour. As a rule a question warns; "info" is one by which nothing can be lost. */
  readonly tone?: 'warning' | 'info' | 'good';
  /** The answer that acts; "OK" without one. */
  readonly confirmText?: string;
  /** Something would be lost: the acting answer is red, and the keyboard starts on "Cancel". */
  readonly isDestructive?: boolean;
  /** Nothing is asked: the one answer is that it was read. */
  readonly isMessage?: boolean;
  /** A check box of its own. */
  readonly checkText?: string;
  /** A select box of its own, with a text for no choice. Names are shown as they stand. */
  readonly choices?: readonly { readonly value: string; readonly name: string }[];
  readonly choiceText?: string;
}
export interface Answer {
  readonly isChecked: boolean;
  readonly choice: string;
}

@Component({
  selector: 'confirm-dialog',
  imports: [DialogTitleDirective, TranslatePipe],
  templateUrl: './confirm-dialog.component.html',
  styleUrl: './confirm-dialog.component.css',
})
export class ConfirmDialogComponent {
  protected readonly modal = inject(NgbActiveModal);
  readonly question = signal<Question>({ title: '' });
  protected readonly isChecked = signal(false);
  protected readonly choice = signal('');
  /** A select box without a choice has no answer yet. */
  protected readonly isComplete = computed(() => !this.question().choices || this.choice() !== '');

  constructor() {
    inject(KitStyles);
  }

  protected onConfirm(): void {
    this.modal.close({ isChecked: this.isChecked(), choice: this.choice() } satisfies Answer);
  }
}
