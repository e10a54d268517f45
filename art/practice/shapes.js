// Problems on shapes, places, patterns and fractions. Each export gives a function that draws one.
const {between, range, pick, some, until} = require('./draws');
const {picture, large, choose, chooseNumber, inColumn} = require('./formats');
const {things} = require('./numbers');
const {ask, option} = require('./sentences');

const colors = ['Red', 'Blue', 'Green', 'Yellow', 'Purple', 'Pink'];
const flats = ['circle', 'square', 'triangle'];
const others = (items, item, count) => some(items.filter(other => other !== item), count);
const flat = (name, more = {}) => large(`shape_${name}`, {Category: 'basic shape', Color: pick(colors), ...more});

exports.findFlat = (turned = false) => () => {
    const name = pick(flats), look = () => (turned ? {Rotation: pick(['20', '90', '180']), Size: 'Medium'} : {});
    return choose('Text and Image', {body: ask(`find_${name}`)}, flat(name, look()), others(flats, name).map(other => flat(other, look())));
};

exports.sameFlat = () => () => {
    const name = pick(flats);
    return choose('Text+Image and Image', {body: ask('same_shape'), pictures: [flat(name)]}, flat(name, {Size: 'Medium'}),
                  others(flats, name).map(other => flat(other, {Size: 'Medium'})));
};

exports.allTriangles = () => () =>
    choose('Text and Image', {body: ask('all_triangles')}, [flat('triangle'), flat('spike')],
           some(['circle', 'square', 'rectangle'], 2).map(name => flat(name)));

let turns = 0;
exports.nextToStar = place => () => {
    const [right, ...wrong] = some(things, 3), last = ++turns % 2;
    const line = {above: [right, 'star', wrong[0]], below: [wrong[0], 'star', right],
                  beside: last ? [...wrong, right, 'star'] : ['star', right, ...wrong]}[place];
    const pictures = line.map(name => picture(name, 1, {Size: 'Medium'}));
    return choose('Text+Image and Image', {body: ask(place), pictures, ...(place === 'beside' ? {} : inColumn)}, large(right),
                  wrong.map(name => large(name)));
};

// "AAB" is two of a kind and one of another, again and again.
exports.pattern = (beat, ofShapes) => () => {
    const tints = some(colors, 3), length = between(Math.max(6, 2 * beat.length), 8);
    const kinds = ofShapes ? some(flats).map((name, i) => flat(name, {Color: tints[i]})) : some(things, 3).map(name => large(name));
    const at = i => kinds['ABC'.indexOf(beat[i % beat.length])];
    const pictures = [...range(0, length - 1).map(i => ({...at(i), Size: 'Small'})), picture('question')];
    return choose('Text+Image and Image', {body: ask('comes_next'), pictures}, at(length), others(kinds, at(length)));
};

// --- Solids

const rolling = ['sphere', 'cone', 'cylinder'], edged = ['cube', 'cuboid', 'pyramid'], solids = [...rolling, ...edged];
const solid = (name, more = {}) => large(`solid_${name}`, {Category: '3D shape', Color: pick(colors), ...more});
const captioned = name => ({Text: option(name), HasImage: true, Image: solid(name, {Size: 'Medium'})});
// A cube is a cuboid too, so the two never meet.
const unlike = (name, count) => others(solids.filter(other => !(name.startsWith('cub') && other.startsWith('cub'))), name, count);

exports.findSolid = () => () => {
    const name = pick(solids);
    return choose('Text and Image', {body: ask('find_solid', name)}, solid(name), unlike(name, 3).map(other => solid(other)));
};

exports.nameSolid = () => () => {
    const name = pick(solids);
    return choose('Text+Image and Text', {body: ask('shape_name'), pictures: [solid(name, {Size: 'Custom', Width: '400'})]},
                  option(name), unlike(name, 3).map(option));
};

exports.solidLike = () => () => {
    const [thing, name] = pick(Object.entries({dice: 'cube', drum: 'cylinder', can: 'cylinder', globe: 'sphere', orange: 'sphere', book: 'cuboid'}));
    return choose('Text+Image and Text+Image', {body: ask('shape_like'), pictures: [large(thing)]}, captioned(name),
                  unlike(name, 2).map(captioned));
};

exports.canRoll = () => () =>
    choose('Text and Text+Image', {body: ask('can_roll')}, some(rolling, 2).map(captioned), some(edged, 2).map(captioned));
exports.onlyFlatFaces = () => () =>
    choose('Text and Text+Image', {body: ask('only_flat')}, captioned(pick(edged)), some(rolling, 2).map(captioned));

// --- Fractions

const fractions = ['1_2', '1_3', '1_4', '2_3', '3_4'];
const part = (fraction, form = pick(['circle', 'bar'])) => large(`part_${form}_${fraction}`, {Category: 'shape partition'});

// Where two thirds are colored, one third is white: the two never meet.
exports.findPart = () => () => {
    const [right, ...wrong] = until(() => some(fractions, 3), ([first, ...rest]) => rest.every(other => other.slice(-1) !== first.slice(-1)));
    return choose('Text and Image', {body: ask('find_part', right)}, part(right), wrong.map(other => part(other)));
};

exports.namePart = inFigures => () => {
    const [right, ...wrong] = some(fractions, 3), name = inFigures ? fraction => fraction.replace('_', '/') : option;
    return choose('Text+Image and Text', {body: ask('part_colored'), pictures: [part(right)]}, name(right), wrong.map(name));
};

exports.equalParts = () => () =>
    choose('Text and Image', {body: ask('equal_parts')}, some(fractions, 2).map(fraction => part(fraction)),
           [part('uneven', 'circle'), part('uneven', 'bar')]);

exports.partOfHeap = () => () => {
    const shares = between(2, 4), each = between(2, 4);
    return chooseNumber('Text+Image and Text', {body: ask('part_of_these', `1_${shares}`), pictures: [picture(pick(things), shares * each)]}, each);
};
