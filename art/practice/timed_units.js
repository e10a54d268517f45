// The facts of timed practice, as [so many, of this kind]. They know only plus and minus.
const {between, sum, regroups, plus, minus, where, either, written} = require('./draws');

const fact = draw => () => `${written(draw())} = ?`;
const gap = draw => () => {
    const {a, sign, result} = draw();
    return `${a} ${sign} ? = ${result}`;
};
const inTens = draw => () => {
    const {a, sign, b} = draw();
    return sum(10 * a, sign, 10 * b);
};
const oneOrTwo = draw => where(draw, ({b}) => b < 3); // as on the board from 1 to 100
const quick = (sign, steps) => where(() => sum(between(21, 89), sign, steps()), drawn => !regroups(drawn) && drawn.result > 0 && drawn.result <= 100);
const ones = () => between(1, 6), tens = () => 10 * between(1, 4);

const addedAgain = (times, most) => () => `${Array(times).fill(between(2, most)).join(' + ')} = ?`;
const takenTwice = () => {
    const step = between(2, 6);
    return `${step * between(2, 5)} - ${step} - ${step} = ?`;
};

module.exports = {
    timed_set01: [[12, fact(plus(3, 10))], [12, fact(minus(3, 10))]],
    timed_set02: [[12, fact(plus(10, 20))], [12, fact(minus(10, 20))], [4, gap(plus(10, 10))]],
    timed_set03: [[12, fact(inTens(oneOrTwo(plus(3, 10))))], [12, fact(inTens(oneOrTwo(minus(3, 10))))]],
    timed_set04: [[14, fact(either(quick('+', ones), quick('+', tens)))], [14, fact(either(quick('-', ones), quick('-', tens)))]],
    timed_set05: [[9, addedAgain(2, 10)], [8, addedAgain(3, 10)], [4, addedAgain(4, 5)]],
    timed_set06: [[7, addedAgain(3, 10)], [3, addedAgain(4, 5)], [14, takenTwice]],
};
