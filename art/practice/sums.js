// Problems on calculating. Each export takes a way to draw sums and gives a function that draws a problem.
const {between, range, pick, some, written} = require('./draws');
const {picture, choose, chooseNumber, type} = require('./formats');
const {things} = require('./numbers');
const {ask} = require('./sentences');

const withSum = make => (draw, ...more) => () => make(draw(), ...more);
const asked = sum => `${written(sum)} = ?`;

// What is added is of the second kind, what is taken away is crossed out.
function picturesOf({a, sign, b}, [first, second]) {
    return sign === '+' ? [picture(first, a), picture(second, b)] : [picture(first, a - b), picture(`${first}_gone`, b)];
}

exports.withPictures = withSum((sum, typed) => {
    const kinds = sum.sign === '+' ? some(things, 2) : [pick(['apple', 'strawberry', 'cookie', 'balloon'])];
    const question = {body: asked(sum), pictures: picturesOf(sum, kinds)};
    return typed ? type('Text+Image', question, sum.result) : chooseNumber('Text+Image and Text', question, sum.result);
});

exports.bare = withSum((sum, typed) => {
    const question = {directive: ask('work_out'), body: `${written(sum)} = ( )`};
    return typed ? type('Text', question, sum.result) : chooseNumber('Text and Text', question, sum.result);
});

exports.withGap = withSum(({a, sign, b, result}, typed) => {
    const question = {directive: ask('missing'), body: `${a} ${sign} ( ) = ${result}`};
    return typed ? type('Text', question, b) : chooseNumber('Text and Text', question, b);
});

exports.withTwoGaps = withSum(({a, b, result}) =>
    chooseNumber('Text and Text', {directive: ask('missing_twice'), body: `${a} + ( ) = ${result}, ${result} - ( ) = ${a}`}, b));

exports.story = withSum((sum, shown) => {
    const kind = pick(sum.sign === '+' ? ['duck', 'apple', 'car'] : ['cookie', 'balloon', 'strawberry']);
    const body = ask(`${sum.sign === '+' ? 'add' : 'take'}_${kind}`, sum.a, sum.b);
    if (!shown) return type('Text', {body}, sum.result);
    return chooseNumber('Text+Image and Text', {body, pictures: picturesOf(sum, [kind, kind])}, sum.result);
});

exports.inFrames = withSum((sum, typed) =>
    typed ? type('Tenframe', {body: asked(sum)}, sum.result)
          : chooseNumber('TenFrame', {body: `${asked(sum)}##${sum.sign === '+' ? `${sum.a},${sum.b}` : written(sum)}`}, sum.result));

exports.bond = withSum(({a, sign, b, result}) =>
    chooseNumber('NumberBond', {directive: ask('missing'), body: sign === '+' ? `${a}+${b}=X` : `${a}=${b}+X`}, result));

exports.whichMake = sign => () => {
    const result = sign === '+' ? between(11, 16) : between(5, 9), numbers = some(range(sign === '+' ? 6 : 5, 9), 4);
    const make = (answer, n) => (sign === '+' ? `${n} + ${answer - n}` : `${answer + n} - ${n}`);
    return choose('Text and Text', {body: ask('which_make', result)}, [make(result, numbers[0]), make(result, numbers[1])],
                  [make(result + 1, numbers[2]), make(result - 1, numbers[3])]);
};

exports.byWayOfTen = withSum(sum =>
    choose('Text and Text', {directive: ask('make_ten'), body: written(sum)}, `10 + ${sum.result - 10}`,
           [`10 + ${sum.result - 9}`, `10 + ${sum.result - 11}`]));

exports.withBlocks = withSum((sum, typed) =>
    typed ? type('PlaceValue', {body: asked(sum)}, sum.result) : chooseNumber('PlaceValue', {body: asked(sum)}, sum.result));
exports.besideBlocks = withSum(sum => type('RightImage', {directive: ask('work_out'), body: written(sum)}, sum.result));
exports.inColumns = withSum(sum => type('VerticalOP', {directive: ask('work_out'), body: written(sum)}, sum.result));

// --- Times and shared

// As many entries as a row is long
exports.array = withSum(({a, b, result}, asSum) => {
    const thing = pick(things);
    return type('Text+Image', {body: asSum ? `${a} * ${b} = ?` : ask('rows_of', a, b), SubCategory: 'Multiplication Sentence',
                               pictures: range(1, b).map(() => picture(thing, a))}, result);
});

exports.asProduct = withSum(({a, b}) =>
    choose('Text and Text', {directive: ask('as_product'), body: Array(b).fill(a).join(' + ')}, `${a} * ${b}`,
           [`${a + 1} * ${b}`, `${a} * ${b - 1}`]));

exports.bags = withSum(({a, b, result}) => type('Text', {body: ask('bags_of', a, b)}, result));
exports.shareThese = withSum(({a, b, result}) =>
    chooseNumber('Text+Image and Text', {body: ask('share_these', b), pictures: [picture(pick(['cookie', 'apple', 'strawberry']), a)]}, result));
exports.shareStory = withSum(({a, b, result}) => type('Text', {body: ask(pick(['share_cookies', 'fill_vases']), a, b)}, result));
