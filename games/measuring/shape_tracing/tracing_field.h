#pragma once

#include <functional>

#include "games/measuring/shape_tracing/pencil_sound.h"
#include "games/measuring/shape_tracing/tracing_guideline.h"

namespace engine
{
class RenderTexture;
}

namespace HalvoGameCommon::Tracing
{

// A shape in thick lines, along which the child drags an arrow. A finger may go on from stroke to stroke, and let go
// shortly before a stroke's end. Of several, the last that is put down or led near the arrow traces.
class TracingField : public Layer
{
public:
    static TracingField* create() { return make<TracingField>(); }
    bool init() override;

    // Around the field's middle. Without a stroke the field stays empty.
    void setProblem(Vec2 scale, Vec2 offset, const Json::Value& strokes);
    void setLabelText(const std::string& text);
    void disableReaction() { reactionEnabled_ = false; } // until the next problem

    std::function<void()> problemCompletedCallback;

    std::vector<Vec2> getWayAhead() const; // to the stroke's end, in the world

    void onExit() override;
    void update(float) override;

private:
    bool followFinger(const Touch* touch, bool isNew);
    void leavePath(Vec2 finger);
    void letGo();
    void advanceToNextPoint();
    void advanceToNextGroup();

    void drawDots(size_t from, size_t to, Color color);
    void placeCursor();
    Vec2 getPoint(size_t index) const { return guideline_.getPoints()[index]; }
    size_t getLastIndex() const { return guideline_.getGroupEnd(group_) - 1; }

    TracingGuideline guideline_;
    size_t current_ = 0, target_ = 0, group_ = 0; // the finger has reached the target; the next frame follows
    bool reactionEnabled_ = false, tracingReady_ = false;
    std::optional<int> finger_;
    PencilSound pencil_;

    RenderTexture* canvas_ = nullptr;
    Node *cursor_ = nullptr, *caption_ = nullptr;
};

} // namespace HalvoGameCommon::Tracing
