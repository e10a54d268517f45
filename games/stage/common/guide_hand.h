#pragma once

#include <vector>

#include "gamekit/guides/click_hand.h"

namespace HalvoGameCommon::StageKit
{

// The hand of hints, hidden until it has something to show. Places are those of its fingertip in its parent.
class GuideHand : public ClickHand
{
public:
    static constexpr float kPressTime = 0.5f;

    static GuideHand* create() { return make<GuideHand>(); }
    bool init() override;

    void tapAt(Vec2 place);                       // twice, and is gone
    void dragOnce(Vec2 from, Vec2 to);            // presses, moves for a second and fades on the way
    void dragAlong(const std::vector<Vec2>& way); // the same, but rests at the end before it is gone
    void holdAt(Vec2 place);                      // stays
    void hide();

private:
    void appearAt(Vec2 place);
};

} // namespace HalvoGameCommon::StageKit
