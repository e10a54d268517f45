// Chance that is the same in every build.
let state = 1;

function seed(text) {
    state = [...text].reduce((sum, letter) => (sum * 31 + letter.codePointAt(0)) % 2147483646, 7) + 1;
}

// Both ends included
function between(low, high) {
    state = (state * 48271) % 2147483647;
    return low + Math.floor((state / 2147483647) * (high - low + 1));
}

const range = (low, high) => Array.from({length: high - low + 1}, (_, i) => low + i);
const pick = items => items[between(0, items.length - 1)];

// So many different ones, in any order
function some(items, count = items.length) {
    const rest = [...items];
    return range(1, count).map(() => rest.splice(between(0, rest.length - 1), 1)[0]);
}

function until(draw, suits) {
    for (let draws = 0; draws < 10000; ++draws) {
        const drawn = draw();
        if (suits(drawn)) return drawn;
    }
    throw new Error(`nothing suits ${suits}`);
}

// What a child might say instead: one or two off, or a ten.
function nearMisses(answer, count, least = 0) {
    const steps = answer > 20 ? [-10, -2, -1, 1, 2, 10] : [-2, -1, 1, 2, 3];
    return some(steps.map(step => answer + step).filter(number => number >= least), count);
}

// --- Sums, as {a, sign, b, result}. Each of these gives a function that draws one.

const sum = (a, sign, b) => ({a, sign, b, result: {'+': a + b, '-': a - b, '*': a * b, '/': a / b}[sign]});
const regroups = ({a, sign, b}) => (sign === '+' ? (a % 10) + (b % 10) > 9 : a % 10 < b % 10);
const plus = (least, most, smallest = 1) => () => {
    const total = between(least, most), a = between(smallest, total - smallest);
    return sum(a, '+', total - a);
};
const turnedRound = (draw, sign) => () => {
    const {b, result} = draw();
    return sum(result, sign, b);
};
const minus = (least, most, smallest = 1) => turnedRound(plus(least, most, smallest), '-');
const times = (mostA, mostB) => () => sum(between(2, mostA), '*', between(2, mostB));
const shared = (mostEach, mostShares) => turnedRound(times(mostEach, mostShares), '/');
const where = (draw, suits) => () => until(draw, suits);
const either = (...draws) => () => pick(draws)();
const written = ({a, sign, b}) => `${a} ${sign} ${b}`;

module.exports = {seed, between, range, pick, some, until, nearMisses,
                  sum, regroups, plus, minus, times, shared, where, either, written};
