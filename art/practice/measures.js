// Problems on lengths, times, tables and graphs. Each export gives a function that draws one.
const {between, range, pick, some, nearMisses} = require('./draws');
const {picture, large, choose, chooseNumber, type, fill, inColumn, kindsInRows} = require('./formats');
const {ask, withUnit} = require('./sentences');

// --- Lengths

const crayon = (length, Color, more = {}) => large(`crayon_${length}`, {Category: 'basic shape', Color, ...more});
const ruler = length => picture('centimetre', length, {Size: 'Large'});
const chooseLength = (question, length) =>
    choose('Measure', question, withUnit(length, 'cm'), nearMisses(length, 2, 1).map(other => withUnit(other, 'cm')));

exports.compareCrayons = (count, longest) => () => {
    const lengths = some(range(3, 11), count), colors = some(['Red', 'Blue', 'Purple', 'Yellow'], count);
    const right = lengths.indexOf((longest ? Math.max : Math.min)(...lengths));
    const question = count === 2 ? (longest ? 'longer' : 'shorter') : longest ? 'longest' : 'shortest';
    const spots = colors.map(Color => large('shape_circle', {Category: 'basic shape', Color, Size: 'Medium'}));
    const pictures = lengths.map((length, i) => crayon(length, colors[i]));
    return choose('Text+Image and Image', {body: ask(question), pictures, ...inColumn}, spots[right],
                  spots.filter((_, i) => i !== right));
};

// With spare units the child has to find where the crayon ends.
exports.measure = (low, high, spare = 0) => () => {
    const length = between(low, high), pictures = [ruler(length + spare), crayon(length, pick(['Red', 'Blue', 'Green', 'Purple']))];
    return chooseLength({body: ask('how_long'), pictures, ...kindsInRows}, length);
};

exports.measureUpright = () => () => {
    const length = between(3, 6);
    return chooseLength({body: ask('how_long'), pictures: [ruler(7), crayon(length, pick(['Green', 'Pink']), {Rotation: '90'})]}, length);
};

exports.measureDifference = () => () => {
    const short = between(3, 7), long = short + between(1, 5);
    return chooseLength({body: ask('how_much_longer'), pictures: [ruler(12), crayon(long, 'Red'), crayon(short, 'Blue')], ...kindsInRows}, long - short);
};

// --- Times

function drawTimes(minute) {
    const hour = between(2, 11), time = (h, m = minute) => `${h}:${m ? m : '00'}`;
    return {hour, right: time(hour), wrong: [time(hour + 1), minute ? time(hour, 0) : time(hour - 1)]};
}

exports.readClock = minute => () => {
    const {right, wrong} = drawTimes(minute);
    return choose('Clock Analog To Digital', {directive: ask('what_time'), body: right}, right, wrong);
};

exports.findClock = minute => () => {
    const {right, wrong} = drawTimes(minute);
    return choose('Clock Digital To Analog', {directive: ask('which_clock'), body: right}, right, wrong);
};

exports.timeInWords = (minute, kind) => () => {
    const {hour, right, wrong} = drawTimes(minute);
    return choose(`Text To ${kind}`, {body: ask(minute ? 'half_hour' : 'full_hour', hour, hour + 1)}, right, wrong);
};

// --- Tables and graphs

// Three kinds in different numbers
function survey(most, display = '') {
    const kinds = some(pick([['apple', 'banana', 'pear'], ['cat', 'dog', 'rabbit']])), counts = some(range(2, most), 3);
    const names = kinds.map(kind => `[practice_thing]${kind}`);
    const pictures = kinds.map((kind, i) => picture(display === 'repeat-dot' ? 'dot' : kind, counts[i], {Nickname: names[i], display}));
    return {kinds, counts, names, pictures};
}

const questions = {
    one: ({names, counts}, i = between(0, 2)) => [ask('count_kind', names[i]), counts[i]],
    all: ({counts}) => [ask('count_all'), counts[0] + counts[1] + counts[2]],
    difference({names, counts}) {
        const most = counts.indexOf(Math.max(...counts)), fewest = counts.indexOf(Math.min(...counts));
        return [ask('more_than', names[most], names[fewest]), counts[most] - counts[fewest]];
    },
};

// `format` begins with "Keypad " where the number is typed.
exports.readChart = (format, about, most, display) => () => {
    const data = survey(most, display), [body, answer] = questions[about](data), question = {body, pictures: data.pictures, ...kindsInRows};
    return format.startsWith('Keypad ') ? type(format.slice('Keypad '.length), question, answer) : chooseNumber(format, question, answer);
};

exports.extremeBar = most => () => {
    const {kinds, counts, pictures} = survey(10), right = counts.indexOf((most ? Math.max : Math.min)(...counts));
    return choose('Graph and Image', {body: ask(most ? 'kind_most' : 'kind_fewest'), pictures}, large(kinds[right]),
                  kinds.filter((_, i) => i !== right).map(kind => large(kind)));
};

exports.matchChart = (format, most) => () => {
    const {kinds, names, counts: [a, b, c], pictures} = survey(most), isGraph = format.endsWith('Graph');
    const card = values => ({Text: isGraph ? 'graph' : 'table', HasImage: isGraph,
                             GraphList: values.map((value, i) => ({name: (isGraph ? kinds : names)[i], value}))});
    return choose(format, {body: ask(isGraph ? 'which_graph' : 'which_table'), pictures, randomlyDisplayedImage: format.startsWith('Image')},
                  card([a, b, c]), [card([b, a, c]), card([a, b, c - 1])]);
};

exports.fillFromTable = most => () => fill('Table', {directive: ask('fill_from_table'), pictures: survey(most, 'repeat').pictures});

exports.fillGraph = most => () => {
    const {names, counts, pictures} = survey(most);
    return fill('Graph', {directive: ask('fill_graph'), body: ask('three_kinds', ...names.flatMap((name, i) => [name, counts[i]])), pictures});
};
