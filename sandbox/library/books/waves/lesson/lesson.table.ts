/** A spoken sentence, or a sound between two of them. */
export type LessonPart = ({ say: string } | { sound: LessonSound; en: string }) & { captions: Translations };

/** The languages of the captions. */
export const LANGUAGES = { en: 'English', es: 'Español', de: 'Deutsch', ar: 'العربية' };

/** The caption in the languages that nobody speaks in the lesson. */
type Translations = Record<'es' | 'de' | 'ar', string>;

export type LessonSound =
  | { kind: 'tones'; frequencies: number[]; seconds: number }
  | { kind: 'together'; frequencies: number[]; seconds: number }
  | { kind: 'harmonics'; strengths: number[]; seconds: number }
  | { kind: 'siren'; seconds: number };

const say = (words: string, captions: Translations): LessonPart => ({ say: words, captions });
const play = (sound: LessonSound, en: string, captions: Translations): LessonPart => ({
  sound,
  en,
  captions,
});

const SOFT = [1, 0.16, 0.05];
const BRIGHT = [0.62, 0.5, 0.42, 0.34, 0.27, 0.2, 0.14, 0.1];

export const LESSON: { name: string; parts: LessonPart[] }[] = [
  {
    name: 'A note is a number',
    parts: [
      say(
        'Welcome. This lesson is for your ears. Sit down, put on headphones if you have some, and listen.',
        {
          es: 'Bienvenidos. Esta lección es para los oídos. Siéntate, ponte unos auriculares si los tienes y escucha.',
          de: 'Willkommen. Diese Lektion ist für die Ohren. Setz dich, nimm Kopfhörer, wenn du welche hast, und hör zu.',
          ar: 'أهلًا بك. هذا الدرس للأذنين. اجلس، وضع سماعاتك إن كانت لديك، واستمع.',
        },
      ),
      say('Here is a tone of two hundred and twenty hertz.', {
        es: 'Este es un tono de 220 hercios.',
        de: 'Das ist ein Ton von 220 Hertz.',
        ar: 'هذه نغمة ترددها 220 هرتز.',
      }),
      play({ kind: 'tones', frequencies: [220], seconds: 3 }, '[A low, even tone]', {
        es: '[Un tono grave y uniforme]',
        de: '[Ein tiefer, gleichmäßiger Ton]',
        ar: '[نغمة منخفضة ثابتة]',
      }),
      say(
        'Something in your loudspeaker has swung to and fro two hundred and twenty times in every second.',
        {
          es: 'Algo en tu altavoz ha oscilado 220 veces en cada segundo.',
          de: 'Etwas in deinem Lautsprecher ist in jeder Sekunde 220-mal hin- und hergeschwungen.',
          ar: 'شيء ما في مكبر الصوت لديك اهتز 220 مرة في كل ثانية.',
        },
      ),
      say('Now twice as many.', {
        es: 'Ahora, el doble.',
        de: 'Und jetzt doppelt so oft.',
        ar: 'والآن ضعف هذا العدد.',
      }),
      play({ kind: 'tones', frequencies: [440], seconds: 3 }, '[A higher tone]', {
        es: '[Un tono más agudo]',
        de: '[Ein höherer Ton]',
        ar: '[نغمة أعلى]',
      }),
      say(
        'Your ear says: the same note, only higher. Musicians call this step an octave. Here are three notes, each an octave above the last.',
        {
          es: 'El oído dice: la misma nota, pero más alta. Los músicos llaman a este paso una octava. Aquí van tres notas, cada una una octava por encima de la anterior.',
          de: 'Das Ohr sagt: derselbe Ton, nur höher. In der Musik heißt dieser Schritt Oktave. Hier sind drei Töne, jeder eine Oktave über dem vorigen.',
          ar: 'تقول أذنك: النغمة نفسها، لكنها أعلى. يسمي الموسيقيون هذه الخطوة أوكتافًا. إليك ثلاث نغمات، كل واحدة أعلى من سابقتها بأوكتاف.',
        },
      ),
      play({ kind: 'tones', frequencies: [220, 440, 880], seconds: 1.4 }, '[Three tones that climb]', {
        es: '[Tres tonos que suben]',
        de: '[Drei Töne, die steigen]',
        ar: '[ثلاث نغمات صاعدة]',
      }),
    ],
  },
  {
    name: 'Two notes that beat',
    parts: [
      say(
        'What happens when two notes are almost alike? Here are four hundred and forty hertz and four hundred and forty two, both at once.',
        {
          es: '¿Qué pasa cuando dos notas son casi iguales? Aquí suenan a la vez 440 y 442 hercios.',
          de: 'Was geschieht, wenn zwei Töne fast gleich sind? Hier klingen 440 und 442 Hertz zugleich.',
          ar: 'ماذا يحدث حين تكاد نغمتان تتطابقان؟ إليك 440 و442 هرتز معًا.',
        },
      ),
      play(
        { kind: 'together', frequencies: [440, 442], seconds: 6 },
        '[One tone that swells and fades twice a second]',
        {
          es: '[Un solo tono que crece y se apaga dos veces por segundo]',
          de: '[Ein Ton, der zweimal in der Sekunde an- und abschwillt]',
          ar: '[نغمة واحدة تقوى وتضعف مرتين في الثانية]',
        },
      ),
      say(
        'You hear a single tone that swells and fades. Where the two waves swing together, they are loud. Where they swing against each other, they cancel.',
        {
          es: 'Se oye un solo tono que crece y se apaga. Cuando las dos ondas oscilan juntas, suenan fuerte. Cuando oscilan una contra otra, se anulan.',
          de: 'Du hörst einen einzigen Ton, der an- und abschwillt. Wo die beiden Wellen miteinander schwingen, sind sie laut. Wo sie gegeneinander schwingen, löschen sie sich aus.',
          ar: 'تسمع نغمة واحدة تقوى وتضعف. حيث تهتز الموجتان معًا يعلو الصوت، وحيث تهتزان متعاكستين تلغي إحداهما الأخرى.',
        },
      ),
      say('Count the beats. There are two in each second, exactly the difference of the two frequencies.', {
        es: 'Cuenta los batidos. Hay dos en cada segundo: justo la diferencia entre las dos frecuencias.',
        de: 'Zähl die Schwebungen. Es sind zwei in jeder Sekunde, genau der Unterschied der beiden Frequenzen.',
        ar: 'عُدّ الضربات. هناك ضربتان في كل ثانية، وهذا هو الفرق بين الترددين تمامًا.',
      }),
      say('Piano tuners listen for beats. They turn the peg, and the beats grow slower.', {
        es: 'Los afinadores de pianos buscan estos batidos. Giran la clavija y los batidos se hacen más lentos.',
        de: 'Wer Klaviere stimmt, achtet auf Schwebungen. Er dreht am Wirbel, und sie werden langsamer.',
        ar: 'يصغي ضابطو البيانو إلى الضربات. يديرون الوتد فتتباطأ الضربات.',
      }),
      play(
        { kind: 'together', frequencies: [440, 440.5], seconds: 6 },
        '[A tone that swells and fades slowly]',
        {
          es: '[Un tono que crece y se apaga despacio]',
          de: '[Ein Ton, der langsam an- und abschwillt]',
          ar: '[نغمة تقوى وتضعف ببطء]',
        },
      ),
      say('When the beats are gone, the strings agree.', {
        es: 'Cuando los batidos desaparecen, las cuerdas están de acuerdo.',
        de: 'Sind die Schwebungen verschwunden, stimmen die Saiten überein.',
        ar: 'حين تختفي الضربات تكون الأوتار متوافقة.',
      }),
    ],
  },
  {
    name: 'The colour of a note',
    parts: [
      say('Next, two tones with the same pitch and the same loudness. First a soft one.', {
        es: 'Ahora, dos tonos con la misma altura y el mismo volumen. Primero, uno suave.',
        de: 'Als Nächstes zwei Töne, gleich hoch und gleich laut. Zuerst ein weicher.',
        ar: 'والآن نغمتان لهما الارتفاع نفسه والشدة نفسها. أولًا نغمة ناعمة.',
      }),
      play({ kind: 'harmonics', strengths: SOFT, seconds: 3 }, '[A soft, round tone]', {
        es: '[Un tono suave y redondo]',
        de: '[Ein weicher, runder Ton]',
        ar: '[نغمة ناعمة مستديرة]',
      }),
      say('And now a bright one.', {
        es: 'Y ahora, uno brillante.',
        de: 'Und jetzt ein heller.',
        ar: 'والآن نغمة ساطعة.',
      }),
      play({ kind: 'harmonics', strengths: BRIGHT, seconds: 3 }, '[A bright tone with an edge]', {
        es: '[Un tono brillante y penetrante]',
        de: '[Ein heller Ton mit Schärfe]',
        ar: '[نغمة ساطعة حادة]',
      }),
      say(
        'Both have two hundred and twenty hertz. The second holds many higher harmonics as well, and they give it its edge. That mixture is called the timbre.',
        {
          es: 'Los dos tienen 220 hercios. El segundo contiene además muchos armónicos superiores, que le dan su filo. Esa mezcla se llama timbre.',
          de: 'Beide haben 220 Hertz. Im zweiten stecken viele höhere Obertöne, und sie geben ihm seine Schärfe. Diese Mischung heißt Klangfarbe.',
          ar: 'ترددهما معًا 220 هرتز. لكن الثانية تحمل توافقيات عليا كثيرة تمنحها حدتها. يسمى هذا المزيج الطابع الصوتي.',
        },
      ),
      say(
        'When you sing one note and change from oo to ah to ee, you do the same with your mouth. Try it now, before we go on.',
        {
          es: 'Cuando cantas una nota y pasas de la u a la a y a la i, haces lo mismo con la boca. Pruébalo ahora, antes de seguir.',
          de: 'Wenn du einen Ton singst und von u über a zu i gehst, machst du dasselbe mit dem Mund. Probier es jetzt aus, bevor es weitergeht.',
          ar: 'حين تغني نغمة واحدة وتنتقل من الواو إلى الألف ثم إلى الياء، تفعل الشيء نفسه بفمك. جرّب الآن قبل أن نتابع.',
        },
      ),
    ],
  },
  {
    name: 'A siren drives past',
    parts: [
      say(
        'Last of all, close your eyes. A siren comes nearer, passes you and drives away. Its driver hears one steady note.',
        {
          es: 'Por último, cierra los ojos. Una sirena se acerca, pasa a tu lado y se aleja. Su conductor oye una sola nota constante.',
          de: 'Zum Schluss schließ die Augen. Eine Sirene kommt näher, fährt an dir vorbei und davon. Wer am Steuer sitzt, hört einen gleichbleibenden Ton.',
          ar: 'وأخيرًا أغمض عينيك. تقترب صفارة إنذار، تمر بك ثم تبتعد. أما سائقها فيسمع نغمة واحدة ثابتة.',
        },
      ),
      play({ kind: 'siren', seconds: 8 }, '[A tone grows louder, drops and fades away]', {
        es: '[Un tono crece, baja de pronto y se pierde a lo lejos]',
        de: '[Ein Ton wird lauter, sinkt und verklingt]',
        ar: '[نغمة تعلو ثم تهبط وتتلاشى]',
      }),
      say(
        'Did you hear the note fall? The siren never changed. The waves ahead of it lie closer together, and those behind it lie further apart.',
        {
          es: '¿Has oído cómo baja la nota? La sirena no ha cambiado. Las ondas que van delante están más juntas, y las que quedan detrás, más separadas.',
          de: 'Hast du gehört, wie der Ton gesunken ist? Die Sirene hat sich nie verändert. Die Wellen vor ihr liegen dichter beisammen, die hinter ihr weiter auseinander.',
          ar: 'هل سمعت النغمة تهبط؟ الصفارة لم تتغير قط. الموجات أمامها أكثر تقاربًا، والتي خلفها أكثر تباعدًا.',
        },
      ),
      say(
        'That is the end of this lesson. The next pages have exercises for your ears. Thank you for listening.',
        {
          es: 'Aquí termina la lección. En las páginas siguientes hay ejercicios para el oído. Gracias por escuchar.',
          de: 'Das ist das Ende der Lektion. Auf den nächsten Seiten gibt es Übungen für die Ohren. Danke fürs Zuhören.',
          ar: 'هنا ينتهي الدرس. في الصفحات التالية تمارين لأذنيك. شكرًا لاستماعك.',
        },
      ),
    ],
  },
];

/** Spoken in front of the lesson's film for people who can't see it. */
export const FOREWORD = {
  seconds: 12,
  text: 'A white line on a dark blue ground swings with everything that you hear. Above it stands the name of the section, beside it the running time.',
};

/** When the picture shows three numbered fields, and how long each of the three tones sounds. */
export const THREE_TONES = { begin: 31.8, end: 38, tone: 1.4 };
