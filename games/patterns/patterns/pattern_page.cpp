#include "games/patterns/patterns/pattern_page.h"

#include "gamekit/dragging/vesk_slot.h"
#include "gamekit/play_effect.h"
#include "gamekit/simple_util.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Patterns
{

using Stagecraft::addSprite;
using Kind = Theme::Kind;

static constexpr float kWidth = 2048;
static constexpr float kBetweenThings = 10, kGap = 100, kBetweenNumbers = 150, kBetweenChoices = 150;

static float getWidth(const Node* node)
{
    return node->getContentSize().width;
}

// --- Building

PatternPage* PatternPage::create(const Problem& problem, const Theme::Pictures& pictures)
{
    return make<PatternPage>(problem, pictures);
}

bool PatternPage::init(const Problem& problem, const Theme::Pictures& pictures)
{
    problem_ = problem;
    pictures_ = pictures;
    addRoom();
    addRow();
    addChoices();
    return true;
}

void PatternPage::addRoom()
{
    constexpr float kCoarse = 2, kWiden = 1.05f;
    const Theme& theme = *problem_.theme;
    auto* room = Sprite::create(getImagePath(theme.showsNumbers() ? "bg2.png" : "bg.png"));
    place(this, room, {kWidth / 2, 0}, anchor::bottom)->setScale(kCoarse * kWiden, kCoarse);
    roomWidth_ = getWidth(room) * kCoarse * kWiden;
    addSprite(this, theme.furniture, {kWidth / 2, theme.furnitureY},
              theme.kind == Kind::train ? anchor::middle : anchor::bottom);
}

PatternObject::Look PatternPage::getLook(size_t element) const
{
    if (!problem_.theme->showsNumbers()) return getLook(problem_.elements[element]);
    size_t rank = problem_.isRising ? element + 1 : problem_.elements.size() - element;
    return {pictures_[std::min(rank, pictures_.size()) - 1], int(rank)};
}

// A wrong number looks like one of the right ones.
PatternObject::Look PatternPage::getLook(const std::string& choice) const
{
    if (!problem_.theme->showsNumbers()) return {pictures_[size_t(choice[0] - 'A')]};
    std::vector<size_t> blanks(problem_.blanks.begin(), problem_.blanks.end());
    auto own = std::ranges::find_if(blanks, [&](size_t blank) { return problem_.elements[blank] == choice; });
    return getLook(own == blanks.end() ? pick(blanks) : *own);
}

void PatternPage::addRow()
{
    const Theme& theme = *problem_.theme;
    std::vector<Node*> row;
    float end = 0; // the last thing's right edge, or the last number's middle
    for (size_t i = 0; i < problem_.elements.size(); ++i) {
        auto* object = PatternObject::create(&theme, problem_.elements[i], getLook(i));
        Node* node = problem_.blanks.contains(i) ? addBlank(object) : given_.emplace_back(object);
        if (problem_.gaps.contains(i)) end += kGap;
        if (end > 0) end += theme.showsNumbers() ? kBetweenNumbers : theme.kind == Kind::train ? 0 : kBetweenThings;
        node->setPositionX(end + getWidth(node) / 2);
        end += theme.showsNumbers() ? getWidth(node) / 2 : getWidth(node);
        row.push_back(node);
    }
    if (theme.kind == Kind::train) {
        engine_ = PatternObject::createEngine(&theme);
        engine_->setVisible(false);
        row.push_back(engine_);
    }
    float left = (kWidth - end) / 2 - (theme.showsNumbers() ? 50 : 0);
    for (Node* node : row) place(this, node, {left + node->getPositionX(), theme.rowY}, node->getAnchorPoint());
}

// It hides its answer, for the hint.
Node* PatternPage::addBlank(PatternObject* answer)
{
    auto* slot = VeskSlot::create(answer->getContentSize(), answer->getTitle(), getImagePath("questionmark.png"));
    Node* mark = slot->getBackground();
    mark->setScale(problem_.theme->showsNumbers() ? std::min(1.f, getWidth(slot) / getWidth(mark)) : 0.8f);
    if (problem_.theme->kind != Kind::train) {
        slot->setAnchorPoint(anchor::bottom);
        mark->setAnchorPoint(anchor::bottom);
        mark->setPositionY(30);
    }
    place(slot, answer, {}, anchor::bottomLeft)->setVisible(false);
    hints_.push_back(answer);
    return slots_.emplace_back(slot);
}

void PatternPage::addChoices()
{
    float width = -kBetweenChoices;
    for (const std::string& value : problem_.choices) {
        choices_.push_back(PatternObject::create(problem_.theme, value, getLook(value)));
        width += getWidth(choices_.back()) + kBetweenChoices;
    }
    float left = (kWidth - width) / 2;
    for (PatternObject* choice : choices_) {
        place(this, choice, {left + getWidth(choice) / 2, problem_.theme->choicesY}, choice->getAnchorPoint());
        left += getWidth(choice) + kBetweenChoices;
        choice->setOriginPos(choice->getPosition());
        choice->registerSlot(slots_);
        choice->setEnable(true);
        choice->onPlaced = [this] { onPlaced(); };
        choice->onMissed = [this] { onMissed(); };
    }
}

// --- Playing

VeskSlot* PatternPage::getLastFreeSlot() const
{
    auto found = std::find_if(slots_.rbegin(), slots_.rend(), [](VeskSlot* slot) { return slot->isFree(); });
    return found == slots_.rend() ? nullptr : *found;
}

PatternObject* PatternPage::getChoiceFor(const VeskSlot* slot) const
{
    for (PatternObject* choice : choices_)
        if (choice->isEnable() && choice->getTitle() == slot->getAnswer()) return choice;
    return nullptr;
}

void PatternPage::setHintShown(bool shown)
{
    for (size_t i = 0; i < slots_.size(); ++i) {
        if (slots_[i]->isFree()) shown ? slots_[i]->enableOver() : slots_[i]->disableOver();
        hints_[i]->setVisible(shown && slots_[i]->isFree());
    }
}

// --- The finished pattern

void PatternPage::showClearAnimation(std::function<void()> solved, std::function<void()> done)
{
    constexpr float kBeat = 0.3f, kRest = 0.35f, kFading = 1, kDriving = 2.6f;
    std::vector<PatternObject*> row = given_, leftovers;
    for (PatternObject* choice : choices_) {
        (choice->isEnable() ? leftovers : row).push_back(choice);
        choice->setEnable(false);
    }
    std::ranges::sort(row, {}, &Node::getPositionX);

    float time = kBeat;
    for (PatternObject* object : row) {
        runAfter(object, time, [object] { object->cheer(); });
        time += kBeat;
    }
    time += kRest;

    if (engine_) {
        fadeAway(leftovers, 2);
        driveAway(row, time);
        return runAfter(this, time + kDriving, [=] { solved(), done(); });
    }
    runAfter(this, time, [=, this] {
        solved();
        fadeAway(row, kFading);
        fadeAway(leftovers, kFading);
    });
    runAfter(this, time + kFading, done);
}

void PatternPage::fadeAway(const std::vector<PatternObject*>& objects, float seconds)
{
    for (PatternObject* object : objects) {
        SimpleUtil::setOpacityAll(object, 255);
        object->runAction(act::fadeOut(seconds));
    }
}

// The engine backs in, all close up to the last car, and the train leaves.
void PatternPage::driveAway(const std::vector<PatternObject*>& cars, float start)
{
    constexpr float kCoupling = 0.3f, kUntilLeaving = 0.6f, kLeaving = 2;
    engine_->setPositionX(engine_->getPositionX() + (kWidth - roomWidth_) / 2 - 400);
    engine_->setVisible(true);
    runAfter(this, start + 0.2f, [] { playEffect("pattern_train_join.mp3"); });
    runAfter(this, start + kUntilLeaving, [] { playEffect("pattern_train_exit.mp3"); });

    std::vector<PatternObject*> fromBehind(cars.rbegin(), cars.rend());
    fromBehind.push_back(engine_);
    float edge = cars.back()->getPositionX() + getWidth(cars.back()) / 2;
    for (PatternObject* car : fromBehind) {
        float way = car->getPositionX() - (edge - getWidth(car) / 2);
        edge -= getWidth(car);
        runAfter(car, start, [=] {
            car->turnWheels(kCoupling, way);
            car->runAction(act::moveBy(kCoupling, {-way, 0}));
        });
        runAfter(car, start + kUntilLeaving, [=, this] {
            car->turnWheels(kLeaving, kWidth);
            car->runAction(act::moveBy(kLeaving, {-roomWidth_, 0}));
        });
    }
}

} // namespace HalvoGameCommon::Patterns
