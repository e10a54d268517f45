#include "levelfinder/leveltest/tap_board.h"

#include "foundation/sentence_table.h"
#include "gamekit/figures/places.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "levelfinder/leveltest/leveltest_option_object.h"
#include "levelfinder/leveltest/question_area.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace LevelTest
{

using enum LevelTestFormat;
using HalvoGameCommon::spread;

static constexpr float kCardScale = 1.2f, kGroupGap = 242;

static Size getRoomOn(const Node* face)
{
    Size size = face->getBoundingBox().size;
    return {0.9f * size.width, 0.9f * size.height};
}

void TapBoard::showMainView()
{
    constexpr float kUntilCardsStand = 1;
    runAfter(this, kUntilCardsStand, [this] { optionSelected_ = false; });
    if (problem.format == click) displayGroups();
    if (problem.format == clickWithoutButton) displayMainCards();
}

void TapBoard::showOptionView()
{
    if (problem.format == click)
        showClickOption();
    else if (problem.format == multipleSentence)
        showSentenceOption();
    else if (problem.format != clickWithoutButton)
        showMultipleOption();
}

// --- Cards

leveltest_option_object* TapBoard::createCard(const std::string& face, const std::string& pressedFace, bool isCorrect)
{
    auto* card = make<leveltest_option_object>(face, pressedFace);
    card->getFace()->setName("card" + std::to_string(cards_++));
    card->onPressing = [this] { return !std::exchange(optionSelected_, true); };
    card->onTapped = [this, isCorrect] { answer(isCorrect); };
    return card;
}

Node* TapBoard::createOptionCard(const leveltest_object_info& object)
{
    bool isName = object.displayTarget == "name";
    auto* card = isName ? createCard("sentence_button_half", "sentence_button_touch_half", object.isCorrect)
                        : createCard("button_smallblock", "button_smallblock_touch", object.isCorrect);
    Node* face = card->getFace();
    card->setScale(kCardScale);
    face->setScale(kCardScale);
    if (object.displayTarget == "image") {
        place(face, Sprite::create("LevelTest/Arts/" + object.name + ".png"), getMiddle(face));
    } else {
        std::string text = isName ? object.name : std::to_string(object.numberValue);
        place(card, createText(text, adaptToFont(200), getRoomOn(face), palette::blue), {0, -6});
    }
    return card;
}

// --- Groups in boxes, with a card below each

void TapBoard::displayGroups()
{
    Size size = getArtSize("click_groupbox");
    int count = int(problem.mains.size());
    std::vector<Vec2> cells; // no two groups use the same
    if (count > 0 && problem.mains[0].displayTarget == "image") {
        int images = 0;
        for (const leveltest_object_info& group : problem.mains) images += group.numberValue;
        cells = scatter({{}, size}, getArtSize(problem.mains[0].name), images, 1);
    }

    for (int i = 0; i < count; ++i) {
        const leveltest_object_info& group = problem.mains[size_t(i)];
        Vec2 top(getMiddle(this).x + spread(i, count, size.width + kGroupGap),
                 getContentSize().height - area->band - 112);
        Node* box = place(this, Sprite::create(getArt("click_groupbox")), top, anchor::top);
        if (group.displayTarget != "image") {
            place(box,
                  createText(std::to_string(group.numberValue), adaptToFont(360), getRoomOn(box), kDescriptionColor),
                  {size.width / 2, 0.45f * size.height});
            continue;
        }
        for (int image = 0; image < group.numberValue && !cells.empty(); ++image, cells.pop_back())
            place(box, Sprite::create(getArt(group.name)), cells.back(), anchor::bottomLeft)->setName("image");
    }
}

void TapBoard::showClickOption()
{
    float step = getArtSize("click_groupbox").width + kGroupGap;
    for (int i = 0, count = int(problem.options.size()); i < count; ++i) {
        const leveltest_object_info& option = problem.options[size_t(i)];
        auto* card = createCard("click", "click_touch", option.isCorrect);
        place(card, createText(option.name, 180, getRoomOn(card->getFace()), palette::blue), {0, -5});
        slideIn(card, {getMiddle(this).x + spread(i, count, step), getMiddle(card->getFace()).y + 51}, 0.1f, 0.3f);
    }
}

// --- Rows of cards

void TapBoard::displayMainCards()
{
    int count = int(problem.mains.size());
    float step = kCardScale * getArtSize("click").width + (count < 5 ? 200 : 120);
    for (int i = 0; i < count; ++i)
        place(this, createOptionCard(problem.mains[size_t(i)]),
              {getMiddle(this).x + spread(i, count, step), 0.4f * getContentSize().height});
}

void TapBoard::showMultipleOption()
{
    constexpr size_t kLongName = 10;
    if (problem.options[0].displayTarget == "name" && problem.options[0].name.size() > kLongName)
        return showLongOptions();
    Size image = getArtSize("button_smallblock");
    int count = int(problem.options.size()), inRow = count < 5 ? count : 2;
    float width = kCardScale * image.width, onlooker = getArtSize("onlooker").width;
    auto getGap = [&](float room) { return (room - float(inRow) * width) / float(inRow + 1); };
    float gap = getGap(getContentSize().width), left = gap < onlooker ? onlooker : 0;
    if (left > 0) gap = getGap(getContentSize().width - left);
    Vec2 first(left + gap + width / 2, image.height / 2 + (inRow == count ? 120 : 240));
    float rowStep = kCardScale * image.height + gap / 2;
    for (int i = 0; i < count; ++i) {
        Vec2 offset = i < inRow ? Vec2(float(i) * (width + gap), 0) : Vec2(float(i - inRow) * (width + gap), -rowStep);
        slideIn(createOptionCard(problem.options[size_t(i)]), first + offset, 0.3f, 0.3f);
    }
}

// Two to a row, in the middle if nothing else stands there
void TapBoard::showLongOptions()
{
    constexpr float kGap = 80;
    Size card = getArtSize("sentence_button_half") * (kCardScale * kCardScale); // the card's and its face's
    int count = int(problem.options.size()), rows = (count + 1) / 2;
    bool isAlone = problem.mains.empty() && problem.problemDescription.empty();
    Vec2 middle(getMiddle(this).x, (isAlone ? getContentSize().height - area->band : kOptionBand) / 2);
    for (int i = 0; i < count; ++i)
        slideIn(createOptionCard(problem.options[size_t(i)]),
                middle + Vec2(spread(i % 2, std::min(count, 2), card.width + kGap),
                              -spread(i / 2, rows, card.height + kGap)),
                0.3f, 0.3f);
}

void TapBoard::showSentenceOption()
{
    constexpr float kGap = 35;
    int count = int(problem.options.size());
    float squeeze = count > 4 ? 0.8f : 1, fontSize = squeeze * (usesSmallerLetters() ? 96 : 120);
    Vec2 middle(getMiddle(this).x, (getContentSize().height - area->band) / 2);
    for (int i = 0; i < count; ++i) {
        const leveltest_object_info& option = problem.options[size_t(i)];
        auto* card = createCard("sentence_button", "sentence_button_touch", option.isCorrect);
        Node* face = card->getFace();
        face->setScaleY(squeeze);
        std::string text = option.displayTarget == "sentence" ? sentences->getLocalizedSentence(option.name)
                                                              : std::to_string(option.numberValue);
        Size room = getRoomOn(face);
        place(card, createText(text, fontSize, room, palette::blue, 1), {-room.width / 2, 0}, anchor::left);
        slideIn(card, middle - Vec2(0, spread(i, count, face->getBoundingBox().size.height + kGap)), 0.2f, 0.4f);
    }
}

} // namespace LevelTest
