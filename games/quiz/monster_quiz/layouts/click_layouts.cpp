/*
 * Lays out the questions answered by tapping: cards with a number, objects or a picture, and a
 * tray of figures to search. The card layouts hand their values to addCards or addPictureCards,
 * which add one board option for each. The figure search works differently: it takes its shapes
 * from drawFigures, makes check buttons of them and builds both the right and the given answer
 * from the buttons' positions in the board's list. With one figure to find a tap is checked at
 * once; with several the player collects them and confirms.
 */
#include "audio/play_sound.h"
#include "foundation/language_manager.h"
#include "games/quiz/monster_quiz/figure_search.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"

namespace MonsterQuiz
{

static constexpr float kQuestionY = 1310, kCardsY = 595;
static constexpr Size kRoomOnCard{500, 640};

// show is called during the loop and not kept, so a caller's lambda may capture its locals by
// reference.
static void addCards(Board& board, const Words& values, float y, const std::function<Node*(const std::string&)>& show)
{
    for (size_t i = 0; i < values.size(); ++i)
        board
            .addOption(values[i], createPicture("MQC_option_card"), createPicture("MQC_option_card_touch"),
                       {kMiddle + spread(int(i), int(values.size()), 610), y})
            ->show(show(values[i]));
}

static void addPictureCards(Board& board, const Words& values, const std::string& prefix)
{
    for (size_t i = 0; i < values.size(); ++i)
        board
            .addOption(values[i], createPicture("button-violet-normal"), createPicture("button-violet-touch"),
                       {kMiddle + spread(int(i), int(values.size()), 650), kCardsY})
            ->show(createPicture(prefix + values[i], {480, 480}));
}

static void createClickCounting(Board& board)
{
    const Problem& p = board.problem;
    board.addQuestion(fillIn(getAppText("Which picture shows %d?"), {p.answer}), kQuestionY, 80);
    bool showsNumber = p.condition == "displaynumber", inFrames = getOptionProperty(p.extra).contains("tenframe");
    if (showsNumber) board.add(createText(p.answer, 200, colorCream), {kMiddle, kHeight / 2 + 230});
    std::string object = drawObject();
    // The largest value on offer sets the grid for all the cards, so the objects are equally large
    // on each and their size gives no hint.
    int most = 1;
    for (const auto& value : getItems(p.optionProperty)) most = std::max(most, toNumber(value));
    int inRow = most <= 6 ? 2 : most <= 12 ? 3 : 4; // the fewer there are, the larger they stand
    // With 6 at most there are 2 in a row and 3 rows, so the step is the smaller of 250 and 213.
    // With 12 there are 3 in a row and 4 rows: the smaller of 167 and 160.
    float step = std::min(kRoomOnCard.width / float(inRow), kRoomOnCard.height / float((most - 1) / inRow + 1));
    addCards(board, getItems(p.optionProperty), showsNumber ? 414 : kCardsY, [&](const std::string& value) {
        if (!inFrames)
            return createObjects(object, toNumber(value),
                                 {.step = {step, step}, .length = inRow, .centersShortRow = true}, 0.9f * step);
        Node* frames = createTenframes(toNumber(value), 40);
        frames->setScale(0.6f);
        return frames;
    });
}

static void createClickCompare(Board& board)
{
    board.addQuestion(getAppText(board.problem.question == "larger" ? "question_203" : "question_204"), kQuestionY, 80);
    addCards(board, getItems(board.problem.condition), kCardsY,
             [](const std::string& value) { return createText(value, 180, colorLightGrey); });
}

// The place of the kind in the list is added to the first number, so the order of the list is tied
// to the numbering of the texts. A kind that isn't in the list gets the number after the last one.
static std::string getNumberedQuestion(const Words& kinds, int firstNumber, const std::string& kind)
{
    return getAppText("question_" + std::to_string(firstNumber + (std::ranges::find(kinds, kind) - kinds.begin())));
}

static void createClickDivision(Board& board)
{
    Words kinds;
    // The nesting gives the order the texts are numbered in: rectangle_1_4 is 128, rectangle_1_2
    // is 129, circle_1_4 is 130, up to square_1_2 at 133.
    for (const char* shape : {"rectangle", "circle", "square"})
        for (const char* part : {"_1_4", "_1_2"}) kinds.push_back(std::string("question_division_") + shape + part);
    board.addQuestion(getNumberedQuestion(kinds, 128, board.problem.question), kQuestionY, 80);
    addPictureCards(board, getItems(board.problem.optionProperty), "");
}

static void createClickFigure2(Board& board)
{
    // Inserting or moving an entry shifts the text of all those after it: side_0 is 105, side_6 is
    // 109, angle_0 is 110.
    static const Words kinds =
        getItems("side_0,side_3,side_4,side_5,side_6,angle_0,angle_3,angle_4,angle_5,angle_6,face_0,face_1,face_5,face_"
                 "6,edge_0,edge_8,edge_12,vertice_0,vertice_1,vertice_5,vertice_8");
    const Problem& p = board.problem;
    // side_8 has a text outside the numbered run, so it is handled before the list is searched.
    board.addQuestion(p.question == "side_8" ? getAppText("question_210")
                                             : getNumberedQuestion(kinds, 105, p.question));

    // "face_6" splits into the table "face" and the count 6. For a kind without a table only the
    // question is shown.
    std::string kind = getItem(p.question, 0, '_');
    if (!figureTables.contains(kind)) return;
    Words right, wrong;
    // Here optionProperty names the figures to leave out, whereas the counting and division
    // layouts read their cards from it.
    for (const auto& [name, count] : figureTables.at(kind))
        if (!has(getItems(p.optionProperty), name))
            (count == toNumber(getItem(p.question, 1, '_')) ? right : wrong).push_back(name);
    Words cards = shuffled(wrong);
    cards.resize(std::min<size_t>(2, cards.size()));
    // The right figure is drawn here, so correctAnswer has to be set here too. Together with at
    // most two wrong ones that makes up to three cards.
    if (!right.empty()) cards.push_back(board.correctAnswer = pick(right));
    addPictureCards(board, shuffled(cards), kind == "side" || kind == "angle" ? "img-" : "question_");
}

// "la estrella", where the question has none itself.
static std::string getNameWithArticle(const std::string& figure)
{
    return getAppText("[monster_quiz]the_" + figure);
}

static std::string getSearchQuestion(const Problem& p, Counts settings)
{
    // The size words are qualities as well, so this has to come before the general case below.
    if (isSizeWord(p.question) && settings["option"] == 2)
        return getAppText(p.question == "smallest" ? "question_207" : "question_206");
    // Filled in twice: the text for the quality takes the figure's name, and the result goes into
    // the sentence.
    if (isQuality(p.question))
        return fillIn(getAppText("Find the %@"), {fillIn(getAppText(p.question), {getNameWithArticle(p.answer)})});
    if (p.question == "side" || p.question == "angle") {
        // "3|4" gives two counts for a text with two gaps; "4" gives one. The forms ">4" and "<4"
        // also come out as one item, so they are told apart by their first character before the
        // plain case.
        Words counts = getItems(p.answer, '|');
        if (counts.size() > 1) return fillIn(getAppText("Find all the shapes with %d or %d sides"), counts);
        if (p.answer.starts_with('>'))
            return fillIn(getAppText("Find all the shapes with more than %d sides"), {p.answer.substr(1)});
        if (p.answer.starts_with('<'))
            return fillIn(getAppText("Find all the shapes with less than %d sides"), {p.answer.substr(1)});
        return fillIn(getAppText(p.question == "side" ? "Find all the shapes with %d sides"
                                                      : "Find all the shapes with %d angles"),
                      counts);
    }
    // The plural needs both several figures to find and an entry in the table; otherwise the
    // singular name is used.
    bool hasPlural = settings["find"] > 1 && figurePluralM.contains(p.answer);
    std::string name = getAppText(hasPlural ? figurePluralM.at(p.answer) : p.answer);
    if (p.question == "shapes") {
        std::string count = std::to_string(std::max(1, settings["find"]));
        // The values are filled in by order, and in Korean and Japanese the name precedes the
        // count.
        bool nameComesFirst = has({"ko", "ja"}, LanguageManager::getInstance()->getAppLanguageCode());
        return fillIn(getAppText("[monster_quiz]find_shapes"),
                      nameComesFirst ? Words{name, count} : Words{count, name});
    }
    if (settings["find"] > 1) return fillIn(getAppText("Find all the %@"), {name});
    return fillIn(getAppText("Find the %@"), {getNameWithArticle(p.answer)});
}

static constexpr float kRing = 1.3f; // around a chosen figure, so much larger than that

// A blue half square takes the picture "MQC_half_square_B". The colour must not be empty, as its
// first letter is read.
static PushButton* addFigure(Board& board, const Figure& figure, float side, Vec2 position)
{
    Node* body = createPicture("MQC_" + std::string(figure.isHalf ? "half_" : "") + figure.name + "_" +
                               char(std::toupper(figure.color[0])));
    body->setScale(side / body->getContentSize().width);
    auto* button = board.add(make<PushButton>(body, nullptr), position);
    button->setMark(createPicture("MQC_purple_check", {kRing * side, kRing * side}), getMiddle(button));
    // Taken before the button is added, so it is the button's own index: "0" for the first. Two
    // figures that look alike still have different values.
    button->value = std::to_string(board.checkButtonList.size());
    board.checkButtonList.push_back(button);
    return button;
}

static void createClickFigure(Board& board)
{
    constexpr float kTrayWidth = 1850, kMostStep = 600, kMostSide = 450, kTrayEdge = 40, kAboveEnter = 720;
    const Problem& p = board.problem;
    Counts settings = getOptionProperty(p.optionProperty);
    bool findsSeveral = settings["find"] > 1;
    board.addQuestion(getSearchQuestion(p, settings), kQuestionY, 80);

    std::vector<Figure> figures = drawFigures(p);
    // Ten figures make 2 rows of 5. At least one figure is needed here, for the division as well
    // as for the maximum below.
    int count = int(figures.size()), inRow = std::min(count, 5), rows = (count - 1) / inRow + 1;
    float step = std::min(kMostStep, kTrayWidth / float(inRow));
    // Leaves room for the ring around the largest figure. Three sizes have a step of 600 and a
    // largest scale of 1.3, so side is 355, and 355 * 1.3 * 1.3 is again 600.
    float side = std::min(kMostSide, step / kRing / std::ranges::max(figures, {}, &Figure::scale).scale);
    Vec2 middle{kMiddle, rows > 1 ? kAboveEnter : kCardsY};
    Size tray(step * float(inRow) + kTrayEdge, step * float(rows) + kTrayEdge);
    board.add(createStretched("figure-tray", tray), middle);

    auto choose = [&board, findsSeveral](PushButton* button) {
        button->setChecked(!button->isChecked());
        // Rebuilt from the whole list on every tap, so the values come in list order whatever the
        // order of tapping. It can then equal correctAnswer, which is joined in that same order.
        Words chosen;
        for (PushButton* each : board.checkButtonList)
            if (each->isChecked()) chosen.push_back(each->value);
        board.userAnswer = join(chosen);
        if (!findsSeveral) return board.checkAnswer();
        playCommonSound("SFX_ConfirmButton");
        // Taking back the last choice disables the confirmation again.
        board.enterReady(!chosen.empty());
    };
    Words right;
    std::vector<Vec2> places = HalvoGameCommon::placeInRows(count, {.step = {step, step}, .length = inRow});
    for (size_t i = 0; i < figures.size(); ++i) {
        auto* button = addFigure(board, figures[i], figures[i].scale * side, middle + places[i]);
        // choose is copied into the button, since the local one is gone when a tap comes.
        button->onPush = [choose, button] { choose(button); };
        if (figures[i].isRight) right.push_back(button->value);
    }
    // Replaces the figure's name from the problem by the indexes of the right buttons, such as
    // "1,4", the form userAnswer has.
    board.correctAnswer = join(right);
    if (findsSeveral) board.createEnter();
}

const Layouts& getClickLayouts()
{
    static const Layouts layouts = {{"figure", {"bg06", createClickFigure}},
                                    {"figure2", {"bg06", createClickFigure2}},
                                    {"compare", {"bg06", createClickCompare}},
                                    {"counting", {"bg06", createClickCounting}},
                                    {"division", {"bg06", createClickDivision}}};
    return layouts;
}

} // namespace MonsterQuiz
