import { observable } from 'mobx';
import type { ComponentType } from 'react';

/**
 * What features show in the table of contents, by the ids of the pages to which its entries lead: that a chapter is
 * being heard.
 */
export const contentsMarks = observable.map<string, ComponentType>({}, { deep: false });
