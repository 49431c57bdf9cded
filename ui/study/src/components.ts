/** What the library offers, by the name that hosts ask for. Each entry loads when it is wanted. */
export const studyComponents = {};
