import { getType, type IAnyModelType, isStateTreeNode } from 'mobx-state-tree';

import { ApiState } from '../../platform/stores/apiState.ts';
import { User } from '../../session/user/user.ts';
import { Language } from '../../texts/language.ts';

type Properties = Readonly<Record<string, unknown>>;

export interface PropertyCheck {
  (properties: Properties, name: string): Error | null;
}

export interface ModelCheck extends PropertyCheck {
  isRequired: PropertyCheck;
}

export const languageProperty = storeOf(Language);
export const apiStateProperty = storeOf(ApiState);
export const userProperty = storeOf(User);

export const historyProperty = recordOf({ push: 'function', back: 'function' });
export const routeMatchProperty: PropertyCheck = (properties, name) =>
  recordOf({ params: 'object' })(properties, name) ??
  recordOf({ id: 'string' })(properties[name] as Properties, 'params');
export const tagManagerProperty = recordOf({ gtmId: 'string', auth: 'string', preview: 'string' });

function storeOf(model: IAnyModelType): ModelCheck {
  const check: PropertyCheck = (properties, name) => {
    const value = properties[name];
    return isStateTreeNode(value) && getType(value) === model ? null : invalid(name);
  };
  const isRequired: PropertyCheck = (properties, name) =>
    name in properties ? check(properties, name) : new Error(`Missing prop ${name} in props`);
  return Object.assign(check, { isRequired });
}

function recordOf(members: Record<string, 'function' | 'object' | 'string'>): PropertyCheck {
  return (properties, name) => {
    const value = properties[name] as Properties | null | undefined;
    const fits = Object.entries(members).every(([member, type]) => typeof value?.[member] === type);
    return fits ? null : invalid(name);
  };
}

function invalid(name: string): Error {
  return new Error(`Invalid value for prop ${name}`);
}
