/** Where the pages find the math engine that is shipped with the application (version 3.2.2). */
export const MATH_ENGINE = {
  folder: '/math-engine',
  file: 'tex-mml-chtml.js',
  integrity: 'sha384-Wuix6BuhrWbjDBs24bXrjf4ZQ5aFeFWBuKkFekO2t8xFU0iNaLQfp2K6/1Nxveei',
};
