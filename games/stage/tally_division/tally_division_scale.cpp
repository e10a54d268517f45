#include "games/stage/tally_division/tally_division_scale.h"

namespace HalvoGameCommon::TallyDivision
{

static constexpr Size kWide{546, 658}, kNarrow{480, 658};
static constexpr float kRingY = 18, kCountY = 120, kSinking = 10, kTallyPitch = 136, kMoveTime = 0.15f;

bool TallyDivision_scale::init(const Problem& problem)
{
    quotient_ = problem.quotient;
    bool isNarrow = problem.divisor > 3;
    setContentSize(isNarrow ? kNarrow : kWide);
    float x = getMiddle(this).x;
    body_ = addPicture(this, "scale_body.png", {x, 0}, anchor::bottom, 1);
    plate_ = addPicture(this, isNarrow ? "scale_plate_4.png" : "scale_plate_2and3.png",
                        {x, body_->getContentSize().height}, anchor::bottom);
    ring_ = addPicture(this, "scale_circle_correct.png", {x, kRingY}, anchor::bottom, 2);
    ring_->setVisible(false);
    countLabel_ = place(this, createGameLabel("0", 80, Color::black), {x, kCountY}, anchor::middle, 3);
    return true;
}

bool TallyDivision_scale::takes(size_t count) const
{
    return !isComplete() && !over_ && placed.size() + count <= kMostTallies;
}

void TallyDivision_scale::showTallyMove()
{
    int count = int(placed.size());
    countLabel_->setString(std::to_string(count));
    plate_->runAction(
        act::moveTo(kMoveTime, {getMiddle(this).x, body_->getContentSize().height - kSinking * float(count)}));
    if (count == 0) return runAfter(this, kMoveTime, [this] { over_ = false; });

    layOutTallies();
    over_ = count > quotient_;
    if (isComplete()) {
        ring_->setVisible(true);
        auto* effect = StageSpine::create("dg_correct_fx.json", kAtlas);
        place(this, effect, countLabel_->getPosition(), anchor::middle, 10)->showAndRemove("able");
        for (Tally* tally : placed) tally->show_anim_loop("correct");
        playEffect("correct.mp3");
    } else if (over_) {
        for (Tally* tally : placed) tally->show_anim_loop("wrong");
        runAfter(this, kMoveTime, [] { playEffect("tally_wrong.mp3"); });
    } else {
        for (Tally* tally : placed) tally->showAnimBasic(false);
        playEffect("tally_pin.mp3");
    }
}

void TallyDivision_scale::layOutTallies()
{
    int count = int(placed.size()), perRow = count <= 4 ? 2 : 3;
    float floor = body_->getContentSize().height + plate_->getContentSize().height - kSinking * float(count);
    for (int i = 0; i < count; ++i) {
        int row = i / perRow, inRow = std::min(perRow, count - row * perRow);
        Vec2 spot(kTallyPitch * (float(i % perRow) - float(inRow - 1) / 2), floor + Tally::kSide * float(row));
        placed[i]->stopAllActions();
        placed[i]->setOpacity(255);
        placed[i]->runAction(act::moveTo(kMoveTime, getPosition() + spot));
    }
}

} // namespace HalvoGameCommon::TallyDivision
