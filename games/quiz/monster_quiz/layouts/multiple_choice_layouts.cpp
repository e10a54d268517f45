/*
 * Builds the boards on which one of several options is chosen: counting, calculating, shapes,
 * charts and measures. A builder places the question and its figure, then usually hands addOptions
 * a function that turns an option's value into the node shown on its button. The values come from
 * optionProperty and are what the board gets as the option's answer, whatever the button shows.
 * createTableGraph is the exception and adds its two options itself.
 */
#include "audio/sentences/localized_sentence_database.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/figures/grid_figure.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"

namespace MonsterQuiz
{

using HalvoGameCommon::GridFigure;
using Show = std::function<Node*(const std::string& value)>;

// How a row of options is laid out and drawn. The defaults suit most boards, so a builder names
// just what differs.
struct OptionRow {
    // The distance between neighbouring options, their height on the board, and the wait passed on
    // to slideIn.
    float step, y = 200, wait = 0;
    const char *normal = "MQMC_option_button_normal_2", *checked = "MQMC_option_button_touch_2";
};
// Only the step is given; the other fields keep their defaults.
static constexpr OptionRow kWide{571}, kNarrow{481};
static constexpr Vec2 kPicture{kMiddle, 800}, kFrames{kMiddle, 790};

static Node* showNumber(const std::string& value)
{
    return createText(value, 180, colorLightGrey);
}

// Places both around the origin of a new node, which lets a pair be shown wherever a single label
// could be.
static Node* stack(Node* upper, float upperY, Node* lower, float lowerY)
{
    Node* both = Node::create();
    place(both, upper, {0, upperY});
    place(both, lower, {0, lowerY});
    return both;
}

static Node* showDotted(const std::string& value)
{
    if (toNumber(value) > 10) return showNumber(value); // more dots than that don't fit
    return stack(createText(value, 160, colorLightGrey), 55, createDots(toNumber(value)), -72);
}

// Calls show once for each value, in the order of optionProperty, and createChart relies on that.
// It doesn't keep show after returning, so callers may capture their locals by reference.
static void addOptions(Board& board, const OptionRow& row, const Show& show)
{
    Words values = getItems(board.problem.optionProperty);
    for (size_t i = 0; i < values.size(); ++i) {
        auto* button = board.addOption(values[i], createPicture(row.normal), createPicture(row.checked),
                                       {kMiddle + spread(int(i), int(values.size()), row.step), row.y});
        button->show(show(values[i]));
        board.slideIn(button, row.wait);
    }
}

// --- Counting

static void createCounting(Board& board)
{
    board.addQuestion(getAppText("Count the objects."));
    board.add(createTenframes(board.getAnswerNumber(), 35), kFrames);
    addOptions(board, kWide, showNumber);
}

static void createHowMany(Board& board)
{
    // Here the question names the way of showing, not a text to read. A mode other than these
    // three leaves the board without a figure.
    const std::string& mode = board.problem.question;
    int count = board.getAnswerNumber();
    board.addQuestion(getAppText("How many?"), 1300, 80);
    if (mode == "tenframe") board.add(createTenframe(count), kPicture);
    if (mode == "object") board.add(createObjects(drawObject(), count, {.step = {200, 200}}), kPicture);
    if (mode == "object_random") board.addChild(createScattered(drawObject(), count, {370, 500, 1260, 580}));
    addOptions(board, kWide, board.problem.options == "dot" ? showDotted : showNumber);
}

// --- Calculating

static void createCalculation(Board& board)
{
    static const std::map<std::string, std::string> signs = {
        {"+", "plus"}, {"-", "minus"}, {"=", "equal"}, {"?", "question"}};
    board.addQuestion(board.problem.subType == "make10" ? fillIn(getAppText("Make"), {"10"})
                                                        : getAppText("Choose the correct answer."));
    Words tokens = getItems(board.problem.question);
    // A plain sum gets its ending here: "3,+,4" becomes 3 + 4 = ?. A question that has its own
    // "?", such as "3,+,?,=,10", is left as it is.
    if (!has(tokens, "?")) tokens.insert(tokens.end(), {"=", "?"});
    std::vector<Node*> row;
    for (const auto& token : tokens) {
        bool isSign = signs.contains(token);
        // Signs, "?" among them, are complete pictures. A number gets an empty button picture and
        // its digits and dots on top.
        Node* node = row.emplace_back(createPicture(isSign ? "MQMC_" + signs.at(token) : "MQMC_option_button_touch_2"));
        if (isSign) continue;
        place(node, showDotted(token), getMiddle(node));
        // Scaled before createRow gets the nodes, so the row is built from their final scale.
        node->setScale(1.2f);
    }
    board.add(createRow(row, 30, 0.92f * kWidth), kFrames);
    addOptions(board, kWide, showDotted);
}

static void createCalculationObject(Board& board)
{
    // For "5,-,2" the tokens are 5, -, 2, = and ?, so index 1 is the sign and indexes 0 and 2 are
    // the numbers, coloured apart below.
    Words tokens = getItems(board.problem.question + ",=,?");
    std::vector<Node*> row;
    for (size_t i = 0; i < tokens.size(); ++i)
        row.push_back(createText(getSignText(tokens[i]), 160, i == 0 ? colorYellow : i == 2 ? colorRed : Color::white));
    board.add(createRow(row, 100), {kMiddle, 1320});
    board.add(createCounters(tokens, 10, board.enterDelay + 0.5f), {kMiddle, 794});
    // In a subtraction the options slide in with a wait of 1, in an addition with none.
    addOptions(board, {.step = kWide.step, .wait = tokens[1] == "-" ? 1.f : 0.f}, showNumber);
}

// "3 ducks". The words may begin with what such things are counted in.
static std::string getThings(const std::string& object, int count)
{
    // Zero takes the singular as well, as it is below 2.
    std::string words = getAppText("[monster_quiz]" + (count < 2 ? object : getPluralForm(object)));
    return LocalizedSentenceDatabase::convertJapaneseUnit(count, words);
}

// Tells a sum as a story in two lines, the event and then a question picked to suit the sign. The
// wording of the event depends on the sign and on whether the object is in animalV.
static std::string tellStory(const std::string& object, int first, bool adds, int second)
{
    bool isAnimal = has(animalV, object);
    std::string event =
        adds ? (isAnimal ? "There are %@ %@, and %@ more join them." : "There are %@ %@, and %@ more are added.")
             : (isAnimal ? "There are %@ %@, and %@ walk away." : "There are %@ %@, and you buy %@.");
    // In the order of the placeholders: the first number, its things, and the second number, which
    // has no noun after it.
    Words values = {std::to_string(first), getThings(object, first), std::to_string(second)};
    std::string things = getThings(object, second);
    // Since no noun follows the second number, the counting word is cut from in front of "の " and
    // joined to the number itself. Other texts lack that mark and leave the number bare.
    if (size_t end = things.find("の "); end != std::string::npos) values[2] += things.substr(0, end); // "2ひき"
    // Korean puts the thing before its count, so the first two values change places.
    if (LanguageManager::getInstance()->getAppLanguageCode() == "ko") std::swap(values[0], values[1]);
    return fillIn(getAppText(event), values) + "\n" + getAppText(pick(adds ? questionPlusV : questionMinusV));
}

static void createCalculationSentence(Board& board)
{
    constexpr int kMostInBox = 10;
    constexpr float kStoryY = 1105, kBoxY = 700, kBoxStep = 900;
    const std::string& question = board.problem.question;
    int first = toNumber(getItem(question, 0)), second = toNumber(getItem(question, 2));
    bool adds = getItem(question, 1) == "+";
    // Drawn once, so that the story, the frames and the options all speak of the same thing.
    std::string object = pick(randomInt(0, 1) ? animalV : desertV);
    board.addQuestion(getAppText("Choose the correct answer."), 1340, 80);
    board.add(createText(tellStory(object, first, adds, second), 80, colorYellow, {1400, 400}), {kMiddle, kStoryY});

    // An addition shows each number in a frame of its own. A subtraction shows just the first
    // number, split when it exceeds ten: 13 becomes 10 and 3.
    std::vector<int> boxes = {first};
    if (adds) boxes = {first, second};
    if (!adds && first > kMostInBox) boxes = {kMostInBox, first - kMostInBox};
    // The result, which the frames use up from the first on. For 15 - 3 it is 12, so the frame of
    // 10 gets 12 and the frame of 5 gets the remaining 2. For 13 - 5 it is 8, and the second frame
    // gets -2. The value passed may therefore exceed the frame's count or be negative. In an
    // addition it is the whole sum, enough for both frames.
    int staying = adds ? first + second : first - second;
    for (size_t i = 0; i < boxes.size(); ++i) {
        board.add(createTenframe(boxes[i], object, staying),
                  {kMiddle + spread(int(i), int(boxes.size()), kBoxStep), kBoxY});
        staying -= boxes[i];
    }
    addOptions(board, kWide, [&](const std::string& value) {
        return stack(showNumber(value), 40, createText(getThings(object, toNumber(value)), 50, colorLightGrey), -65);
    });
}

// --- Shapes

static void createFigure(Board& board)
{
    const std::string& name = board.correctAnswer;
    board.addQuestion(getAppText("question_104"));
    // The pictures of flat shapes and of all others have different prefixes.
    board.add(createPicture((has(figureShape2DV, name) ? "img-" : "question_") + name, {450, 450}), kPicture);

    auto write = [](const std::string& shape) {
        return createText(VeskUtil::convertFirstLetterToUppercase(getAppText(shape)), 140, colorLightGrey);
    };
    // Measures every label before any option is made, so that all can share one scale. Starting at
    // 1 keeps the divisor below from being zero.
    float widest = 1;
    for (const auto& shape : getItems(board.problem.optionProperty))
        widest = std::max(widest, write(shape)->getBoundingBox().size.width);
    addOptions(board, kNarrow, [&](const std::string& shape) {
        Node* label = write(shape);
        // The widest label may take 0.8 * 451, about 361: at a width of 500 all labels get 0.72,
        // and if all fit they keep their size.
        label->setScale(std::min(1.f, 0.8f * 451 / widest));
        return label;
    });
}

static void createFigure2(Board& board)
{
    const Problem& p = board.problem;
    std::string counted = p.question + "s";
    board.addQuestion(getAppText("question_common_shape_" + counted));
    // These two solids have two pictures each, numbered 1 and 2; the others have one without a
    // number.
    std::string variant =
        p.condition == "rectangular_prism" || p.condition == "pyramid" ? std::to_string(randomInt(1, 2)) : "";
    board.add(createPicture("img-h-" + p.condition + variant), kPicture)->setScale(0.75f);
    addOptions(board, kNarrow, showNumber);
}

// --- Charts

static const Words& getChartObjects(const Problem& problem)
{
    // An unknown group falls back to "animal", so objectM must have that entry, or at() throws.
    return objectM.at(objectM.contains(problem.question) ? problem.question : "animal");
}

// Draws three bars, so objects must hold at least three names. The counts are one text, with the
// numbers in the same order as the objects.
static Node* createGraph(const Words& objects, const std::string& counts, Size size, float fontSize, Color color)
{
    static const Words colors = {"pink", "blue", "yellow"};
    auto* graph = GridFigure::create(size, 3, 10, 6, color);
    graph->addAxisNumbers([=](const std::string& number) { return createText(number, fontSize, color); });
    for (size_t i = 0; i < 3; ++i) {
        graph->addBar(int(i), toNumber(getItem(counts, i)), artsFolder + "img-graph-" + colors[i] + ".png");
        // Row 10 comes after the grid's rows 0 to 9, so the pictures stand outside the bars' area.
        place(graph, createPicture("img-" + objects[i], {size.width / 3 * 0.7f, size.height / 6 * 0.9f}),
              graph->getCellPos(int(i), 10) - Vec2(0, 30));
    }
    return graph;
}

// Shows three objects with their counts, as columns if across is set and as rows otherwise.
static Node* createTable(const Words& objects, const std::string& counts, Size size, bool across)
{
    auto* table = GridFigure::create(size, across ? 3 : 2, across ? 2 : 3, 10, colorCream);
    // Pictures are square and take 0.7 of a row's height: in a table 250 high with two rows, 87.5.
    float side = 0.7f * size.height / (across ? 2 : 3);
    for (int i = 0; i < 3; ++i) {
        auto cell = [&](int line) { return across ? table->getCellPos(i, line) : table->getCellPos(line, i); };
        place(table, createPicture("img-" + objects[size_t(i)], {side, side}), cell(0));
        place(table, createText(getItem(counts, size_t(i)), 100, colorLightGrey), cell(1));
    }
    return table;
}

static void createChart(Board& board)
{
    const Problem& p = board.problem;
    const Words& objects = getChartObjects(p);
    board.addQuestion(getAppText("question_103"));
    if (p.subType == "graph")
        board.add(createGraph(objects, p.optionProperty, {500, 600}, 60, colorCream), {kMiddle, 840});
    else
        board.add(createTable(objects, p.optionProperty, {500, 700}, false), kPicture);
    size_t next = 0;
    // The chart's counts are also the option values, but each button shows the object that has
    // this count. The value is ignored and next walks through the objects instead, which works
    // because show is called once per value and in order.
    addOptions(board, kNarrow, [&](const std::string&) { return createPicture("img-" + objects[next++], {300, 150}); });
}

static void createTableGraph(Board& board)
{
    constexpr Size kButton{660, 700};
    const Problem& p = board.problem;
    board.add(createText(getAppText("question_102"), 100, colorCream, {1600, 200}), {kMiddle, 1310});
    board.add(createTable(getChartObjects(p), p.answer, {1300, 250}, true), {kMiddle, 1000});
    int index = 0;
    // The table shows the counts of the answer; one graph is drawn from the same counts and the
    // other from optionProperty. An option's value is the whole text of counts, and shuffling
    // keeps the right graph from having a fixed side.
    for (const auto& counts : shuffled({p.answer, p.optionProperty}))
        board
            .addOption(counts, createStretched(kWide.normal, kButton), createStretched(kWide.checked, kButton),
                       {kMiddle + spread(index++, 2, 760), 430})
            ->show(createGraph(getChartObjects(p), counts, {400, 500}, 40, colorLightGrey), {0, 40});
}

// --- Measures

static void createRuler(Board& board)
{
    constexpr float kZeroX = 205, kMargin = 40; // of the ruler, before its zero
    bool inInches = board.problem.extra == "in";
    board.addQuestion(getAppText("question_208"));
    // The picture starts 40 left of kZeroX, so that its zero mark falls where the yellow line
    // begins.
    place(&board, createPicture(inInches ? "img_ruler_in" : "img_ruler_cm"), {kZeroX - kMargin, 633},
          anchor::bottomLeft);
    // An inch is 200 long and a centimetre 100, which must agree with the ruler pictures: 3 inches
    // give 600, 4 cm give 400.
    place(&board, createStretched("img_line_yellow", {float(board.getAnswerNumber() * (inInches ? 200 : 100)), 40}),
          {kZeroX, 841}, anchor::bottomLeft);
    addOptions(board, {496}, [=](const std::string& length) {
        std::string text = inInches ? getAppText(length + (length == "1" ? " inch" : " inches")) : length + "cm";
        return createText(text, inInches ? 80 : 120, colorLightGrey, {420, 0});
    });
}

static void createFraction(Board& board)
{
    board.addQuestion(getAppText("question_common_fraction"), 1309, 72);
    // "3/4" becomes the picture name "fraction-3-4".
    board.add(createPicture("fraction-" + join(getItems(board.correctAnswer, '/'), "-")), {kMiddle, 884});
    addOptions(board,
               {.step = kNarrow.step, .y = 279, .normal = "button2-violet-normal", .checked = "button2-violet-touch"},
               [](const std::string& fraction) {
                   // The numerator goes 100 above the origin and the denominator 100 below, which
                   // leaves room for the line between them.
                   Node* stacked = stack(createText(getItem(fraction, 0, '/'), 140, colorLightGrey), 100,
                                         createText(getItem(fraction, 1, '/'), 140, colorLightGrey), -100);
                   place(stacked, createPicture("image-underline-white"), {});
                   return stacked;
               });
}

const Layouts& getMultipleChoiceLayouts()
{
    // There is no entry for other subTypes, so findLayout returns null for one that isn't listed.
    // Several subTypes share a builder, which then looks at subType itself where they differ.
    static const Layouts layouts = {{"table", {"bg02", createChart}},
                                    {"graph", {"bg02", createChart}},
                                    {"table_graph", {"bg06", createTableGraph}},
                                    {"ruler", {"bg02", createRuler}},
                                    {"make10", {"bg02", createCalculation}},
                                    {"unknown", {"bg02", createCalculation}},
                                    {"calculation", {"bg02", createCalculation}},
                                    {"figure", {"bg02", createFigure}},
                                    {"figure2", {"bg02", createFigure2}},
                                    {"howmany", {"bg02", createHowMany}},
                                    {"counting", {"bg02", createCounting}},
                                    {"fraction", {"bg02", createFraction}},
                                    {"calculation_object", {"bg02", createCalculationObject}},
                                    {"calculation_sentence", {"bg01", createCalculationSentence}}};
    return layouts;
}

} // namespace MonsterQuiz
