#include "games/drills/light_it_up/block_row.h"

#include <numeric>

#include "gamekit/figures/places.h"
#include "gamekit/play_effect.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::LightItUp
{

enum RowDepth { kPlaceholder, kResting, kHeld };

static constexpr float kBelow = -520;
static constexpr int kPlaceholders = 10, kCandidates = 4;

static Vec2 getPlaceholder(size_t index)
{
    return {920 + spread(int(index), kPlaceholders, 1.1f * kUnit.width), kBelow};
}

// Short ones lie in a row, middling ones two by two, long ones in a column.
static Vec2 getCandidatePlace(int shortest, int index)
{
    float k = float(index), lowerRow = 120 - 1.3f * kUnit.height;
    const Vec2 twoByTwo[] = {
        {900 - 3 * kStep, 120}, {900 + kStep / 2, 120}, {890 - 5 * kStep, lowerRow}, {890 + kStep / 2, lowerRow}};
    Vec2 position = shortest == 1   ? Vec2(40 + (k + 1) * (k + 1) * kStep / 2, 0)
                    : shortest == 3 ? twoByTwo[index]
                                    : Vec2(kStep / 2, 224 - 1.05f * kUnit.height * k);
    return position + Vec2(0, kBelow);
}

// --- Laying it out

bool BlockRow::init(const Problem& problem, int startValue)
{
    problem_ = problem;
    startValue_ = startValue;
    std::vector<int> colors(LightItUpObject::kColors);
    std::iota(colors.begin(), colors.end(), 0);
    shuffle(colors);
    for (int i = std::max(startValue - 1, 0); i < problem.given; ++i)
        given_.push_back(addBar(1, colors[problem.adds() ? 0 : i % 2], {kStep * float(i - startValue), 0}));
    line_ = given_;
    if (problem.adds()) addCandidates(colors);
    return true;
}

LightItUpObject* BlockRow::addBar(int length, int color, Vec2 position)
{
    auto* bar = LightItUpObject::create(length, color);
    bar->setPosition(bar->origin = position);
    addChild(bar, kResting);
    return bar;
}

void BlockRow::addCandidates(const std::vector<int>& colors)
{
    int required = problem_.getRequired(), shortest = required <= 2 ? 1 : required <= 6 ? 3 : 7;
    for (int k = 0; k < kCandidates; ++k) {
        candidates_.push_back(addBar(shortest + k, colors[k + 1], getCandidatePlace(shortest, k)));
        candidates_.back()->setVisible(false);
    }
}

void BlockRow::showWhatIsBelow()
{
    constexpr float kOffStage = -2048, kFlight = 0.1f;
    float wait = 0;
    for (LightItUpObject* bar : candidates_) {
        bar->setPositionX(kOffStage);
        bar->setVisible(true);
        bar->runAction(act::sequence({act::delay(wait), act::moveTo(kFlight, bar->origin)}));
        wait += kFlight;
    }
    if (problem_.adds()) return;
    for (size_t i = 0; i < kPlaceholders; ++i)
        Stagecraft::addSprite(this, "block_place_holder.png", getPlaceholder(i), anchor::middle, kPlaceholder);
}

// --- How it stands

int BlockRow::getValue() const
{
    int value = std::max(startValue_ - 1, 0);
    for (const LightItUpObject* bar : line_) value += bar->getNum();
    return value;
}

Vec2 BlockRow::getEnd() const
{
    return {kStep * float(problem_.given - startValue_), 0};
}

LightItUpObject* BlockRow::getCandidate(int length) const
{
    auto found = std::ranges::find(candidates_, length, &LightItUpObject::getNum);
    return found == candidates_.end() ? nullptr : *found;
}

LightItUpObject* BlockRow::findMovable(Vec2 point) const
{
    for (LightItUpObject* bar : problem_.adds() ? candidates_ : std::vector{getLastInRow(), getLastTakenOff()})
        if (bar && bar->getBoundingBox().contains(point)) return bar;
    return nullptr;
}

bool BlockRow::isAtEnd(const LightItUpObject* bar) const
{
    constexpr float kLeeway = 50, kToTheLine = 130; // for small hands; many lay it on the numbers
    Vec2 off = bar->getPosition() - getEnd();
    return std::abs(off.x) <= kUnit.width * float(problem_.getRequired()) / 2 + kLeeway &&
           off.y <= kUnit.height / 2 + kLeeway && off.y >= -kUnit.height / 2 - kToTheLine;
}

// --- Moving bars

void BlockRow::pickUp(LightItUpObject* bar)
{
    if (line_.size() > given_.size()) {
        blockMove(line_.back(), line_.back()->origin);
        line_.pop_back();
    }
    bar->stopAllActions();
    bar->setLocalZOrder(kHeld);
    playEffect("train_pickup.mp3");
}

void BlockRow::drop(LightItUpObject* bar)
{
    if (problem_.adds()) {
        if (!isAtEnd(bar)) return putBack(bar);
        line_.push_back(bar);
        blockMove(bar, getEnd());
        return playEffect("slideopen.mp3");
    }
    if (bar == getLastTakenOff()) {
        takenOff_.pop_back();
        line_.push_back(bar);
        playEffect("train_pickup.mp3");
    } else if (line_.size() > 1) {
        line_.pop_back();
        takenOff_.push_back(bar);
        playEffect("nl_put.mp3");
    }
    putBack(bar);
}

void BlockRow::putBack(LightItUpObject* bar)
{
    blockMove(bar, bar == getLastTakenOff() ? getPlaceholder(takenOff_.size() - 1) : bar->origin);
}

void BlockRow::initBlock()
{
    line_ = given_;
    takenOff_.clear();
    for (LightItUpObject* bar : problem_.adds() ? candidates_ : given_) putBack(bar);
}

void BlockRow::blockMove(LightItUpObject* bar, Vec2 position)
{
    bar->stopAllActions();
    bar->setLocalZOrder(kResting);
    bar->runAction(act::sequence({act::moveTo(0.1f, position), act::call([this] { onSettled(); })}));
}

int BlockRow::lightUp(float delay, float interval)
{
    int lamps = 0;
    for (LightItUpObject* bar : line_) {
        bar->setBlockLightOnAnimation(delay + interval * float(lamps), interval);
        lamps += bar->getNum();
    }
    return lamps;
}

} // namespace HalvoGameCommon::LightItUp
