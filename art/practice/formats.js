// The members of a problem of regular practice.
const {nearMisses} = require('./draws');

const picture = (name, Repeat = 1, more = {}) => ({Filename: `practice_${name}.png`, Repeat, Size: 'Small', ...more});
const large = (name, more = {}) => picture(name, 1, {Size: 'Large', ...more});

function problem(Problem_Format, {directive = '', body = '', pictures = [], ...more}) {
    return {Problem_Format, Question_Directive: directive, Question_Body: `${body}`,
            UseImage_Problem: pictures.length > 0, ImageLists: pictures, ...more};
}

// A card is a text, a number, a picture, or has its own members.
function card(shown, IsCorrect) {
    if (typeof shown !== 'object') return {Text: `${shown}`, HasImage: false, IsCorrect};
    return shown.Filename ? {Text: '', HasImage: true, Image: shown, IsCorrect} : {...shown, IsCorrect};
}

// `right` is one card or several.
function choose(format, question, right, wrong) {
    const ChoiceLists = [...[right].flat().map(shown => card(shown, true)), ...wrong.map(shown => card(shown, false))];
    return problem(`Multiple Choice: ${format}`, {...question, ChoiceLists, Can_Reorder_Choice: true,
                                                 UseImage_Choice: ChoiceLists[0].HasImage});
}

module.exports = {
    picture, large, choose,
    chooseNumber: (format, question, answer) => choose(format, question, answer, nearMisses(answer, answer > 5 ? 3 : 2)),
    type: (format, question, answer) => problem(`Keypad Problem: ${format}`, {...question, Correct_Answer: `${answer}`}),
    fill: (format, question) => problem(`Click: Fill in the ${format}`, question),
    // What the layouts call rows of pictures, and a column of them; sorted kinds have it the other way round.
    inColumn: {mainImgOrientation: 'Horizontal'},
    kindsInRows: {mainImgOrientation: 'Horizontal'},
};
