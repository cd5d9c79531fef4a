import { type ComponentRef, reflectComponentType, type Type } from '@angular/core';

/** Those of the values that the component declares inputs for. */
export function declaredInputs<T>(component: Type<unknown>, values: Record<string, T>): Record<string, T> {
  const names = reflectComponentType(component)?.inputs.map(({ templateName }) => templateName) ?? [];
  return Object.fromEntries(names.filter((name) => Object.hasOwn(values, name)).map((name) => [name, values[name]!]));
}

/** Hands over the values that the component declares inputs for, and no others. */
export function setInputs(component: ComponentRef<unknown>, values: Record<string, unknown>): void {
  for (const [name, value] of Object.entries(declaredInputs(component.componentType, values))) {
    component.setInput(name, value);
  }
}
