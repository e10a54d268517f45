// What each unit of regular practice is made of, as [so many, of this kind], from easy to hard. A game plays 15 of them
// at random.
const {between, sum, regroups, plus, minus, times, shared, where, either} = require('./draws');
const m = require('./measures');
const n = require('./numbers');
const g = require('./shapes');
const s = require('./sums');

const typed = true, most = true, fewest = false, shown = true;
const overTen = where(plus(11, 18), ({a, b}) => a < 10 && b < 10 && a >= b);
const underTen = where(minus(11, 18), ({b, result}) => b < 10 && result < 10);
const teen = () => sum(10, '+', between(1, 9));
const plain = draw => where(draw, drawn => !regroups(drawn));
const regrouped = draw => where(draw, regroups);
const fewMore = () => sum(between(21, 59), '+', between(2, 9));
const tensMore = () => sum(between(11, 49), '+', 10 * between(1, 4));

module.exports = {
    // Course A
    Kinder_CC_count_numbers: [[5, n.count(1, 3)], [6, n.count(3, 5)], [5, n.sameNumber(2, 5)], [5, n.findSoMany(2, 5)], [4, n.count(4, 5, true)]],
    Kinder_CC_count_one_more_less: [[7, n.oneOff(1, 1, 3)], [6, n.oneOff(-1, 2, 4)], [7, n.oneOff(1, 2, 4)], [6, n.oneOff(-1, 3, 5)]],
    practice_more_or_fewer: [[7, n.compareRows(2, 5, most)], [6, n.compareRows(2, 5, fewest)], [7, n.compareCards(5, most)], [5, n.compareCards(5, fewest)]],
    First_G_identify_2D_basic: [[7, g.sameFlat()], [10, g.findFlat()], [6, g.findFlat(true)], [2, g.allTriangles()]],
    Kinder_G_identidy_position: [[5, g.nextToStar('above')], [5, g.nextToStar('below')], [8, g.nextToStar('beside')], [4, g.nextToStar('below')], [3, g.nextToStar('above')]],

    // Course B
    practice_count_to_10: [[6, n.count(4, 7)], [6, n.count(7, 10)], [5, n.findSoMany(5, 10)], [5, n.countAndType(5, 10)], [4, n.count(6, 9, true)]],
    practice_compare_to_10: [[5, n.compareRows(2, 10, most)], [5, n.compareRows(3, 10, fewest)], [5, n.compareCards(10, most)], [5, n.compareNumbers(1, 10, most)], [5, n.compareNumbers(1, 10, fewest)]],
    practice_ten_frames: [[5, n.frames(2, 6)], [4, n.frames(7, 10)], [7, n.frames(3, 10, typed)], [3, n.fillToTen()], [3, n.twoFrames(10)], [3, n.fillToTen()]],
    practice_longer_shorter: [[5, m.compareCrayons(2, most)], [5, m.compareCrayons(2, fewest)], [5, m.compareCrayons(3, most)], [5, m.compareCrayons(3, fewest)], [5, m.compareCrayons(4, most)]],
    practice_patterns: [[5, g.pattern('AB')], [4, g.pattern('AB', true)], [5, g.pattern('AAB')], [4, g.pattern('ABB', true)], [4, g.pattern('ABC')], [3, g.pattern('AABB', true)]],

    // Course C
    practice_count_to_20: [[7, n.count(10, 14)], [7, n.count(15, 20)], [5, n.frames(11, 20)], [6, n.countAndType(11, 20)]],
    practice_order_to_20: [[8, n.gapInRow(1, 15)], [5, n.gapInRow(1, 20, typed)], [5, n.gapInRow(-1, 20)], [4, n.compareNumbers(8, 20, most)], [4, n.compareNumbers(8, 20, fewest)]],
    Kinder_PV_compose_numbers_teen: [[6, n.frames(11, 19)], [5, n.blocks(12, 19, typed)], [5, s.inFrames(teen)], [5, s.bond(teen)], [4, s.withGap(teen)]],
    First_MD_T_H_hour: [[9, m.readClock(0)], [7, m.findClock(0)], [4, m.timeInWords(0, 'Digital')], [5, m.timeInWords(0, 'Analog')]],
    practice_sort_and_count: [[6, m.readChart('Sort', 'one', 6)], [5, n.compareRows(3, 8, most)], [5, m.readChart('Keypad Sort', 'one', 6)], [5, m.readChart('Table', 'one', 8)], [4, m.fillFromTable(5)]],

    // Course D
    Kinder_OAT_add_sub_10_obj: [[7, s.withPictures(plus(3, 6))], [7, s.withPictures(minus(3, 6))], [6, s.withPictures(plus(7, 10), typed)], [5, s.withPictures(minus(7, 10), typed)]],
    Kinder_OAT_add_sub_10_wo_obj: [[5, s.bare(plus(3, 6))], [5, s.bare(minus(3, 6))], [5, s.bare(plus(7, 10), typed)], [5, s.bare(minus(7, 10), typed)], [5, s.bond(either(plus(5, 10), minus(5, 10)))]],
    Kinder_OAT_wordproblem_add: [[7, s.story(plus(4, 6, 2), shown)], [8, s.story(plus(7, 10, 2), shown)], [10, s.story(plus(5, 10, 2))]],
    Kinder_OAT_wordproblem_sub: [[7, s.story(minus(4, 6, 2), shown)], [8, s.story(minus(7, 10, 2), shown)], [10, s.story(minus(5, 10, 2))]],

    // Course E
    Kinder_OAT_various_op_add_20: [[4, s.inFrames(overTen)], [4, s.inFrames(plus(11, 20, 2), typed)], [4, s.bond(overTen)], [3, s.withPictures(plus(11, 20, 3))],
        [4, s.bare(plus(11, 20, 2), typed)], [3, s.withGap(plus(11, 20, 2))], [3, s.story(plus(11, 20, 3))], [3, s.whichMake('+')], [2, n.twoFrames()]],
    Kinder_OAT_various_op_sub_20: [[4, s.inFrames(underTen)], [4, s.inFrames(minus(11, 20, 2), typed)], [4, s.bond(underTen)], [3, s.withPictures(minus(11, 20, 3))],
        [4, s.bare(minus(11, 20, 2), typed)], [3, s.withGap(minus(11, 20, 2))], [3, s.story(minus(11, 20, 3))], [3, s.whichMake('-')], [2, s.withTwoGaps(overTen)]],
    First_AS_OAT_Addition20_1: [[4, n.fillToTen()], [4, s.withGap(plus(10, 10), typed)], [6, s.inFrames(overTen, typed)], [6, s.byWayOfTen(overTen)],
        [3, s.bond(minus(10, 10))], [3, s.bare(teen)], [4, s.bare(overTen, typed)]],
    practice_half_hours: [[7, m.readClock(30)], [2, m.readClock(0)], [6, m.findClock(30)], [4, m.timeInWords(30, 'Digital')], [5, m.timeInWords(30, 'Analog')], [2, m.timeInWords(0, 'Analog')]],

    // Course F
    practice_count_in_steps: [[4, n.gapInRow(2, 30)], [4, n.gapInRow(5, 60)], [3, n.gapInRow(10, 100)], [3, n.gapInRow(2, 40, typed)], [3, n.gapInRow(5, 100, typed)],
        [3, n.gapInRow(-10, 100, typed)], [2, n.inTheRowOf(2)], [2, n.inTheRowOf(5)], [2, n.inTheRowOf(10)]],
    practice_tens_and_ones: [[8, n.blocks(12, 89)], [6, n.blocks(12, 99, typed)], [5, n.tensAndOnes()], [2, n.blocks(101, 159)],
        [5, s.withBlocks(() => sum(10 * between(2, 8), '+', between(1, 9)), typed)]],
    practice_compare_to_100: [[12, n.whichSign()], [5, n.compareNumbers(20, 99, most)], [5, n.compareNumbers(20, 99, fewest)], [5, n.largerThan()]],
    practice_centimetres: [[6, m.measure(3, 12)], [9, m.measure(2, 10, 2)], [3, m.measureUpright()], [6, m.measureDifference()]],

    // Course G
    practice_tens_plus_ones: [[6, s.besideBlocks(plain(fewMore))], [4, s.withBlocks(plain(fewMore))], [4, s.withBlocks(tensMore, typed)], [4, s.besideBlocks(regrouped(fewMore))],
        [5, s.bare(either(fewMore, tensMore), typed)], [3, s.withGap(fewMore)]],
    practice_add_to_100: [[5, s.besideBlocks(plain(plus(30, 79, 11)))], [5, s.bare(plain(plus(40, 99, 11)), typed)], [7, s.bare(regrouped(plus(40, 100, 11)), typed)],
        [3, s.withBlocks(plus(30, 69, 11))], [4, s.bare(plus(40, 100, 11))], [4, s.story(plus(30, 90, 11))]],
    practice_subtract_to_100: [[5, s.besideBlocks(plain(minus(30, 69, 11)))], [5, s.bare(plain(minus(40, 99, 11)), typed)], [7, s.bare(regrouped(minus(40, 99, 11)), typed)],
        [3, s.withBlocks(plain(minus(30, 69, 11)))], [4, s.bare(minus(40, 99, 11))], [4, s.story(minus(30, 90, 11))]],
    practice_charts: [[2, m.readChart('Sort', 'difference', 9)], [2, m.readChart('Table', 'all', 9)], [2, m.readChart('Table', 'one', 12, 'repeat-dot')],
        [2, m.matchChart('Table and Table', 8)], [2, m.matchChart('Image and Graph', 5)], [2, m.matchChart('Image and Table', 6)], [2, m.matchChart('Table and Graph', 10)],
        [2, m.readChart('Graph and Text', 'one', 10)], [2, m.readChart('Graph and Text', 'difference', 10)], [1, m.extremeBar(most)], [1, m.extremeBar(fewest)],
        [2, m.readChart('Keypad Sort', 'all', 6)], [2, m.readChart('Keypad Table', 'difference', 15, 'repeat')], [2, m.fillFromTable(8)], [2, m.fillGraph(12)]],

    // Course H
    practice_equal_groups: [[6, s.array(times(5, 5))], [6, s.array(times(5, 5), true)], [5, s.asProduct(times(9, 5))], [4, s.bags(times(6, 6))], [5, s.bare(times(9, 5))]],
    practice_sharing_out: [[8, s.shareThese(shared(5, 4))], [8, s.shareStory(shared(6, 5))], [5, s.bare(shared(9, 5), typed)], [5, s.withGap(times(5, 9))]],
    practice_fractions: [[7, g.findPart()], [6, g.namePart(false)], [5, g.namePart(true)], [3, g.equalParts()], [5, g.partOfHeap()]],
    practice_solids: [[7, g.findSolid()], [6, g.nameSolid()], [6, g.solidLike()], [3, g.canRoll()], [3, g.onlyFlatFaces()]],
};
