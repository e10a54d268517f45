// node write.js FOLDER: writes the problems of all practice units there, and their sentences.
const fs = require('fs');
const path = require('path');
const {seed, range, until, plus} = require('./draws');
const {ask, takeSentences} = require('./sentences');
const {inColumns} = require('./sums');

const folder = process.argv[2];
const write = (name, text) => fs.writeFileSync(path.join(folder, name), text + '\n');
const writeJson = (name, value) => write(name, JSON.stringify(value, null, 1));

// No two of a unit are alike, as far as `describe` can tell.
function drawUnit(id, kinds, describe = JSON.stringify, suits = () => true, accept = () => {}) {
    seed(id);
    const seen = new Set();
    return kinds.flatMap(([count, draw]) => range(1, count).map(() => {
        const problem = until(draw, drawn => !seen.has(describe(drawn)) && suits(drawn, seen.size));
        seen.add(describe(problem));
        accept(problem);
        return problem;
    }));
}

function writeRegular() {
    // Other wrong cards don't make another problem.
    const describe = ({ChoiceLists = [], ...question}) =>
        JSON.stringify([question, ChoiceLists.filter(card => card.IsCorrect)]);
    // A picture is an answer by its colour only where all are the same thing.
    const getAnswer = ({ChoiceLists = [], Correct_Answer = ''}) => {
        const name = card => card.Image?.Filename ?? card.Text, isSame = new Set(ChoiceLists.map(name)).size === 1;
        return ChoiceLists.filter(card => card.IsCorrect).map(card => (isSame ? card.Image?.Color : name(card))).sort().join() || Correct_Answer;
    };
    const ofEachFormat = new Map();
    for (const [id, kinds] of Object.entries(require('./regular_units'))) {
        const answers = [];
        const comesAThirdTime = answer => answer && answers.slice(-2).filter(earlier => earlier === answer).length === 2;
        const Problems = drawUnit(id, kinds, describe, drawn => !comesAThirdTime(getAnswer(drawn)),
                                  drawn => answers.push(getAnswer(drawn)));
        writeJson(`${id}.json`, {Problems});
        for (const problem of Problems) ofEachFormat.set(problem.Problem_Format, problem);
    }
    const threeDigits = inColumns(plus(300, 999, 100))(); // no course has them
    writeJson('practiceProblem_Grade1_fullproblemFormat.json', {Problems: [...ofEachFormat.values(), threeDigits]});
    for (const [language, sentences] of takeSentences())
        writeJson(`PracticeQuiz_sentences_${language}.json`, {problems: sentences.map(([key, string]) => ({key, string}))});
}

function writeTrueFalse() {
    const inTurn = (problem, index) => problem.Correct_Answer === `${index % 2}`;
    for (const [id, kinds] of Object.entries(require('./true_false_units')))
        writeJson(`${id}.json`, {problems: drawUnit(id, kinds, JSON.stringify, inTurn)});
    ask('true_false_button_true');
    ask('true_false_button_false');
    for (const [language, sentences] of takeSentences()) writeJson(`TrueFalse.${language}.json`, Object.fromEntries(sentences));
}

fs.mkdirSync(folder, {recursive: true});
writeRegular();
writeTrueFalse();
for (const [id, kinds] of Object.entries(require('./timed_units'))) write(`${id}.tsv`, drawUnit(id, kinds).join('\n'));
