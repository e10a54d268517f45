/*
 * Offers a few buttons of which one is right. The problem type decides the layout: a picture
 * beside numbers, or an attribute beside pictures. Buttons are built locked, problemStart()
 * unlocks them, and a tap goes to chooseRight() or chooseWrong(). A wrong button locks itself for
 * its shake and may be tried again, while a right one ends the problem through onProblemCorrect().
 */
#include "games/shapes/study_game/multiple_choice_problem_view.h"

#include "engine/animation/skeleton.h"
#include "engine/widgets/button.h"
#include "gamekit/spine_util.h"
#include "games/shapes/study_game/study_look.h"

namespace HalvoGameCommon::MathStudyGame
{

using namespace Stagecraft;

static constexpr Size kTextButton{404, 396}, kPictureButton{704, 390};
static constexpr float kGap = 56, kGridDrop = 48, kPictureWidth = 380, kPressedDrop = 12;
static constexpr Color kChosen{75, 85, 232};

MultipleChoiceProblemView* MultipleChoiceProblemView::create(Size size, const MultipleChoiceProblemData& data,
                                                             const ConceptCardData* card)
{
    return make<MultipleChoiceProblemView>(size, data, card);
}

bool MultipleChoiceProblemView::init(Size size, const MultipleChoiceProblemData& data, const ConceptCardData* card)
{
    // Copied before anything else, because offersPictures() and the building of the buttons read
    // data_.
    data_ = data;
    setContentSize(size);
    Vec2 middle = addHalves(data_.question);
    if (offersPictures())
        addAttribute(middle);
    else
        place(this, Sprite::create(getImagePath_content(data_.picture)), middle);
    if (!offersPictures()) addOnlooker(); // else there is no room
    addChoices();
    createConceptCardButton(card);
    return true;
}

// "Faces : 6"
void MultipleChoiceProblemView::addAttribute(Vec2 middle)
{
    Label *name = createBold(translate(data_.attributeKey) + " : ", 120), *value = createNumber(data_.attributeValue);
    float nameWidth = name->getContentSize().width, width = nameWidth + value->getContentSize().width;
    Node* line = place(this, createGroup({width, 0}), middle);
    // Shrinks a long line but does not enlarge a short one. In a view 2000 wide with margin 120
    // there is room for 760, so a line of 950 is scaled to 0.8.
    line->setScale(std::min(1.f, (getContentSize().width / 2 - 2 * getMargin()) / width));
    place(line, name, {}, anchor::left);
    place(line, value, {nameWidth, 0}, anchor::left);
}

void MultipleChoiceProblemView::addChoices()
{
    Size size = offersPictures() ? kPictureButton : kTextButton;
    // Rows are rounded up: three choices in two columns give (3 + 1) / 2 = 2.
    int columns = offersPictures() ? 1 : 2, count = int(data_.choices.size()), rows = (count + columns - 1) / columns;
    Vec2 middle(getContentSize().width * 3 / 4, getContentSize().height / 2 - kGridDrop);
    for (int i = 0; i < count; ++i) {
        // Offsets from the middle of the grid, filled row by row from the top left. For two
        // columns of text buttons x is -230 or 230, as 404 + 56 = 460; two rows lie at 226 and
        // -226. An odd last choice stays in the left column.
        Vec2 offset((float(i % columns) - float(columns - 1) / 2) * (size.width + kGap),
                    (float(rows - 1) / 2 - float(i / columns)) * (size.height + kGap));
        choiceButtons_.push_back(place(this, createChoice(data_.choices[size_t(i)], size), middle + offset));
    }
}

Button* MultipleChoiceProblemView::createChoice(const std::string& choice, Size size)
{
    auto* button = Button::create(getImagePath_ui("multi_default_btn.png"), getImagePath_ui("multi_pressed_btn.png"));
    button->setName("choice_" + choice);
    button->setScale9Enabled(true);
    button->setContentSize(size);
    button->setTouchEnabled(false);

    Node* content =
        offersPictures() ? static_cast<Node*>(Sprite::create(getImagePath_content(choice))) : createNumber(choice);
    // Brings pictures to one width; their heights follow from their own proportions.
    if (offersPictures()) content->setScale(kPictureWidth / content->getContentSize().width);
    place(button, content, getMiddle(button));

    // Moves the content down with the pressed button. It comes back up when the finger slides off,
    // since the button is then no longer highlighted, or when the touch ends.
    button->setTouchEventListener([button, content](Widget*, TouchEvent event) {
        bool isDown = event == TouchEvent::began || (event == TouchEvent::moved && button->isHighlighted());
        content->setPosition(getMiddle(button) - Vec2(0, isDown ? kPressedDrop : 0));
    });
    // Whether this choice is right is settled here, by comparing text, so it must be spelt exactly
    // like correctChoice.
    button->setClickListener([this, button, content, isRight = choice == data_.correctChoice](Widget*) {
        if (isProblemStarted()) isRight ? chooseRight(button, content) : chooseWrong(button, content);
    });
    return button;
}

void MultipleChoiceProblemView::problemStart()
{
    ProblemViewBase::problemStart();
    for (Button* button : choiceButtons_) button->setTouchEnabled(true);
}

void MultipleChoiceProblemView::chooseRight(Button* button, Node* content)
{
    button->loadTextureNormal(getImagePath_ui("multi_correct_btn.png"));
    auto* burst =
        SpineUtil::createSkeletonAnimation(getImagePath_ui("correct_fx.json"), getImagePath_ui("correct_fx.atlas"));
    // Set on the view at the button's position, which works because the buttons are direct
    // children of the view.
    place(this, burst, button->getPosition())->setAnimation(0, "appear", false)->onComplete = [burst](auto*) {
        burst->setVisible(false);
    };
    // Only numbers are labels, so a right picture gets neither the colour nor this sound.
    if (auto* label = dynamic_cast<Label*>(content)) {
        label->setTextColor(kChosen);
        playEffect("sfx_math_studygame_right.mp3");
    }
    onProblemCorrect();
}

void MultipleChoiceProblemView::chooseWrong(Button* button, Node* content)
{
    if (!offersPictures()) {
        content->setOpacity(76);
        playEffect("sfx_math_studygame_wrong.mp3");
    }
    // Only this button is locked while it shakes; the others still take an answer.
    button->setTouchEnabled(false);
    runSteps(button, {shake(10), act::call([button, content] {
                          button->setTouchEnabled(true);
                          content->setOpacity(255);
                      })});
    onProblemMiss();
}

void MultipleChoiceProblemView::onProblemCorrect()
{
    ProblemViewBase::onProblemCorrect();
    for (Button* button : choiceButtons_) {
        // Without this, a button still shaking from a wrong choice would reach its last step and
        // turn its touch on again after the problem is over.
        button->stopAllActions();
        button->setTouchEnabled(false);
    }
}

} // namespace HalvoGameCommon::MathStudyGame
