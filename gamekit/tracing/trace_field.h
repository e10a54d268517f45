#pragma once

#include <functional>
#include <optional>

#include "gamekit/tracing/trace_cursor.h"
#include "gamekit/tracing/trace_effects.h"
#include "gamekit/tracing/trace_glyph_node.h"
#include "gamekit/tracing/trace_scroll_view.h"

namespace HalvoGameCommon
{

// Shows the glyph of a knot file, and lets the child drag a cursor along it, stroke by stroke.
// Give it a size and its settings, and add it; after later changes call refreshChildNodes().
class TraceField : public Node
{
public:
    static TraceField* create() { return make<TraceField>(); }
    static TraceField* createWithCustomCursor(const std::string& file);
    bool init() override;

    // --- Settings
    std::string knotFilePath;
    TraceFieldStyle style;
    float glyphSpacing = -100;
    bool debugLayout = true; // a fixed area before a yellow ground

    std::string customCursorFile, pickedCursorImage;
    std::string cursorOverlayImage, cursorEffectImage; // on it; the second flashes when it appears
    Color pickedCursorColor = Color::black;
    float cursorNormalScale = 1.75f, cursorPickedScale = 2.1f;
    float pickRadius = 250;

    bool touchEnabled = true, cursorEnabled = true;
    bool guideEnabled = false; // a child who does nothing hears the guide's sound
    std::string guideSoundName;
    TraceEffects effects{*this};

    using Callback = std::function<void(TraceField*)>;
    Callback touchBeganCallback, touchMovedCallback, touchEndedCallback;
    Callback traceProgressCallback, glyphChangedCallback, traceFinishedCallback;
    Callback strokeCompletedCallback; // not for a glyph's last

    void refreshChildNodes();                       // the trace begins anew
    void completeTracing(float speed, float pause); // by itself: points a second, seconds between strokes

    // --- To read
    TraceString traceString;
    TraceIndex traceIndex;
    Ref<TraceScrollView> scrollView;
    std::vector<Ref<TraceGlyphNode>> glyphNodes;
    Ref<TraceCursor> cursor;

    bool traceWorkFinished() const { return traceIndex.isEnd(); }
    Vec2 getCursorPoint() const { return cursor->position; } // in its glyph's node
    std::vector<Vec2> getWayAhead() const;                   // to the stroke's end, in the world

    void onEnter() override;
    void onExit() override;
    void update(float seconds) override;

protected:
    ~TraceField() override;

private:
    struct AutoTracing {
        float speed, pause;
        size_t stroke;
        float pauseLeft = 0;
    };

    void loadString();
    void addGlyphs(int z);
    void makeCursor(int z);
    void updateCursorPoint();
    void updatePassedIndex(const TraceIndex& index);

    bool handleTouchBegan(Touch* touch);
    void handleTouchMoved(Touch* touch);
    void handleTouchEnded();
    void handleTouchCancelled();
    bool handleActiveTouchEvent(Touch* touch);
    void handlePassiveTouchEvent();
    void advanceTracing(float seconds);
    void tell(const Callback& callback);

    void playTraceSound();
    void clearTraceSound();
    void runGuide(float seconds);
    void stopGuide();

    Ref<Node> debugLayer_;
    bool touching_ = false; // the finger leads the cursor
    int finger_ = 0;
    size_t previousGlyphIndex_ = 0, reportedGlyphIndex_ = 0;
    float idleTime_ = 0;
    std::optional<int> traceSound_, guideSound_;
    std::optional<AutoTracing> auto_;
};

} // namespace HalvoGameCommon
