/*
 * Lays out a problem answered by choosing among cards. The cards are made and placed first,
 * because their upper edge limits the room below; the question then comes down from the top, and
 * the figure is fitted in between. With exactly one right card a press reports at once, otherwise
 * a confirm button compares the selection with the right cards. The cards are kept in cards_ from
 * creation on, for scaling, judging and showing the answer.
 */
#include "practice/views/practice_problem_view_mc.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/figures/places.h"
#include "practice/subviews/practice_subview_clock.h"
#include "practice/subviews/practice_subview_image.h"
#include "practice/subviews/practice_subview_measure.h"
#include "practice/subviews/practice_subview_number_bond.h"
#include "practice/subviews/practice_subview_place_value.h"
#include "practice/subviews/practice_subview_table.h"
#include "practice/subviews/practice_subview_tenframe.h"
#include "practice/subviews/practice_subview_text.h"
#include "ui/place.h"

using enum PracticeFormat;
using Text = PracticeSubviewText;

static constexpr float kHeadingLeft = 240, kHeadingRight = 48, kToSpeaker = 106, kTextTop = 232, kMargin = 40,
                       kHintHeight = 90;
static constexpr float kTextShare = 0.75f, kFigureShare = 0.9f;
// Both are compared with std::string::size(), so they count bytes: text outside ASCII reaches them
// sooner.
static constexpr size_t kLongestHeading = 149, kLongestOnASquare = 3;

static bool isAnyOf(PracticeFormat format, std::initializer_list<PracticeFormat> formats)
{
    return std::ranges::count(formats, format) > 0;
}

void PracticeProblemViewMC::layOut()
{
    Cards kind = chooseCards();
    createCards(kind);
    auto right = std::ranges::count_if(cards_, [](auto& card) { return card->getInfo().isCorrect; });
    float line = placeCards(kind, right > 1), bottom = 0, width = getContentSize().width;
    // The highest card edge plus a margin is the floor for the figure; the hint, if there is one,
    // takes another 90 above it.
    for (const auto& card : cards_) bottom = std::max(bottom, card->getBoundingBox().maxY() + kMargin);

    float aboveCards = bottom;
    if (right > 1) bottom += kHintHeight;
    float top = addQuestion(), share = textMainObject(format_) ? kTextShare : kFigureShare;
    // Centred: with a width of 2000, a text gets 1500 starting at 250, a figure 1800 starting at
    // 100.
    drawFigure({(1 - share) * width / 2, bottom, share * width, top - bottom});
    if (right > 1) addHint(aboveCards);
    addScratchPad(this);
    addSpeechButton(kToSpeaker);

    for (const auto& card : cards_) {
        addChild(card);
        if (right == 1) card->pressedCallback = [this, isCorrect = card->getInfo().isCorrect] { report(isCorrect); };
    }
    // Without any right card, confirming none is the way on.
    if (right != 1)
        addConfirmButton(64, line, [this] {
            // Each card must match, so a missing right card fails as much as an extra wrong one.
            // With A and C right, ticking A alone is incorrect.
            return std::ranges::all_of(cards_,
                                       [](auto& card) { return card->isSelected() == card->getInfo().isCorrect; });
        });
}

// --- The question

float PracticeProblemViewMC::addQuestion()
{
    auto [width, height] = getContentSize();
    std::vector<std::string> texts = getQuestionTexts();
    bool isWording = Text::check_it_is_wording(texts[0]), isAllText = textMainObject(format_);
    // If the main object is text, drawFigure shows the body, so a heading appears only when there
    // is a directive besides it. Otherwise the first text becomes the heading if it is wording and
    // short enough.
    bool hasHeading = isAllText ? texts.size() == 2 : isWording && texts[0].size() <= kLongestHeading;

    float top = height - kTextTop;
    if (hasHeading)
        top = addHeading(this, texts[0], {kHeadingLeft, height - kHeadingTop}, width - kHeadingLeft - kHeadingRight)
                  .minY();

    Size line(kTextShare * width, 0);
    float left = (width - line.width) / 2;
    // A first text that is no heading gets its own box. Wording moves 100 to the right, as the
    // speech button goes to its left. A ten frame without wording is left out here, since
    // drawFigure passes those texts to the figure.
    if (!hasHeading && !isAllText && (format_ != tenFrame || isWording))
        top = addText(this, texts[0], {left + (isWording ? 100 : 0), top}, line).minY();
    // In these formats the body is a second text to read; in others it may be data for the figure.
    if (texts.size() == 2 && isAnyOf(format_, {pictureAndPictures, pictureAndTexts, pictureAndCaptions}))
        top = addText(this, texts[1], {left, top}, line).minY();
    return top - kMargin / 2;
}

void PracticeProblemViewMC::addHint(float bottom)
{
    std::string hint = getAppText("Choose all that apply");
    Size box(getContentSize().width - 2 * kHeadingLeft, kHintHeight);
    place(this, Text::createText(hint, Text::fitToLanguage(hint, 60), box, Text::kBlue), {kHeadingLeft, bottom},
          anchor::bottomLeft)
        ->setName("hint");
    // Read out without going through show(), so the hint never becomes the anchor of the speech
    // button. layOut calls this after addQuestion, which puts it last in the speech.
    readOut(hint);
}

void PracticeProblemViewMC::drawFigure(const Rect& room)
{
    // Each case adds one child named "figure", which is fitted into the room at the end. The
    // default adds a text box instead and returns early, as there is nothing to fit.
    const std::string& body = problem_.questionBody;
    float width = getContentSize().width;
    switch (format_) {
    case pictureAndPictures:
    case pictureAndTexts:
    case pictureAndCaptions:
        addFigure<PracticeSubviewImage>(this)->setImageInfo(problem_, room.size, 10);
        break;
    case pictureAndGraphs:
    case pictureAndTables:
        addFigure<PracticeSubviewImage>(this)->setImageInfo(problem_, room.size, 5);
        break;
    case tenFrame:
        // Without wording both texts are data. A body lacking "##" is joined to the directive: "3"
        // and "4" become "3##4".
        if (Text::check_it_is_wording(getQuestionTexts()[0]))
            addFigure<PracticeSubviewTenframe>(this)->displayTenFrame(body, 5, false);
        else
            addFigure<PracticeSubviewTenframe>(this)->displaySpecialTenFrame(
                body.find("##") == body.npos ? problem_.questionDirective + "##" + body : body);
        break;
    case placeValue:
        addFigure<PracticeSubviewPlaceValue>(this)->setValues(body, true);
        break;
    case numberBond:
        addFigure<PracticeSubviewNumberBond>(this)->displayNumberBond(body);
        break;
    case measure:
        addFigure<PracticeSubviewMeasure>(this)->displayImagesWithMeasuringTools(problem_);
        break;
    case sort:
        addFigure<PracticeSubviewImage>(this)->setImageInfo4AlignedSorting(problem_);
        break;
    case table:
    case tableAndTables:
        if (!problem_.images.empty() && problem_.images[0].display == "repeat-dot")
            addFigure<PracticeSubviewTable>(this)->displayVerticalTable(problem_, {width, room.size.height});
        else
            addFigure<PracticeSubviewTable>(this)->displayTable(problem_, width);
        break;
    case tableAndGraphs:
        addFigure<PracticeSubviewTable>(this)->displayHorizontalTable(problem_, width);
        break;
    case graphAndTexts:
    case graphAndPictures:
        addFigure<PracticeSubviewTable>(this)->displayVerticalGraphFromMain(problem_);
        break;
    case clockAndTimes:
        addFigure<PracticeSubviewClock>(this)->showAnalogClock(body, false);
        break;
    case timeAndClocks:
        addFigure<PracticeSubviewClock>(this)->showDigitalClock(body);
        break;
    default:
        addText(this, localize(body), {room.minX(), room.maxY()}, room.size);
        return;
    }
    getChildByName<PracticeSubview>("figure")->fitInto(room);
}

// --- The cards

PracticeProblemViewMC::Cards PracticeProblemViewMC::chooseCards() const
{
    const auto& choices = problem_.choices;
    // Measures the text as it will be shown, not its key. With no choices this is true, which
    // keeps choices[0] below from being read.
    bool areShort =
        std::ranges::all_of(choices, [this](auto& one) { return getCardText(one.text).size() <= kLongestOnASquare; });
    if (areShort || (choices[0].hasImage && !isAnyOf(format_, {pictureAndGraphs, tableAndGraphs})))
        return Cards::squares;
    if (isAnyOf(format_, {pictureAndPictures, textAndPictures, textAndCaptions, pictureAndCaptions, graphAndTexts,
                          graphAndPictures, textAndClocks, timeAndClocks}))
        return Cards::squares;
    // A range check, so it depends on the order of the enumerators between these two.
    return format_ >= tableAndTables && format_ <= tableAndGraphs ? Cards::charts : Cards::rectangles;
}

// "5 (P_OPT)cm" ends in a sentence, "(OPT)circle" is one, and anything else may be a key of the app's texts.
std::string PracticeProblemViewMC::getCardText(const std::string& text) const
{
    size_t tail = text.find("(P_OPT)");
    // "5 (P_OPT)cm" is split into "5" and "(P_OPT)cm"; only the tail is looked up, and one space
    // joins them.
    if (tail != text.npos) return VeskUtil::trim(text.substr(0, tail)) + " " + localize(text.substr(tail));
    if (Text::isSentenceKey(text)) return localize(text);
    // "graph" and "table" must come back unchanged, because createCards compares them after this
    // call.
    bool isPlain = Text::check_if_numeric_expression_only(text) || text == "graph" || text == "table";
    return isPlain ? text : getAppText(VeskUtil::trim(text));
}

void PracticeProblemViewMC::createCards(Cards kind)
{
    static const std::set<std::string> kShapes = {"basic shape", "3D shape", "shape partition", "3D shape-1"};
    // One style for the whole set. If the first square card shows a shape, 2 is added, giving 2 or
    // 3; rectangles stay at 0 or 1.
    int style = randomInt(0, 1);
    for (PracticeChoiceUnitInfo choice : problem_.choices) {
        bool isChart = choice.text == "graph" || choice.text == "table";
        // Charts keep only the graph and table choices; the other kinds drop those with neither
        // image nor text.
        if (kind == Cards::charts ? !isChart : !choice.hasImage && choice.text.empty()) continue;
        if (kind == Cards::squares && cards_.empty() && choice.hasImage && kShapes.contains(choice.image.category))
            style += 2;
        choice.text = getCardText(choice.text);

        auto* card = make<PracticeChoiceCard>();
        if (kind == Cards::squares)
            card->setSquareCard(choice, style, format_);
        else if (kind == Cards::rectangles)
            card->setRectangleCard(choice, style, format_);
        else
            choice.text == "graph" ? card->setSquareGraphCard(choice) : card->setRectangleTableCard(choice);
        card->setName("choice" + std::to_string(cards_.size()));
        cards_.emplace_back(card);
    }

    // All cards share the smallest scale: 1, 0.8 and 0.9 make each 0.8.
    float textScale = 1;
    for (const auto& card : cards_) textScale = std::min(textScale, card->getTextScale());
    for (const auto& card : cards_) card->setTextScale(textScale);
}

float PracticeProblemViewMC::placeCards(Cards kind, bool leavesRoomToConfirm)
{
    constexpr float kChartsBottom = 50, kApart = 24;
    float width = getContentSize().width;
    float line = isAnyOf(format_, {textAndTimes, clockAndTimes})    ? 200
                 : isAnyOf(format_, {textAndClocks, timeAndClocks}) ? 360
                                                                    : 260;
    // Except with rectangles, several right cards cost one more slot, left empty at the end of the
    // row for the confirm button.
    int slots = int(cards_.size()) + (leavesRoomToConfirm && kind != Cards::rectangles);
    int columns = slots < 4 ? slots : slots == 4 ? 2 : 3;

    for (int i = 0; i < int(cards_.size()); ++i) {
        PracticeChoiceCard* card = cards_[size_t(i)];
        auto [cardWidth, cardHeight] = card->getContentSize();
        float step = (kind == Cards::rectangles ? width : kFigureShare * width) / float(slots);
        // The first chart decides the line for the row: 400 high, it gives 50 + 200 = 250.
        if (kind == Cards::charts && i == 0) line = kChartsBottom + cardHeight / 2;
        if (kind == Cards::rectangles && format_ != clockAndTimes) {
            float x = HalvoGameCommon::spread(i % columns, columns, cardWidth + (columns == 3 ? 30 : 100));
            // Rows are counted from the bottom. With four cards in two columns, the first two sit
            // at 2.25 card heights and the last two at 1.
            card->setPosition(width / 2 + x, (1.25f * float((slots - 1 - i) / columns) + 1) * cardHeight);
        } else {
            card->setPosition(width / 2 + HalvoGameCommon::spread(i, slots, step), line);
            // Shrinks a card to leave 24 between neighbours, but never enlarges it: a step of 450
            // and a card of 500 give 426 / 500 = 0.852.
            card->setScale(std::min(1.f, (step - kApart) / cardWidth));
        }
    }
    return line;
}

// --- The end

void PracticeProblemViewMC::showAnswer()
{
    for (const auto& card : cards_) {
        card->setHighlighted(card->getInfo().isCorrect);
        if (card->getInfo().isCorrect) continue;
        // Has to be enabled first, or the low opacity would not reach the card's children.
        VeskUtil::setCascadeOpacityEnabledAll(card);
        card->setOpacity(10);
    }
}

void PracticeProblemViewMC::disappear(std::function<void()> done)
{
    float way = getContentSize().width;
    auto outwards = [way](Vec2 fromMiddle) {
        // A child right at the middle has no direction to normalize, so it goes straight down.
        return (fromMiddle.length() < 0.1f ? Vec2(0, -1) : fromMiddle.normalized()) * way;
    };
    leave(outwards, 0.5f, 0.8f, std::move(done));
}
