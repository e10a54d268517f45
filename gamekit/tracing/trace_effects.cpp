/*
 * Shows skeleton effects and plays their sounds as tracing goes on. follow runs in the frames in
 * which the cursor stays on its glyph and picks milestones, stroke steps or quarters by the
 * settings; at the end of the string it shows the final effect. finishGlyph does that for a glyph
 * being left, while the cursor still hangs on it, because show converts points through the
 * cursor's parent. Quarter and final effects are children of the field, and their names tell
 * whether they were shown already.
 */
#include "gamekit/tracing/trace_effects.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/spine_util.h"
#include "gamekit/tracing/trace_field.h"
#include "ui/run_after.h"

namespace HalvoGameCommon
{

constexpr int kFinal = 4; // the number of the last effect and of its sound

static std::string nameOf(int effect)
{
    return "fx_" + std::to_string(effect);
}

static Vec2 endOf(const TraceStroke& stroke)
{
    return stroke.samplePoints().back().position;
}

void TraceEffects::setEffectForEachStroke(int step, bool withFinalSound)
{
    threshold_ = step_ = step;
    eachStroke_ = true;
    playFinalSound = withFinalSound;
    lastStroke_ = 0;
}

// --- When

void TraceEffects::follow()
{
    if (effectAnimationFile.empty()) return;
    const TraceIndex& index = field_.traceIndex;
    if (index.isEnd()) {
        removeQuarters();
        // This runs in every frame at the end, but showFinal is true only when it has just added
        // the effect, so the sound plays once.
        if (showFinal(field_.getCursorPoint())) playSound(milestoneEffects ? countSound() : kFinal);
        return;
    }
    const TraceGlyph& glyph = field_.traceString.at(index.glyphIndex);
    size_t passed = glyph.countPointsBefore(index.strokeIndex) + index.pointIndex;
    if (milestoneEffects) showMilestone(passed);
    if (eachStroke_) showStrokeSteps(glyph);
    if (!milestoneEffects && !eachStroke_) showQuarters(glyph, passed);
}

void TraceEffects::finishGlyph(size_t lastGlyph)
{
    lastMilestone_ = 0;
    const TraceIndex& index = field_.traceIndex;
    if (effectAnimationFile.empty() || !field_.cursor->getParent() || (!index.isEnd() && index.glyphIndex == 0)) return;
    // The old final effect has to go first, or showFinal would take it for this glyph's and show
    // nothing.
    clear();
    const TraceString& string = field_.traceString;
    const auto& strokes = string.at(index.isEnd() ? string.size() - 1 : lastGlyph).strokes();
    if (!showFinal(strokes.empty() ? Vec2() : endOf(strokes.back()))) return;
    playSound(milestoneEffects ? countSound() : kFinal);
    soundCounter_ = 0;
}

void TraceEffects::showMilestone(size_t passed)
{
    // With strokes of 30 and 20 points, passed is 30 at the start of the second and shows once; at
    // the start of the first it is 0, which isn't above lastMilestone_.
    if (field_.traceIndex.pointIndex != 0 || passed <= lastMilestone_) return;
    lastMilestone_ = passed;
    show(nameOf(1), "fx_ani1", field_.getCursorPoint());
    playSound(countSound());
}

void TraceEffects::showStrokeSteps(const TraceGlyph& glyph)
{
    size_t stroke = field_.traceIndex.strokeIndex;
    int point = int(field_.traceIndex.pointIndex), points = int(glyph.strokes()[stroke].samplePoints().size());
    if (stroke != 0 && point == 0 && stroke != lastStroke_) {
        showBriefly(0, endOf(glyph.strokes()[std::min(lastStroke_, stroke)]));
        if (playFinalSound) playSound(kFinal);
        lastStroke_ = stroke;
        threshold_ = step_;
    } else if (point >= threshold_) {
        // A step of 10 in a stroke of 35 points gives effects 1 and 2 at points 10 and 20, but
        // none at 30, since 30 + 5 isn't below 35.
        if (threshold_ + step_ / 2 < points) {
            int number = step_ == 0 ? 0 : point / step_ % 3;
            showBriefly(number, field_.getCursorPoint());
            playSound(number);
        }
        threshold_ = std::min(threshold_ + step_, points);
    }
}

void TraceEffects::showQuarters(const TraceGlyph& glyph, size_t passed)
{
    // 103 points make quarters of 25, so the effects are due at 25, 50 and 75. A jump over several
    // of them shows each one.
    size_t quarter = glyph.countPointsBefore(glyph.strokes().size()) / 4;
    for (int number : {3, 2, 1}) {
        if (passed < quarter * size_t(number) || field_.getChildByName(nameOf(number))) continue;
        show(nameOf(number), "fx_ani" + std::to_string(number), field_.getCursorPoint());
        playSound(number);
    }
}

// True when its sound is due
bool TraceEffects::showFinal(Vec2 point)
{
    if (field_.getChildByName(nameOf(kFinal))) return false;
    show(nameOf(kFinal), "fx_ani_final", point);
    return playFinalSound;
}

// --- How

Skeleton* TraceEffects::show(const std::string& name, const std::string& animation, Vec2 pointInGlyph)
{
    auto* effect = SpineUtil::createSkeletonAnimation(effectAnimationFile + ".json", effectAnimationFile + ".atlas");
    effect->setPosition(field_.convertToNodeSpace(field_.cursor->getParent()->convertToWorldSpace(pointInGlyph)));
    effect->setAnimation(0, animation, false);
    field_.addChild(effect, field_.cursor->getLocalZOrder() - 1, name);
    return effect;
}

void TraceEffects::showBriefly(int number, Vec2 pointInGlyph)
{
    Skeleton* effect = show("fx_each_" + std::to_string(number), "fx_ani_final", pointInGlyph);
    // It goes 0.05 seconds after completion, not inside the skeleton's own callback. clear doesn't
    // look for its name, so it has to remove itself.
    effect->setCompleteListener([effect](auto*) { runAfter(effect, 0.05f, [effect] { effect->removeFromParent(); }); });
}

void TraceEffects::removeQuarters()
{
    for (int number : {1, 2, 3}) field_.removeChildByName(nameOf(number));
}

void TraceEffects::clear()
{
    removeQuarters();
    field_.removeChildByName(nameOf(kFinal));
}

void TraceEffects::playSound(int number) const
{
    if (effectSoundPrefix.empty()) return;
    HalvoGameSoundManager::getInstance()->playEffectSound(effectSoundPrefix + std::to_string(number) + ".mp3");
}

// 1, 2, 3, 4, 1 ...
int TraceEffects::countSound()
{
    return soundCounter_ = soundCounter_ % kFinal + 1;
}

} // namespace HalvoGameCommon
