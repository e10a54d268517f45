/*
 * Fills a button that stands for one choice and keeps track of whether it is selected. The methods
 * that set a kind of card begin with setUp(), which stores the choice and loads the textures; what
 * they draw afterwards reads choice_ and the card's size, so that order has to stay. A face is
 * either a figure, scaled as a whole by addFigure(), or a picture and text placed by
 * displayOptionCard().
 */
#include "practice/views/practice_choice_card.h"

#include "audio/play_sound.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/figures/places.h"
#include "practice/subviews/practice_subview_clock.h"
#include "practice/subviews/practice_subview_table.h"
#include "practice/subviews/practice_subview_text.h"
#include "ui/place.h"

using enum PracticeFormat;
using Subview = PracticeSubview;

static constexpr float kFaceY = 0.55f; // the middle of what lies above the card's lip

void PracticeChoiceCard::setUp(const PracticeChoiceUnitInfo& choice, const std::string& normal,
                               const std::string& pressed)
{
    choice_ = choice;
    loadTextures(Subview::getArt(normal + ".png"), Subview::getArt(pressed + ".png"), "");
    setTouchEventListener([this](Widget*, TouchEvent event) {
        // A cancelled touch is no click, so the look goes back to what selected_ says.
        if (event == TouchEvent::cancelled) setHighlighted(selected_);
    });
    setClickListener([this](Widget*) {
        playCommonSound("button");
        // Toggled before the callback, which can thus rely on the new state.
        setHighlighted(selected_ = !selected_);
        if (pressedCallback) pressedCallback();
    });
}

void PracticeChoiceCard::setSquareCard(const PracticeChoiceUnitInfo& choice, int style, PracticeFormat format)
{
    std::string picture = "practiceQuiz_option_square-" + std::to_string(style);
    setUp(choice, picture + "_normal", picture + "_touch");
    // For the two clock formats the choice's text is the time to show, so it goes to the clock and
    // is not written out.
    if (format != textAndClocks && format != timeAndClocks) return displayOptionCard(format, 0.38f);
    auto* clock = make<PracticeSubviewClock>();
    clock->showAnalogClock(choice.text, true);
    addFigure(clock);
}

void PracticeChoiceCard::setRectangleCard(const PracticeChoiceUnitInfo& choice, int style, PracticeFormat format)
{
    std::string picture = "practiceQuiz_option_rectangle-" + std::to_string(style);
    setUp(choice, picture + "_normal", picture + "_touch");
    displayOptionCard(format, 0.4f);
}

void PracticeChoiceCard::setSquareGraphCard(const PracticeChoiceUnitInfo& choice)
{
    setUp(choice, "practice_option_data_square", "practice_option_data_square_touch");
    auto* graph = make<PracticeSubviewTable>();
    graph->displayVerticalGraph(choice);
    addFigure(graph);
}

void PracticeChoiceCard::setRectangleTableCard(const PracticeChoiceUnitInfo& choice)
{
    setUp(choice, "practice_option_data_rectangle", "practice_option_data_rectangle_touch");
    auto* numbers = make<PracticeSubviewTable>();
    numbers->displayVerticalTableAtOption(choice, getContentSize().width);
    addFigure(numbers);
}

void PracticeChoiceCard::setTextScale(float scale)
{
    // Clock, graph and table cards make no text here. The new scale replaces the one that
    // displayOptionCard() chose to fit the width.
    if (text_) text_->setScale(scale);
}

// --- What it shows

void PracticeChoiceCard::addFigure(PracticeSubview* figure, float margin)
{
    constexpr float kLip = 16;
    auto [width, height] = getContentSize();
    addChild(figure);
    // The lip is left free at the bottom: a 400 x 300 card with a margin of 36 leaves a box at
    // (36, 52) of 328 x 212.
    figure->fitInto({margin, margin + kLip, width - 2 * margin, height - 2 * margin - kLip});
}

void PracticeChoiceCard::displayOptionCard(PracticeFormat format, float fontShare)
{
    auto [width, height] = getContentSize();
    bool hasCaption = format == textAndCaptions || format == pictureAndCaptions;
    // A picture that repeats is drawn as a group of objects. A single one makes room for a
    // caption: on a card 300 high its middle moves from 165 down to 132 and its greatest height
    // from 240 to 165.
    if (choice_.hasImage && choice_.image.repeat >= 2)
        displayObjects();
    else if (choice_.hasImage)
        displayPicture((hasCaption ? 0.8f : 1) * kFaceY * height, (hasCaption ? 0.55f : 0.8f) * height);
    // In the picture formats a text is left out even if the choice has one.
    if (format == pictureAndPictures || format == textAndPictures || choice_.text.empty()) return;

    std::string text =
        LanguageManager::getInstance()->isEn() ? VeskUtil::convertFirstLetterToUppercase(choice_.text) : choice_.text;
    float fontSize = (hasCaption ? 50 : fontShare * height) * PracticeSubviewText::getLanguageFactor();
    text_ = place(this, Subview::createText(text, fontSize), {width / 2, (hasCaption ? 0.83f : kFaceY) * height});
    // Only ever shrinks. The sides keep 7% of the width free, but at least 40 in all: on a card
    // 400 wide a label of 450 gets 360 / 450 = 0.8.
    text_->setScale(std::min(1.f, (width - std::max(0.07f * width, 40.f)) / text_->getContentSize().width));
}

void PracticeChoiceCard::displayPicture(float y, float mostHeight)
{
    // A copy, so that the colour filled in here does not end up in choice_.
    PracticeImageUnitInfo image = choice_.image;
    if (image.color.empty()) image.color = "ForAnswer";
    Sprite* picture = place(this, Subview::getImage(image), {getMiddle(this).x, y});
    Size size = picture->getBoundingBox().size;
    // The size was measured with the picture's present scale, so the factor multiplies that scale.
    // The 1 keeps small pictures from being enlarged.
    picture->setScale(picture->getScale() *
                      std::min({1.f, 0.9f * getContentSize().width / size.width, mostHeight / size.height}));
}

// Dark, in rows of five
void PracticeChoiceCard::displayObjects()
{
    auto* objects = make<PracticeSubview>();
    int count = choice_.image.repeat;
    for (int i = 0; i < count; ++i) {
        auto* object = Sprite::create(Subview::getArt(choice_.image.fileName));
        // Art higher than 150 is cut to a fifth, other art to half. The step below uses the scaled
        // size, and addFigure() then fits the whole group to the card.
        object->setScale(object->getContentSize().height > 150 ? 0.2f : 0.5f);
        object->setColor(Subview::kInk);
        Vec2 step = Vec2(object->getBoundingBox().size) + Vec2(1, 1);
        place(objects, object, HalvoGameCommon::placeInRows(count, {step})[size_t(i)]);
    }
    addFigure(objects, 36);
}
