#include "games/memory/ice_cream/target_board.h"

#include "ui/run_after.h"

namespace HalvoGameCommon::IceCream
{

static constexpr float kGap = 56, kFirstScoopY = 95, kArrowY = -20;
static constexpr float kWidestStep = 54, kHighestRise = 138; // from scoop to scoop, and from the first to the last

bool TargetBoard::init(const Memory::GameFiles& files)
{
    files_ = files;
    for (size_t i = 0; i < kCones; ++i) {
        Sprite* cone = files.addSprite(this, "icecream_small_corn.png", {}, anchor::bottom);
        cone_ = cone->getContentSize();
        cone->setPositionX(getConeX(i));
    }
    setContentSize({getConeX(kCones - 1) + cone_.width / 2, cone_.height});
    scoops_ = place(this, Node::create(), {});
    return true;
}

float TargetBoard::getConeX(size_t cone) const
{
    return float(cone) * (cone_.width + kGap) + cone_.width / 2;
}

void TargetBoard::show(const ConePuzzle& puzzle)
{
    float step = kWidestStep;
    for (const auto& stack : puzzle.target)
        if (stack.size() > 1) step = std::min(step, kHighestRise / float(stack.size() - 1));
    scoops_->removeAllChildren();
    for (size_t i = 0; i < puzzle.target.size(); ++i) {
        Vec2 foot{getConeX(i), kFirstScoopY};
        for (int kind : puzzle.target[i]) {
            files_.addSprite(scoops_, "icecream_small_" + std::to_string(puzzle.getFlavour(kind)) + ".png", foot,
                             anchor::bottom);
            foot.y += step;
        }
    }
}

void TargetBoard::pointAt(const Stacks& target, std::function<void()> done)
{
    constexpr unsigned kBlinks = 4;
    constexpr float kFade = 0.01f, kOn = 0.4f, kOff = 0.2f, kAfter = 0.2f;
    for (size_t i = 0; i < target.size(); ++i) {
        if (target[i].empty()) continue;
        Sprite* arrow = files_.addSprite(this, "icecream_arrow.png", {getConeX(i), kArrowY}, anchor::top);
        arrow->setOpacity(0);
        auto* blink = act::sequence({act::fadeIn(kFade), act::call([this] { files_.sound("snd_icecream_arrow.mp3"); }),
                                     act::delay(kOn), act::fadeOut(kFade), act::delay(kOff)});
        arrow->runAction(act::sequence({act::repeat(blink, kBlinks), act::removeSelf()}));
    }
    runAfter(this, kBlinks * (2 * kFade + kOn + kOff) + kAfter, std::move(done));
}

} // namespace HalvoGameCommon::IceCream
