// Problems on counting, comparing and place value. Each export gives a function that draws one.
const {between, range, pick, some, until, nearMisses} = require('./draws');
const {picture, large, choose, chooseNumber, type, kindsInRows} = require('./formats');
const {ask} = require('./sentences');

const things = ['apple', 'pear', 'strawberry', 'carrot', 'fish', 'duck', 'frog', 'ladybug', 'car', 'ball', 'flower', 'cookie'];
const tokens = () => {
    const name = `token_${pick(['dot', 'heart', 'star'])}`;
    // A single picture is tinted like the repeated ones only if it is a shape.
    return count => picture(name, count, {Category: 'basic shape', Size: count === 1 ? 'Medium' : 'Small'});
};
// A few are drawn larger.
const heap = count => [picture(pick(things), count, {Size: count <= 5 ? 'Large' : 'Small'})];
const numerals = shown => shown.map(number => large(`number_${number}`));
const extreme = (numbers, most) => (most ? Math.max : Math.min)(...numbers);
const without = (items, item) => items.filter(other => other !== item);

exports.count = (low, high, scattered = false) => () => {
    const count = between(low, high);
    const pictures = scattered ? [picture(pick(things), count, {Size: 'Medium'})] : heap(count);
    return chooseNumber('Text+Image and Text', {body: ask('how_many'), pictures, randomlyDisplayedImage: scattered}, count);
};

exports.countAndType = (low, high) => () => {
    const count = between(low, high);
    return type('Text+Image', {body: ask('how_many'), pictures: [picture(pick(things), count)]}, count);
};

exports.findSoMany = (low, high) => () => {
    const count = between(low, high), card = tokens();
    return choose('Text+Image and Image', {body: ask('find_so_many'), pictures: numerals([count])}, card(count),
                  nearMisses(count, 2, 1).map(card));
};

exports.sameNumber = (low, high) => () => {
    const count = between(low, high), card = tokens();
    return choose('Text+Image and Image', {body: ask('same_number'), pictures: heap(count)}, card(count),
                  nearMisses(count, 2, 1).map(card));
};

exports.oneOff = (step, low, high) => () => {
    const count = between(low, high);
    return choose('Text+Image and Text', {body: ask(step > 0 ? 'one_more' : 'one_fewer'), pictures: heap(count)},
                  count + step, [count, count - step]);
};

exports.compareCards = (high, most) => () => {
    const counts = some(range(1, high), 3), right = extreme(counts, most), card = tokens();
    return choose('Text and Image', {body: ask(most ? 'card_most' : 'card_fewest')}, card(right), without(counts, right).map(card));
};

exports.compareRows = (rows, high, most) => () => {
    const counts = some(range(1, high), rows), kinds = some(things, rows), right = kinds[counts.indexOf(extreme(counts, most))];
    const pictures = kinds.map((kind, i) => picture(kind, counts[i]));
    const question = rows === 2 ? (most ? 'kind_more' : 'kind_fewer') : most ? 'kind_most' : 'kind_fewest';
    return choose('Sort', {body: ask(question), pictures, ...kindsInRows}, large(right),
                  without(kinds, right).map(kind => large(kind)));
};

exports.compareNumbers = (low, high, most) => () => {
    const numbers = some(range(low, high), high > 20 ? 4 : 3), right = extreme(numbers, most);
    return choose('Text and Text', {body: ask(most ? 'largest' : 'smallest')}, right, without(numbers, right));
};

exports.largerThan = () => () => {
    const limit = between(25, 80);
    return choose('Text and Text', {body: ask('larger_than', limit)}, some(range(limit + 1, limit + 15), 2),
                  some(range(limit - 15, limit), 2));
};

exports.whichSign = () => () => {
    const [tens, ones] = [between(1, 9), between(1, 9)], a = 10 * tens + ones;
    const b = pick([a, 10 * ones + tens, 10 * ones + tens, 10 * tens + between(0, 9), between(10, 99)]);
    const sign = a < b ? '<' : a > b ? '>' : '=';
    return choose('Text+Image and Text', {body: ask('which_sign'), pictures: numerals([a, 'gap', b])}, sign,
                  without(['<', '=', '>'], sign));
};

// A row of four with a gap; a negative step counts down.
exports.gapInRow = (step, high, typed = false) => () => {
    const size = Math.abs(step), first = size * between(1, high / size - 3), gap = between(1, 3);
    const row = range(0, 3).map(i => first + size * (step > 0 ? i : 3 - i));
    const question = {directive: ask('missing'), body: row.map((number, i) => (i === gap ? '( )' : number)).join(', ')};
    return typed ? type('Text', question, row[gap]) : chooseNumber('Text and Text', question, row[gap]);
};

exports.inTheRowOf = step => () => {
    const numbers = range(step + 1, 10 * step);
    return choose('Text and Text', {body: ask('steps_of', step)}, some(numbers.filter(number => number % step === 0), 2),
                  some(numbers.filter(number => number % step !== 0), 2));
};

exports.frames = (low, high, typed = false) => () => {
    const count = between(low, high), question = {directive: ask('dots'), body: count};
    return typed ? type('Tenframe', question, count) : chooseNumber('TenFrame', question, count);
};

exports.twoFrames = (most = 19) => () => {
    const a = between(most > 10 ? 6 : 4, most > 10 ? 10 : 8), b = between(2, Math.min(9, most - a));
    return chooseNumber('TenFrame', {directive: ask('dots'), body: `${a},${b}`}, a + b);
};

exports.fillToTen = () => () => {
    const count = between(2, 9);
    return chooseNumber('TenFrame', {directive: ask('dots_to_ten'), body: count}, 10 - count);
};

const twoDigits = (low, high) => until(() => between(low, high), number => number % 10 !== 0 && number % 11 !== 0);
const swapped = number => 10 * (number % 10) + Math.floor(number / 10);

exports.blocks = (low, high, typed = false) => () => {
    const number = twoDigits(low, high), question = {directive: ask('blocks'), body: number};
    if (typed) return type('PlaceValue', question, number);
    return choose('PlaceValue', question, number, number > 100 ? nearMisses(number, 3) : [swapped(number), number + 10, number - 1]);
};

exports.tensAndOnes = () => () => {
    const number = twoDigits(12, 98);
    return type('Text', {body: ask('tens_and_ones', Math.floor(number / 10), number % 10)}, number);
};

exports.things = things;
