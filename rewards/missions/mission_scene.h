#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"
#include "ui/vesk_layer.h"

class MissionDescriptionCC;
class MissionListView;
class MissionMap;
class MissionTitleView;
class TitleBar2;

// The child's current mission as a map, which rolls up to show the list of all. Its games are
// pushed over it; whenever it is entered the marker catches up with the child's record, and
// behind the last stage there is a key.
class MissionScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void addArea();
    void addDebugButtons();
    void loadMission(bool visible);
    int getProgress() const;
    Vec2 getTitlePosition() const;
    void setBusy(bool on);

    void markerAnimation();
    void moveMarker(int point, std::function<void()> arrived = {});
    void onClearMission();
    void animateMissionComplete();

    void onTabReleased();
    void onTitlePressed();
    void closeMap();
    void showList();
    void chooseMission(const std::string& missionId);
    void openNewMission(const std::string& missionId);
    void showMap();

    TitleBar2* titleBar_ = nullptr;
    Node *area_ = nullptr, *dimLayer_ = nullptr;
    const MissionDescriptionCC* mission_ = nullptr; // null: there are none
    MissionMap* map_ = nullptr;
    MissionTitleView* mapTitle_ = nullptr;
    MissionListView* list_ = nullptr; // while it shows
    bool busy_ = false;               // nothing but the way back can be pressed
};
