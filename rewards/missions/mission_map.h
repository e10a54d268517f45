#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/widgets/scroll_view.h"
#include "rewards/mission_sheet.h"

class MissionGameItemCC;

namespace HalvoGameCommon
{
class ClickHand;
}

// The scrolling map of one mission, with its stones, the marker that walks from one to the next and
// the treasure box. Its points are counted from 0, the start; point 1 is the first stone's.
class MissionMap : public ScrollView
{
public:
    using Done = std::function<void()>;

    static MissionMap* create(Size size, const std::string& missionId, int progress)
    {
        return make<MissionMap>(size, missionId, progress);
    }
    using ScrollView::init;
    bool init(Size size, const std::string& missionId, int progress); // the marker is where it has last won

    std::function<void(MissionGameItemCC*)> stonePressed;

    // --- The marker
    int getMarkerIndex() const { return markerIndex_; }
    MissionGameItemCC* getStoneAtMarker() const; // null at the start
    void hideHand();
    void walkTo(int point, Done arrived = {}); // the stone there becomes current
    void jumpToMarker();

    // --- The treasure
    void openTreasureBox(Done done);
    void scrollToTreasureBox();
    Vec2 getTreasureWorldPosition() const;

    // --- It hangs from its title
    void rollUp(); // for good
    void rollOut(float seconds);

private:
    void addPicture();
    void addStones(int progress);
    void limitPull();
    Vec2 getPoint(int index) const;
    float getCenteringPercent(float y) const;
    void arrive(int point);

    MissionSheet sheet_;
    float mapScale_ = 1, height_ = 0; // of the picture; of all that scrolls
    std::vector<MissionGameItemCC*> stones_;
    Node *treasureBox_ = nullptr, *marker_ = nullptr;
    HalvoGameCommon::ClickHand* hand_ = nullptr; // the marker's child
    int markerIndex_ = 0;
    Vec2 markerGoal_; // where it stands, or will when its walk is over
};
