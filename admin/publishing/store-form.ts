import { computed, signal, type Signal } from '@angular/core';
import type { FieldTree, SchemaOrSchemaFn } from '@angular/forms/signals';
import { type StoreListing, StoreSubmissionStatus } from '@velko/records/store-listing';
import { type ChannelForm, channelForm } from './channel-form';
import type { PictureSection } from './store-pictures';

type Listing<T> = T & { LayoutTemplateId: number | null };
export interface StoreForm<T = object> extends ChannelForm<Listing<T>, StoreListing> {
  /** By the names that the table of pictures gives them. Each holds a picture's address. */
  readonly pictures: Readonly<Record<string, FieldTree<string | null>>>;
  readonly canSubmit: Signal<boolean>;
  /** Saves the listing and hands it to the store. */
  submit(): Promise<void>;
}
interface Options<T> {
  readonly channel: 'ios' | 'android';
  /** A new listing's texts. */
  readonly texts: T;
  readonly pictures: readonly PictureSection[];
  readonly rules?: SchemaOrSchemaFn<Listing<T>>;
}

/** The form of an applet's own app in a store. It can be saved half done; the store takes only what has a layout. */
export function storeForm<T extends object>({ channel, texts, pictures, rules }: Options<T>): StoreForm<T> {
  const controls = pictures.flatMap(({ tabs }) => tabs.flatMap((tab) => Object.keys(tab.pictures)));
  const noPictures = Object.fromEntries(controls.map((control) => [control, null]));
  const isSubmitting = signal(false);
  const form = channelForm<Listing<T>, StoreListing>({
    channel: () => channel,
    values: (LayoutTemplateId) => ({ ...texts, ...noPictures, LayoutTemplateId }),
    rules,
    more: () => (isSubmitting() ? { Status: StoreSubmissionStatus.Submitted } : {}),
  });
  const canSubmit = computed(() => form.canSave() && (form.fields().value() as Listing<T>).LayoutTemplateId !== null);
  async function submit(): Promise<void> {
    isSubmitting.set(true);
    await form.save();
    isSubmitting.set(false);
  }
  return { ...form, pictures: form.fields as unknown as StoreForm['pictures'], canSubmit, submit };
}
