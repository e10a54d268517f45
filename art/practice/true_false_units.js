// The statements of true or false, as [so many, of this kind]. Half of each kind are true.
const {between, pick, range, nearMisses, sum, plus, minus, times, shared, either, written} = require('./draws');
const {ask} = require('./sentences');

// The screen's lines, by their size and place
const line = {middle: 1, upper: 2, lower: 3, overPicture: 4, small: 5};

function statement(place, body, right, wrong, more = {}) {
    const isTrue = between(0, 1) === 1, member = `Question_Body${place}`;
    return {[member]: body, [`${member}_Replace`]: `${isTrue ? right : wrong}`, [`${member}_Correct`]: `${right}`,
            Correct_Answer: isTrue ? '1' : '0', ...more};
}
const about = (place, body, number, more) => statement(place, body, number, nearMisses(number, 1, 1)[0], more);
const printed = text => text.replace('-', '−').replace('*', '×').replace('/', '÷');

const chicks = (low, high) => () => {
    const count = between(low, high);
    return about(line.upper, ask('so_many_chicks'), count, {ImageLists: [{Filename: `practice_chicks_${count}.png`}]});
};

const row = (step, high) => () => {
    const first = step * between(1, high / step - 3), next = first + 3 * step;
    return statement(line.small, ask('next_number'), next, next + pick([1, 2]),
                     {[`Question_Body${line.upper}`]: `${range(0, 2).map(i => first + i * step).join(',  ')},  …`});
};

const equation = draw => () => {
    const drawn = draw();
    return about(line.middle, `${printed(written(drawn))} = [Value]`, drawn.result);
};

const box = draw => () => {
    const {a, sign, b, result} = draw();
    return statement(line.lower, '[Value]', `☐ = ${b}`, `☐ = ${nearMisses(b, 1)[0]}`,
                     {[`Question_Body${line.upper}`]: printed(`${a} ${sign} ☐ = ${result}`)});
};

const comparison = (low, high) => () => {
    const a = between(low, high - 1), b = between(a + 1, Math.min(high, a + 12));
    return between(0, 1) ? statement(line.middle, `${a} [Value] ${b}`, '<', '>') : statement(line.middle, `${b} [Value] ${a}`, '>', '<');
};

const clock = () => {
    const hour = between(1, 11), minute = pick(['00', '30']);
    return statement(line.overPicture, ask('it_is_time'), `${hour}:${minute}`, `${hour + 1}:${minute}`, {Clock_Hour: `${hour}`, Clock_Minute: minute});
};

const blocks = draw => () => {
    const {a, b, result} = draw();
    return about(line.overPicture, `${a} + ${b} = [Value]`, result, {Block1: `${a}`, Block2: `${b}`});
};

const digits = () => {
    const tens = between(2, 9), ones = (tens + between(0, 7)) % 9 + 1;
    return statement(line.small, ask('that_makes'), 10 * tens + ones, 10 * ones + tens,
                     {[`Question_Body${line.overPicture}`]: ask('has_tens_and_ones', tens, ones)});
};

module.exports = {
    TrueFalseSetF1: [[11, chicks(1, 5)], [4, row(1, 5)]],
    TrueFalseSetF2: [[12, chicks(4, 10)], [6, row(1, 10)]],
    TrueFalseSetF3: [[10, chicks(10, 20)], [8, row(1, 20)]],
    TrueFalseSetF4: [[8, equation(plus(3, 10))], [8, equation(minus(3, 10))], [4, box(plus(4, 10))]],
    TrueFalseSetF5: [[8, equation(plus(11, 20, 2))], [8, equation(minus(11, 20, 2))], [6, box(either(plus(11, 20), minus(11, 20)))], [4, clock]],
    TrueFalseSetF6: [[8, comparison(20, 100)], [6, blocks(() => sum(10 * between(2, 8), '+', between(1, 9)))], [6, digits], [2, row(2, 40)], [2, row(5, 100)], [2, row(10, 100)]],
    TrueFalseSetF7: [[6, blocks(plus(30, 79, 11))], [6, equation(plus(40, 100, 11))], [6, equation(minus(40, 99, 11))], [6, comparison(100, 999)]],
    TrueFalseSetF8: [[14, equation(times(9, 9))], [6, equation(shared(9, 5))], [6, box(times(9, 5))]],
};
