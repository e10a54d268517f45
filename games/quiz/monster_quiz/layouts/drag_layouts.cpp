/*
 * Lays out the questions answered by dragging tiles into slots. Each function writes the question,
 * places fixed blocks and slots through a Tiles object, and then adds the row of tiles to choose
 * from. A slot is given the value it expects, so the layouts that work out correctAnswer
 * themselves do so before they add the slots. addSequence serves the patterns and number
 * sequences, addCalendar the days and months. The functions with digits, dots or pictures differ
 * mainly in what they draw around the slots.
 */
#include "foundation/first_weekday.h"
#include "foundation/game_log_generator.h"
#include "gamekit/figures/clock_face.h"
#include "gamekit/problems/formula.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"
#include "games/quiz/monster_quiz/layouts/tiles.h"

namespace MonsterQuiz
{

static constexpr float kLowerQuestionY = 1230, kRowY = 700;
static constexpr float kNumbersQuestionY = 1240, kNumbersY = 708;

// A block for each item, and a slot for each "?".
static void addSequence(Board& board, const Tiles& tiles)
{
    Words items = getItems(board.problem.question);
    for (size_t i = 0; i < items.size(); ++i) {
        Vec2 position{kMiddle + spread(int(i), int(items.size()), 303), kRowY};
        // The number of slots so far is the index of this one, so the second "?" expects the
        // second item of correctAnswer. This needs the slots to be added from left to right, with
        // none on the board before.
        if (items[i] == "?")
            tiles.addSlot(getItem(board.correctAnswer, board.slotList.size()), position);
        else
            tiles.addBlock(items[i], position);
    }
    tiles.addRow(shuffled(getItems(board.problem.optionProperty)));
}

static void createDragFigure(Board& board)
{
    bool showsLetters = board.problem.options == "alphabet";
    // The shuffle gives a code another look each time, so "a" isn't tied to one picture. The
    // letter D is added after it and therefore always belongs to "d".
    Words looks = shuffled(showsLetters ? Words{"A", "B", "C"} : figureBlackV);
    if (showsLetters) looks.push_back("D");
    board.addQuestion(getAppText("Finish the pattern."), kLowerQuestionY);
    addSequence(board, Tiles(board, Tiles::large, [=](const std::string& code) {
                    // "a" is 0, "b" is 1 and so on; past the last look the count starts again, so
                    // with four letters "e" looks like "a". A code must have at least one
                    // character.
                    const std::string& look = looks[size_t(code[0] - 'a') % looks.size()];
                    return showsLetters ? Tiles::showNumber(look) : createPicture("MQD_main_" + look);
                }));
}

static void createDragMultiple(Board& board)
{
    Words items = getItems(board.problem.question);
    // The second item is read only when there are exactly three: "3,?,9" shows the way, as does
    // any longer sequence.
    bool showsWay = items.size() != 3 || items[1] == "?"; // "?,21,?" doesn't
    board.addQuestion(getAppText(showsWay ? "Order the numbers." : "question_126"), kLowerQuestionY);
    addSequence(board, Tiles(board));
}

// The values are places in the two parallel lists, not names, and correctAnswer lists the places
// left blank: "2,5" makes slots of the third and sixth. getPlace is a plain function pointer, so
// the lambda passed for it can't capture anything.
static void addCalendar(Board& board, const Words& shortNames, const Words& names, Vec2 (*getPlace)(int))
{
    Tiles tiles(board, Tiles::small, [=](const std::string& value) {
        size_t index = size_t(toNumber(value));
        Node* lines = Node::create();
        place(lines, createText(getAppText(shortNames[index]), 80, colorCharcoal, {240, 250}), {0, 25});
        place(lines, createText(getAppText(names[index]), 36, colorDarkGrey, {225, 225}), {0, -55});
        return lines;
    });
    Words blanks = getItems(board.correctAnswer);
    for (int i = 0; i < int(names.size()); ++i) {
        std::string value = std::to_string(i);
        if (has(blanks, value))
            tiles.addSlot(value, getPlace(i));
        else
            tiles.addBlock(value, getPlace(i));
    }
    tiles.addRow(shuffled(blanks));
}

static void createDragDay(Board& board)
{
    board.addQuestion(getAppText("Order the days of the week."), kLowerQuestionY);
    Words shortNames = getItems("SUN,MON,TUE,WED,THU,FRI,SAT"),
          names = getItems("Sunday,Monday,Tuesday,Wednesday,Thursday,Friday,Saturday");
    // Both lists turn by the same number of days from Sunday, or the short and long names would no
    // longer match. With 1 the week runs from Monday to Sunday, and value 0 then means Monday.
    for (Words* days : {&shortNames, &names}) std::ranges::rotate(*days, days->begin() + getFirstWeekday());
    addCalendar(board, shortNames, names, [](int day) { return Vec2(kMiddle + spread(day, 7, 280), kRowY); });
}

static void createDragMonth(Board& board)
{
    board.addQuestion(getAppText("Order the months of the year."), kLowerQuestionY);
    // The sticks are added before the calendar, so that the blocks and slots are drawn over them.
    place(&board, createPicture("MQD_back_stick"), {325, 850}, anchor::left);
    place(&board, createPicture("MQD_back_stick"), {1830, 560}, anchor::right);
    // Two rows of six: month 5 ends the upper row at x 1720, and month 6 starts the lower one at
    // 420.
    addCalendar(
        board, getItems("Jan,Feb,Mar,Apr,May,Jun,Jul,Aug,Sep,Oct,Nov,Dec"),
        getItems("January,February,March,April,May,June,July,August,September,October,November,December"),
        [](int month) { return (month < 6 ? Vec2(320, 850) : Vec2(420, 566)) + Vec2(280 * float(month % 6), 0); });
}

static void createDragNumber(Board& board)
{
    board.addQuestion(getAppText("Match the numbers to each amount."), kNumbersQuestionY);
    board.add(createPicture("MQD_seperator"), {kMiddle, kNumbersY});
    Tiles tiles(board);
    for (float side : {-1.f, 1.f}) {
        // The comparison serves as the index: the left frame takes item 0, the right one item 1.
        std::string count = getItem(board.correctAnswer, side > 0);
        Node* frame = board.add(createPicture("MQD_tenframe"), {kMiddle + side * 680, kNumbersY});
        // Five to a row, the upper row first: the eighth, i = 7, lies at x 226 in the lower one.
        // The places are distinct up to ten.
        for (int i = 0; i < toNumber(count); ++i)
            place(frame, createPicture(side < 0 ? "MQD_circle_particle" : "MQD_star_particle"),
                  {48 + 89 * float(i % 5), i < 5 ? 138.f : 48.f});
        frame->setScale(1.25f);
        tiles.addSlot(count, {kMiddle + side * 225, kNumbersY});
    }
    // Both right counts join the wrong ones, and the shuffle keeps them from standing first.
    tiles.addRow(shuffled(getItems(board.correctAnswer + "," + board.problem.optionProperty)));
}

static void createDragFormula(Board& board)
{
    auto formula = HalvoGameCommon::splitFormula(board.problem.question);
    // The second number is the blank. For "7+3" the board shows 7, the sign, a slot that expects
    // 3, and then the problem's answer after the equals sign.
    board.correctAnswer = std::to_string(formula.right());
    board.addQuestion(getAppText("Use the numbers to make 10."), kNumbersQuestionY);
    Tiles tiles(board);
    tiles.addBlock(std::to_string(formula.left()), {kMiddle - 578, kNumbersY});
    board.add(createPicture(formula.sign() == '+' ? "MQD_plus_symbol" : "MQD_minus_symbol"),
              {kMiddle - 288, kNumbersY});
    tiles.addSlot(board.correctAnswer, {kMiddle, kNumbersY});
    board.add(createPicture("MQD_equal_symbol"), {kMiddle + 288, kNumbersY});
    tiles.addBlock(board.problem.answer, {kMiddle + 578, kNumbersY});
    tiles.addRow(shuffled(getItems(board.problem.optionProperty + "," + board.correctAnswer)));
}

static void createDragClock(Board& board)
{
    constexpr float kY = 793, kTurnSeconds = 2;
    // getItem splits at commas by default, so "3_30" has to become "3,30" before the hour and
    // minute are read.
    std::ranges::replace(board.correctAnswer, '_', ',');
    std::string hour = getItem(board.correctAnswer, 0), minute = getItem(board.correctAnswer, 1);
    board.addQuestion(getAppText("Fill in the correct time."));

    std::string pictures = artsFolder + "MQD_time_clock";
    auto* clock = HalvoGameCommon::ClockFace::create({.face = pictures + ".png",
                                                      .hourHand = pictures + "_hour_arrow.png",
                                                      .minuteHand = pictures + "_minute_arrow.png",
                                                      .cap = pictures + "_centercircle.png",
                                                      .ticks = true});
    board.add(clock, {kMiddle - 508, kY});
    // The hands start to turn half a second after the entrance.
    clock->runAction(act::sequence({act::delay(board.enterDelay + 0.5f), act::call([=] {
                                        clock->turnTo(toNumber(hour), toNumber(minute), kTurnSeconds);
                                    })}));

    Tiles tiles(board);
    tiles.addSlot(hour, {kMiddle + 280, kY});
    board.add(createText(":", 180, colorYellow), {kMiddle + 500, kY + 18});
    tiles.addSlot(minute, {kMiddle + 716, kY});
    // The row is made from optionProperty alone, which therefore has to hold the right hour and
    // minute too.
    tiles.addRow(getItems(board.problem.optionProperty, '_'), kTurnSeconds);
}

static void createDragMake(Board& board)
{
    const Problem& p = board.problem;
    bool isGiven = getOptionProperty(p.optionProperty).contains("predefine");
    // When the first number isn't given it must be dragged as well, so it joins the choices.
    Words values = shuffled(getItems(isGiven ? p.options : p.options + "," + p.question));
    board.addQuestion(fillIn(getAppText("Make"), {p.condition}), kLowerQuestionY);
    // The log shows what the player sees: "3_?_10" with the first number given, "?_?_10" without
    // it.
    board.startLog((isGiven ? p.question : "?") + "_?_" + p.condition);
    GameLogGenerator::getInstance()->setOptionNumber(int(values.size()));
    board.add(createPicture("slot-for-drag"), {kMiddle, kRowY});

    Tiles tiles(board, Tiles::large, [](const std::string& value) { return createDots(toNumber(value), "MQD_dot"); });
    if (isGiven) {
        tiles.addBlock(p.question, {kMiddle - 160, kRowY});
    } else {
        tiles.addSlot(p.question, {kMiddle - 160, kRowY});
        tiles.onFull = [&board] { // any pair with the sum will do
            // If 3 and 7 are expected for 10 and the player lays 4 and 6, the sum fits and "4,6"
            // becomes the correct answer. Another sum leaves the expected pair in place.
            int sum = toNumber(getItem(board.userAnswer, 0)) + toNumber(getItem(board.userAnswer, 1));
            if (sum == toNumber(board.problem.condition)) board.correctAnswer = board.userAnswer;
        };
    }
    tiles.addSlot(p.answer, {kMiddle + 160, kRowY});
    tiles.addRow(values);
}

static void createDragInequality(Board& board)
{
    int left = toNumber(board.problem.question), right = toNumber(board.problem.condition);
    // Worked out from the two numbers, so the sign always agrees with what is shown.
    board.correctAnswer = left > right ? ">" : left < right ? "<" : "=";
    board.addQuestion(getAppText("Fill in the blank."), kNumbersQuestionY);
    Tiles tiles(board);
    tiles.addBlock(board.problem.question, {kMiddle - 350, kNumbersY});
    tiles.addSlot(board.correctAnswer, {kMiddle, kNumbersY});
    tiles.addBlock(board.problem.condition, {kMiddle + 350, kNumbersY});
    tiles.addRow({">", "<", "="});
}

static void createDragOrder(Board& board)
{
    board.addQuestion(getAppText(board.problem.question == "descending" ? "question_127" : "question_126"),
                      kNumbersQuestionY);
    Tiles tiles(board);
    // correctAnswer holds the numbers in their final order, one slot for each, while the row below
    // offers them in the order given by condition.
    Words numbers = getItems(board.correctAnswer);
    for (size_t i = 0; i < numbers.size(); ++i)
        tiles.addSlot(numbers[i], {kMiddle + spread(int(i), int(numbers.size()), 316), kRowY});
    tiles.addRow(getItems(board.problem.condition));
}

static Node* createBaseTenBlocks(int number)
{
    constexpr float kGap = 30, kCubeStep = 1.58f;
    Node* blocks = Node::create();
    float x = 0, height = 0;
    // Lays a block at the current x, raised by its row. x moves on only when a column is complete,
    // so blocks of one column share it.
    auto lay = [&](const std::string& name, int row, bool endsColumn) {
        Sprite* block = createPicture(name);
        Size size = block->getContentSize();
        place(blocks, block, {x, kCubeStep * size.height * float(row)}, anchor::bottomLeft);
        height = std::max(height, size.height);
        if (endsColumn) x += size.width + kGap;
    };
    for (int i = 0; i < number / 100; ++i) lay("img_block_100", 0, true);
    // Widens the space between hundreds, tens and ones, even where one of them has no blocks.
    x += kGap;
    for (int i = 0; i < number / 10 % 10; ++i) lay("img_block_10", 0, true);
    x += kGap;
    // The ones stack in columns of five. With 7 the first column ends at i = 4 and the second,
    // with two cubes, at i = 6.
    for (int i = 0; i < number % 10; ++i) lay("img_block_1", i % 5, i == 4 || i == number % 10 - 1);
    blocks->setContentSize({x, height});
    // Shrinks a wide number to 90 percent of the width but never enlarges a narrow one. x is at
    // least 60 from the two gaps above, so 0 doesn't divide by zero.
    blocks->setScale(std::min(1.f, 0.9f * kWidth / x));
    return blocks;
}

static void createDragBlock(Board& board)
{
    int number = board.getAnswerNumber();
    board.addQuestion(getAppText("question_101"), 1300);
    board.add(createBaseTenBlocks(number), {kMiddle, 865});
    // Zeros keep their slot: 305 gives 3, 0, 5, and 7 gives 0, 7. The hundreds are added only from
    // 100 on.
    Words digits = {std::to_string(number / 10 % 10), std::to_string(number % 10)};
    if (number >= 100) digits.insert(digits.begin(), std::to_string(number / 100));
    // The slots are compared digit by digit, so the number is replaced by its digits, "3,0,5" for
    // 305.
    board.correctAnswer = join(digits);

    Tiles tiles(board, Tiles::digits);
    for (size_t i = 0; i < digits.size(); ++i)
        tiles.addSlot(digits[i], {kMiddle + spread(int(i), int(digits.size()), 208), 429});
    board.createEnter(445);
    tiles.addDigitRow(true);
}

static void createDragCount(Board& board)
{
    constexpr float kClipStep = 212, kSentenceY = 516, kRoomForSlot = 216;
    int clips = board.getAnswerNumber();
    board.addQuestion(getAppText("Fill in the blank."), 1300);
    for (int i = 0; i < clips; ++i) board.add(createPicture("img_clip"), {kMiddle + spread(i, clips, kClipStep), 895});
    board.add(createStretched("img_line", {kClipStep * float(clips) - 6, 40}), {kMiddle, 772});

    // The "|" marks where the number falls in the translated sentence, which is then cut there to
    // make room for the slot.
    std::string sentence = fillIn(getAppText("question_209"), {"|"});
    Node* before = createText(getItem(sentence, 0, '|'), 100, colorCream);
    Node* after = createText(getItem(sentence, 1, '|'), 100, colorCream);
    float left = before->getBoundingBox().size.width, right = after->getBoundingBox().size.width;
    // Fits the two parts into 1500 and shifts the slot so that the whole is centred. Widths of 900
    // and 1100 give a scale of 0.75 and a slot 75 left of the middle; both ends are then 858 away
    // from it.
    float scale = std::min(1.f, 1500 / (left + right)), slotX = kMiddle + (left - right) * scale / 2;
    // Multiplies the scale the text already has, since the widths were measured with it.
    for (Node* part : {before, after}) part->setScale(part->getScaleX() * scale);
    place(&board, before, {slotX - kRoomForSlot / 2, kSentenceY}, anchor::right);
    place(&board, after, {slotX + kRoomForSlot / 2, kSentenceY}, anchor::left);

    Tiles tiles(board, Tiles::digits);
    // Filling the slot checks the answer at once, whereas createDragBlock puts an enter button on
    // the board.
    tiles.onFull = [&board] { board.checkAnswer(); };
    tiles.addSlot(board.correctAnswer, {slotX, kSentenceY});
    tiles.addDigitRow(false);
}

const Layouts& getDragLayouts()
{
    // A new layout needs its function and an entry here; the key is what selects it.
    static const Layouts layouts = {
        {"day", {"bg01", createDragDay}},           {"make", {"bg01", createDragMake}},
        {"month", {"bg01", createDragMonth}},       {"clock", {"bg03", createDragClock}},
        {"order", {"bg01", createDragOrder}},       {"block", {"bg07", createDragBlock}},
        {"count", {"bg07", createDragCount}},       {"figure", {"bg01", createDragFigure}},
        {"number", {"bg04", createDragNumber}},     {"formula", {"bg01", createDragFormula}},
        {"multiple", {"bg01", createDragMultiple}}, {"inequality", {"bg01", createDragInequality}}};
    return layouts;
}

} // namespace MonsterQuiz
