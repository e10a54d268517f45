// Turns the rows of sentences.txt into keys, and remembers what each key says in every language.
const fs = require('fs');
const path = require('path');

const languages = ['en', 'zh-Hans', 'ko', 'ja', 'fr', 'de', 'es', 'pt'];
const read = file => fs.readFileSync(path.join(__dirname, file), 'utf8');
const rows = new Map(read('sentences.txt').split('\n').filter(line => line && line[0] !== '#')
    .map(line => line.split('|')).map(([key, ...texts]) => [key, texts]));
const appTexts = languages.map(language => JSON.parse(read(`../../bundle/localization/${language}.json`)));

let used = new Map();

// A value is a number, the key of another row, or the key of one of the app's texts.
function sentence(tag, key, values) {
    if (rows.get(key)?.length !== languages.length) throw new Error(`sentences.txt lacks ${key} in some language`);
    const word = (value, language) => rows.get(value)?.[language] ?? appTexts[language][value] ?? value;
    const fullKey = tag + [key, ...values].join('_');
    used.set(fullKey, rows.get(key).map((text, language) => text.replace(/\{(\d)\}/g, (_, i) => word(values[i], language))));
    return fullKey;
}

// The sentences asked for since the last call, as [language, [[key, text]]]
function takeSentences() {
    const taken = [...used];
    used = new Map();
    return languages.map((language, i) => [language, taken.map(([key, texts]) => [key, texts[i]])]);
}

module.exports = {
    ask: (key, ...values) => sentence('(QUE)', key, values),
    option: key => sentence('(OPT)', key, []),
    withUnit: (number, unit) => `${number} ${sentence('(P_OPT)', unit, [])}`,
    takeSentences,
};
