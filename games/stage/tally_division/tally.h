#pragma once

#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"

namespace HalvoGameCommon::TallyDivision
{

using namespace StageKit;

inline constexpr char kAtlas[] = "division_group.atlas";

// One of the little ones that are shared out. It stands on its position.
class Tally : public StageSpine
{
public:
    static constexpr float kSide = 120;
    enum class State { onTray, gathered, onPlate };

    bool init() override;
    void showAnimBasic(bool randomStart); // one idle move after the other
    void setShadow(bool shown);

    State state = State::onTray;
    Vec2 homePosition;
};

} // namespace HalvoGameCommon::TallyDivision
