#include "games/words/word_windows/question_card.h"

#include "engine/scene/one_finger_listener.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/stagecraft.h"
#include "games/words/word_windows/resources.h"
#include "games/words/word_windows/window_layout.h"
#include "ui/text/vesk_label.h"

namespace MultipleChoiceWP
{

using namespace HalvoGameCommon::Stagecraft;

// Fractions of the window.
static constexpr Vec2 kStep{0.07f, 0.05f}, kStepInBag{0.04f, 0.03f};
static constexpr float kGridMiddle = 0.48f, kGridHeight = 0.8f;

static constexpr float kBesideThings = 70, kOpenHeight = 460;
static constexpr float kPictureScale = 0.5f, kInBagScale = 0.6f, kCrowdedScale = 0.9f;
static constexpr Size kRoomInBag{500, 310};
static constexpr float kShutterDrop = 35, kShutterRise = 0.75f, kCaptionRise = 30, kShadeDrop = 50;
static constexpr Vec2 kArrow{280, -230}, kNarrowArrow{252, -230};
static constexpr int kTakenOpacity = 30, kBagOpacity = 180, kInBagOpacity = 200;

QuestionCard* QuestionCard::create(const Problem& problem, size_t index, const std::string& caption, float fontSize)
{
    return make<QuestionCard>(problem, index, caption, fontSize);
}

bool QuestionCard::init(const Problem& problem, size_t index, const std::string& caption, float fontSize)
{
    bool isNarrow = problem.windows.size() == 3;
    window_ = createPicture(isNarrow ? "MC_shadewindow3.png" : "MC_shadewindow.png");
    setContentSize(window_->getContentSize());
    place(this, window_, getMiddle(this));
    bag_ =
        place(window_, createPicture(problem.isAboutTreats() ? "MC_bag_sweet.png" : "MC_bag_pet.png"), getMiddle(this));
    bag_->setOpacity(kBagOpacity);
    bag_->setVisible(false);
    addThings(problem, index);
    addShutter(isNarrow, caption, fontSize);

    auto* listener = addOneFingerListener(this); // a second finger would close it again
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        if (!covers(this, touch->getLocation())) return false;
        playSound(Sound::kTouch);
        onTouched();
        return true;
    };
    return true;
}

static bool isNamed(const MQMC_objectInfo& things, const char* name)
{
    return things.name.find(name) != std::string::npos;
}

static bool isBag(const Problem& problem, size_t index)
{
    return problem.type == ProblemType::takeAway && index == 1;
}

static int countThings(const Problem& problem, size_t index)
{
    return problem.takesFromTwenty() && index == 0 ? kMostInAWindow : problem.windows[index].value;
}

// The room of one thing, before the grid grows.
static Size getCell(const Problem& problem, size_t index, Size window)
{
    const MQMC_objectInfo& things = problem.windows[index];
    Vec2 step = kStep;
    if (isBag(problem, index))
        step = kStepInBag;
    else if (isNamed(things, "turtle"))
        step.x += 0.01f;
    else if (isNamed(things, "cupcake") || isNamed(things, "cookie"))
        step.x -= 0.01f;
    return {2 * step.x * window.width, 4 * step.y * kGridHeight * window.height};
}

// Few things are shown larger, alike in all windows, so that their size tells nothing of their number.
static float getZoom(const Problem& problem, size_t index, Size window)
{
    auto getLargest = [&](size_t i) {
        Size room = isBag(problem, i) ? kRoomInBag : Size{window.width - kBesideThings, kOpenHeight};
        return getGridZoom(countThings(problem, i), getCell(problem, i, window), room);
    };
    float zoom = getLargest(index);
    for (size_t i = 0; i < problem.windows.size(); ++i)
        if (!isBag(problem, index) && !isBag(problem, i)) zoom = std::min(zoom, getLargest(i));
    return isBag(problem, index) ? std::min(zoom, getLargest(0) / kInBagScale) : zoom;
}

void QuestionCard::addThings(const Problem& problem, size_t index)
{
    const MQMC_objectInfo& things = problem.windows[index];
    if (things.value == -1 && problem.type == ProblemType::missingPart) {
        place(window_, createPicture("MC_question.png"), getMiddle(this));
        return;
    }
    const Size window = getContentSize(), cell = getCell(problem, index, window);
    const float zoom = getZoom(problem, index, window);
    bool areCrowded = problem.windows.size() == 3 && !isNamed(things, "cupcake") && !problem.takesFromTwenty();

    for (Vec2 offset : getGridOffsets(countThings(problem, index))) {
        Vec2 at = Vec2(window.width / 2, window.height * kGridMiddle) +
                  Vec2(offset.x * cell.width / 2, offset.y * cell.height / 4) * zoom;
        Sprite* thing = things_.emplace_back(place(window_, createPicture("MC_" + things.name + ".png"), at));
        thing->setScale(kPictureScale * zoom * (isBag(problem, index) ? kInBagScale : areCrowded ? kCrowdedScale : 1));
        thing->setVisible(!isBag(problem, index));
    }
}

void QuestionCard::addShutter(bool isNarrow, const std::string& caption, float fontSize)
{
    auto [width, height] = getContentSize();
    auto* opening = ClippingRectangleNode::create({0, -4, width, height - 66});
    addChild(opening);
    shutter_ = place(opening, createPicture(isNarrow ? "MC_shadeclose_small.png" : "MC_shadeclose.png"),
                     getMiddle(this) - Vec2(0, kShutterDrop));

    std::string font = VeskFontManager::getInstance()->getVeskRoundFontName();
    Size box{0.8f * shutter_->getContentSize().width, 0};
    place(shutter_, VeskLabel::createLabelMultiline(caption, fontSize, box, font, Color::white, Align::center),
          getMiddle(shutter_) + Vec2(0, kCaptionRise));
    arrow_ = place(shutter_, createPicture("MC_shade_upbutton.png"),
                   getMiddle(shutter_) + (isNarrow ? kNarrowArrow : kArrow));
    place(this, createPicture(isNarrow ? "MC_shade3.png" : "MC_shade.png"), {width / 2, height - kShadeDrop},
          anchor::top);
}

void QuestionCard::moveShutter(bool closed)
{
    isClosed_ = closed;
    playSound(Sound::kShutter);
    float rise = closed ? 0 : kShutterRise * shutter_->getContentSize().height;
    shutter_->stopAllActions();
    shutter_->runAction(act::moveTo(0.5f, getMiddle(this) + Vec2(0, rise - kShutterDrop)));
    arrow_->setTexture(getImagePath(closed ? "MC_shade_upbutton.png" : "MC_shade_downbutton.png"));
}

void QuestionCard::fadeLast(size_t count)
{
    for (size_t i = 0; i < things_.size(); ++i)
        things_[i]->setOpacity(i + count < things_.size() ? 255 : kTakenOpacity);
}

void QuestionCard::fillBag(float delay)
{
    runAfter(bag_, delay, [this] {
        bag_->setVisible(true);
        for (Sprite* thing : things_) {
            thing->setVisible(true);
            thing->setOpacity(kInBagOpacity);
        }
    });
}

void QuestionCard::emptyBag()
{
    bag_->stopAllActions();
    bag_->setVisible(false);
    for (Sprite* thing : things_) thing->setVisible(false);
}

} // namespace MultipleChoiceWP
