/*
 * Builds the boards whose answer is typed on a keypad: counting, number sequences, formulas, digit
 * values and short stories. Each builder reads the parts it needs from the problem's question,
 * condition and optionProperty, then places a heading or story, with its speaker, and the figure
 * below it. Positions are taken from the board's half, through getHalfLeft and getHalfMiddle. No
 * builder here creates an Enter button or sets the user's answer.
 */
#include "foundation/vesk_font_manager.h"
#include "gamekit/problems/formula.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"
#include "ui/text/vesk_label.h"

namespace MonsterQuiz
{

using HalvoGameCommon::splitFormula;

static constexpr float kContentY = 587, kContentWidth = 900;

static std::string getFont()
{
    return VeskFontManager::getInstance()->getVeskRoundFontName(false);
}

static Node* createParagraph(const std::string& text, float fontSize, float width, Align align)
{
    return VeskLabel::createLabelMultiline(text, fontSize, {width, 0}, getFont(), colorCream, align);
}

// The x given counts from the left edge of the board's half. The speaker stands 65 left of the
// label's own left edge.
static void addHeading(Board& board, const std::string& text, Node* label, Vec2 position)
{
    constexpr float kToSpeaker = 65;
    position.x += board.getHalfLeft();
    place(&board, label, position, anchor::left);
    board.addSpeaker(text, position - Vec2(kToSpeaker, 0));
}

static void addHeading(Board& board, const std::string& text)
{
    Node* label = VeskLabel::createLabelToFitWidth(text, 80, {900, 230}, getFont(), colorCream);
    addHeading(board, text, label, {130, 1300});
}

static void addStory(Board& board, const std::string& text)
{
    board.add(createParagraph(text, 80, 800, Align::center), {board.getHalfMiddle(), kHeight / 2 - 40});
    board.addSpeaker(text, {board.getHalfMiddle(), 1130});
}

// Scales the row to a width of exactly 900, up as well as down: a row of 1200 gets 0.75, one of
// 600 gets 1.5. The row's width is the divisor, so it mustn't be empty.
static void addWideRow(Board& board, const std::vector<Node*>& nodes, float gap, float y)
{
    Node* row = board.add(createRow(nodes, gap), {board.getHalfMiddle(), y});
    row->setScale(kContentWidth / row->getContentSize().width);
}

static void createKeypadCounting(Board& board)
{
    Counts settings = getOptionProperty(board.problem.optionProperty);
    std::string object = settings.contains("object") ? drawObject() : "";
    int count = board.getAnswerNumber();
    addHeading(board, getAppText("How many?"));
    // The order of these cases matters: a tenframe wins over loose objects and takes the object
    // along, and "random" counts only when there is an object.
    if (settings.contains("tenframe")) {
        Node* frames = board.add(createTenframes(count, 80, object), {board.getHalfMiddle(), kContentY});
        // Shrinks to fit 920 by 1040 but never enlarges: frames 1300 high and 900 wide get 0.8.
        frames->setScale(std::min({1.f, 1040 / frames->getContentSize().height, 920 / frames->getContentSize().width}));
    } else if (!object.empty() && settings.contains("random")) {
        board.addChild(createScattered(object, count, {board.getHalfLeft() + 110, 130, 800, 940}));
    } else if (!object.empty()) {
        board.add(createObjects(object, count, {.step = {191, 171}}), {board.getHalfMiddle(), kContentY});
    }
}

static void createKeypadMultiple(Board& board)
{
    const Problem& p = board.problem;
    // With the gap at the end the question asks what comes next, otherwise which number is
    // missing.
    bool asksForLast = p.question.ends_with('?');
    addHeading(board, fillIn(getAppText(asksForLast ? "Count by %d What comes next?"
                                                    : "Count by %d. Which number is missing?"),
                             {p.condition}));
    board.startLog(p.question);
    bool inBoxes = getOptionProperty(p.optionProperty).contains("panel");
    std::vector<Node*> row;
    for (const auto& term : getItems(p.question, '_')) {
        if (!inBoxes) {
            if (!row.empty()) row.push_back(createText(",", 88, colorCream));
            row.push_back(createText(term, 88, Color::white));
            continue;
        }
        Node* outline = row.emplace_back(createPicture("MQK_number_box_outline"));
        Node* box = place(outline, createPicture("MQK_number_box"), getMiddle(outline));
        // The box for "?" already holds the answer but is hidden, so revealing it needs no new
        // node. Boxes of known terms go into revealNodes too.
        place(box, createText(term == "?" ? p.answer : term, 130, Color::black, {210, 218}), getMiddle(box));
        box->setVisible(term != "?");
        board.revealNodes.push_back(box);
    }
    addWideRow(board, row, inBoxes ? 30 : 10, kContentY);
}

static void createKeypadMoreLess(Board& board)
{
    // The place in this list decides the text's number, so the order must match the texts and the
    // number asked about must be listed.
    static const Words numbers = getItems("22,24,28,32,35,37,41,45,49,53,56,58,61,65,69,72,74,77,83,84,86,90,93,98");
    auto formula = splitFormula(getItem(board.problem.question, 2, '_'));
    auto index = std::ranges::find(numbers, std::to_string(formula.left())) - numbers.begin();
    // Two texts for each number, the one for minus right after the one for plus: 28 has index 2,
    // so it takes question_138 for plus and question_139 for minus.
    addStory(board, getAppText("question_" + std::to_string(134 + 2 * index + (formula.sign() == '-'))));
}

// "question_word_6+2" has a text of its own; "question_coins_45+27" fills its numbers into "question_coins+".
static void createKeypadWord(Board& board)
{
    // The order is tied to the texts from question_182 on: "6+2" takes 182 and "10-6", at index
    // 10, takes 192.
    static const Words sums =
        getItems("6+2,3+4,4+2,5+4,5+3,3+3,2+3,7+2,2+5,4+4,10-6,8-5,7-5,9-4,9-3,7-3,10-5,9-2,8-2,5-3");
    std::string story = getItem(board.problem.question, 1, '_'), sum = getItem(board.problem.question, 2, '_');
    if (story == "word")
        return addStory(board,
                        getAppText("question_" + std::to_string(182 + (std::ranges::find(sums, sum) - sums.begin()))));
    auto formula = splitFormula(sum);
    addStory(board, fillIn(getAppText("question_" + story + formula.sign()),
                           {std::to_string(formula.left()), std::to_string(formula.right())}));
}

static void createKeypadFormula(Board& board)
{
    addHeading(board, getAppText("Fill in the blank."));
    board.startLog(board.problem.question);
    std::vector<Node*> row;
    // The unknown becomes a picture of a blank among the text tokens, wherever in the formula it
    // stands.
    for (const auto& token : splitFormula(board.problem.question).tokens)
        row.push_back(token == "?" ? createPicture("blank1") : createText(getSignText(token), 88, colorLightGrey));
    addWideRow(board, row, 23, 531);
}

static void createKeypadDigit(Board& board)
{
    const Problem& p = board.problem;
    std::string heading = getAppText("question_common_digitvalues");
    addHeading(board, heading, createParagraph(heading, 72, 808, Align::left), {161, 1215});
    board.startLog(p.question);
    std::vector<Node*> digits;
    for (char digit : p.question) digits.push_back(createText({digit}, 240, colorLightGrey));
    Node* row = board.add(createRow(digits, 10), {board.getHalfMiddle(), kContentY});
    // The condition's length alone tells which digit is asked for, counted from the right. In
    // "345" a condition of two characters gives index 3 - 2 = 1, the 4. An empty condition would
    // point past the last digit and a longer one than the question would wrap below zero, so both
    // go without an underline.
    if (p.condition.empty() || p.condition.size() > digits.size()) return;
    // Read after createRow has placed the digits, since the underline takes its x and width from
    // this box.
    Rect asked = digits[digits.size() - p.condition.size()]->getBoundingBox();
    place(row, createStretched("image-underline-yellow", {asked.size.width, 16}), {asked.origin.x, -140}, anchor::left);
}

const Layouts& getKeypadLayouts()
{
    static const Layouts layouts = {{"word", {"", createKeypadWord}},         {"digit", {"", createKeypadDigit}},
                                    {"formula", {"", createKeypadFormula}},   {"counting", {"", createKeypadCounting}},
                                    {"multiple", {"", createKeypadMultiple}}, {"moreless", {"", createKeypadMoreLess}}};
    return layouts;
}

} // namespace MonsterQuiz
