#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/widgets/scroll_view.h"

class MissionDescriptionCC;
class MissionTitleView;

// All missions, one below the other.
class MissionListView : public Node
{
public:
    using Pressed = std::function<void(const std::string& missionId)>;

    static MissionListView* create(Size size, const MissionDescriptionCC* current, Pressed pressed)
    {
        return make<MissionListView>(size, current, std::move(pressed));
    }
    using Node::init;
    bool init(Size size, const MissionDescriptionCC* current, Pressed pressed);

    void moveCurrentToCenter(); // from the top to the third place

    // The list fades, while a copy of the mission's row widens and then flies to that place in the
    // list's parent. `done` runs when it is there; the copy goes with the list.
    void openMission(const std::string& missionId, Vec2 titlePosition, std::function<void()> done);

private:
    MissionTitleView* findMissionTitleView(const std::string& missionId) const;

    ScrollView* scrollView_ = nullptr;
    std::vector<MissionTitleView*> rows_;
    MissionTitleView* currentRow_ = nullptr;
};
