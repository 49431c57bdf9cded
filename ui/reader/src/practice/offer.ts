import { observable } from 'mobx';

/** The books of which a service has questions, by the products' ids. The first page waits for no answer about them. */
export const booksWithQuestions = observable.set<string>();
