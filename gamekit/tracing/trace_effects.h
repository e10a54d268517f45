#pragma once

#include <string>

#include "engine/engine.h"

namespace engine
{
class Skeleton;
}

namespace HalvoGameCommon
{

class TraceField;
class TraceGlyph;

// Small celebrations on a tracing field: at each quarter of a glyph unless told otherwise, and at its end.
class TraceEffects
{
public:
    explicit TraceEffects(TraceField& field) : field_(field) {}

    // A skeleton's files without their endings; it plays "fx_ani0" to "fx_ani3" and "fx_ani_final". None: no effects.
    std::string effectAnimationFile;
    std::string effectSoundPrefix; // 0.mp3 to 4.mp3 follow it
    bool milestoneEffects = false; // after each stroke
    bool playFinalSound = true;
    void setEffectForEachStroke(int step, bool withFinalSound); // every so many points

    // --- For the field
    void follow();                      // each frame
    void finishGlyph(size_t lastGlyph); // before the cursor goes to another one
    void clear();

private:
    void showMilestone(size_t passed);
    void showStrokeSteps(const TraceGlyph& glyph);
    void showQuarters(const TraceGlyph& glyph, size_t passed);
    bool showFinal(Vec2 point);

    Skeleton* show(const std::string& name, const std::string& animation, Vec2 pointInGlyph);
    void showBriefly(int number, Vec2 pointInGlyph);
    void removeQuarters();
    void playSound(int number) const;
    int countSound();

    TraceField& field_;
    size_t lastMilestone_ = 0;
    int soundCounter_ = 0;
    bool eachStroke_ = false;
    int step_ = 0, threshold_ = 0;
    size_t lastStroke_ = 0;
};

} // namespace HalvoGameCommon
