declare module '*.css?renamed';
