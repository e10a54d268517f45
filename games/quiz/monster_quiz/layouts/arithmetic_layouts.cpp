/*
 * Lays out written sums: a line of numbers and signs with a "?" for the unknown, or a column sum.
 * Both kinds of line go through addLine, which also leaves the board a callback that writes the
 * answer in. createBasicArithmetics can add a picture chosen by the sign: an array for a division,
 * groups for a multiplication or for squares, counters otherwise. The getters at the end hand out
 * the tables that tie a key to its function.
 */
#include "gamekit/figures/column_sum.h"
#include "gamekit/problems/formula.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"
#include "ui/rounded_rect.h"

namespace MonsterQuiz
{

using namespace HalvoGameCommon;

// The reveal writes the answer in place of the "?". A long line goes on below from its "=" on, to stay large.
static Node* addLine(Board& board, const Words& tokens, const std::function<Color(size_t)>& getColor, float y)
{
    // Four terms with "=" and "?" make 9 tokens and stay on one line; five make 11, so "=" and "?"
    // go to a second row.
    constexpr size_t kMostInALine = 9;
    constexpr float kLineStep = 210;
    // This node stays while its children are replaced, so a caller may move the line and the
    // reveal still appears in the right place.
    Node* line = board.add(Node::create(), {board.getHalfMiddle(), y});
    // Captures by value because the callback outlives this call; getColor is a reference to the
    // caller's temporary and has to be copied.
    auto write = [=](const std::string& unknown) {
        std::vector<std::vector<Node*>> rows(1);
        for (size_t i = 0; i < tokens.size(); ++i) {
            if (tokens[i] == "=" && tokens.size() > kMostInALine) rows.emplace_back();
            rows.back().push_back(createText(tokens[i] == "?" ? unknown : getSignText(tokens[i]), 160, getColor(i)));
        }
        // Without this the answer would be drawn over the old line with its "?".
        line->removeAllChildren();
        for (size_t i = 0; i < rows.size(); ++i)
            place(line, createRow(rows[i], 50, 0.86f * kMiddle), {0, -spread(int(i), int(rows.size()), kLineStep)})
                ->setCascadeOpacity(true);
    };
    write("?");
    // correctAnswer is read when the reveal happens, not now, so a later change to it still
    // counts.
    board.revealCallback = [write, &board] { write(board.correctAnswer); };
    return line;
}

static void createRepeatedAddition(Board& board)
{
    Words tokens = splitFormula(board.problem.question).tokens;
    // Without a "=" this is the number of tokens. The terms stand at even places before it: in
    // 3+3+3=? places 0, 2 and 4 are yellow.
    size_t equals = size_t(std::ranges::find(tokens, "=") - tokens.begin());
    addLine(
        board, tokens, [equals](size_t i) { return i < equals && i % 2 == 0 ? colorYellow : Color::white; },
        kHeight / 2);
}

// Draws one row for each unit of the answer: 12 / 3 gives 4 rows of 3 blocks.
static void addArray(Board& board, Node* line, int columns)
{
    constexpr float kStep = 92;
    // Four rows are 368 high. When the array is too tall for the upper half, the line moves down
    // by as much as is needed, and the array then hangs from a fixed distance below the top.
    float height = kStep * float(board.getAnswerNumber()), lineY = std::min(kHeight / 2, kHeight - height - 300);
    Vec2 middle{board.getHalfMiddle(), lineY < kHeight / 2 ? kHeight - 146 - height / 2 : 0.75f * kHeight + 14};
    for (Vec2 spot :
         placeInRows(columns * board.getAnswerNumber(), {.step = {kStep, kStep}, .length = std::max(1, columns)}))
        board.add(createPicture("img-block-yellow"), middle + spot);
    line->setPosition({board.getHalfMiddle(), lineY});
}

// The origin is the top of the column and the items hang down from it: three counters lie at -40,
// -120 and -200, inside a plate 240 high.
static Node* createGroup(int size, bool ofSquares)
{
    Node* group = Node::create();
    if (!ofSquares) {
        place(group, RoundedRect::create({80, 80 * float(size)}, 30, Color::black), {}, anchor::top);
        place(group, createText(std::to_string(size), 40, colorCream), {0, 30});
    }
    for (int i = 0; i < size; ++i)
        place(group, createPicture(ofSquares ? "img-block-yellow" : "MQ_counter", {54, 54}),
              {0, -40 - (ofSquares ? 74 : 80) * float(i)});
    return group;
}

static void addGroups(Board& board, int size, int groups, bool ofSquares)
{
    for (int i = 0; i < groups; ++i) {
        float x = board.getHalfMiddle() + spread(i, groups, ofSquares ? 74 : 96);
        Node* group = board.add(createGroup(size, ofSquares), {x, -60});
        group->setVisible(false);
        // The groups come up one after another, 0.1 seconds apart, and stay hidden until their
        // turn.
        group->runAction(act::sequence(
            {act::delay(0.1f * float(i) + 1 + 1.5f * board.enterDelay), act::show(), act::moveTo(0.2f, {x, 820})}));
    }
}

static void createBasicArithmetics(Board& board)
{
    const Problem& p = board.problem;
    Words tokens = getItems(p.question);
    // "3,+,4" becomes 3+4=?, while a question that has its own "?", such as "3,+,?,=,7", is left
    // as it stands.
    if (!has(tokens, "?")) tokens.insert(tokens.end(), {"=", "?"});
    board.startLog(join(tokens, ""));
    std::string sign = getItem(p.question, 1);
    int first = toNumber(getItem(p.question, 0)), second = toNumber(getItem(p.question, 2));

    bool marksSigns = p.subType == "basic2" || sign == "/",
         hasPicture = p.optionProperty.find("with_object") != std::string::npos;
    auto getColor = [=](size_t i) {
        if (marksSigns) return has({"+", "-", "/", "?"}, tokens[i]) ? colorYellow : Color::white;
        return i == 0 ? colorYellow : i == 2 ? colorRed : Color::white;
    };
    Node* line = addLine(board, tokens, getColor, hasPicture ? 970 : kHeight / 2);
    if (!hasPicture) return;
    // "with_object" is also found inside "with_object2", so hasPicture holds for both and this
    // second search tells them apart.
    bool ofSquares = p.optionProperty.find("with_object2") != std::string::npos;
    // The sign "/" is tested first, so a division gets the array even when squares are asked for.
    if (sign == "/")
        addArray(board, line, second);
    else if (ofSquares || sign == "x")
        addGroups(board, first, second, ofSquares);
    else
        board.add(createCounters(tokens, 5, board.enterDelay + 0.5f), {board.getHalfMiddle(), 640});
}

static void createDazuvoRazed(Board& board)
{
    // The items are first number, sign, second number: "12,+,5" passes 12 and 5 as the terms and
    // "+" as the sign.
    const std::string& question = board.problem.question;
    ColumnSum::Look look = {
        .write = [](const std::string& character) { return createText(getSignText(character), 180, colorYellow); },
        .rule = createStretched("image-underline-yellow", {920, 20}),
        .ones = {260, 144},
        .step = {100, 200},
        .signX = -140,
        .answerY = -144};
    board.add(ColumnSum::create({getItem(question, 0), getItem(question, 2)}, getItem(question, 1), look),
              {board.getHalfLeft() + 510, 345});
}

const Layouts& getArithmeticLayouts()
{
    // Built on the first call and kept, so the returned reference stays valid.
    static const Layouts layouts = {{"repeated_addition", {"", createRepeatedAddition}},
                                    {"", {"", createBasicArithmetics}}};
    return layouts;
}

const Layouts& getColumnLayouts()
{
    static const Layouts layouts = {{"", {"", createDazuvoRazed}}};
    return layouts;
}

} // namespace MonsterQuiz
