#pragma once

#include <vector>

#include "engine/engine.h"
#include "engine/widgets/widget.h"

class MissionDescriptionCC;
class MissionMedalView;

// A mission as a rolled-up map with its number, its title and a medal for each time it was cleared.
// It heads the open map, and is a row of the list. The current mission's is wider and glows.
class MissionTitleView : public Widget
{
public:
    static constexpr float kHeight = 202;

    static MissionTitleView* create(const MissionDescriptionCC* mission) { return make<MissionTitleView>(mission); }
    using Widget::init;
    bool init(const MissionDescriptionCC* mission);

    void setCurrent(bool current, float seconds = 0); // 0: at once
    void setAsMapTitle(bool mapTitle);                // only that shows an empty medal

    void updateProgressGauge(); // from the child's record
    void updateProgressGauge(int stagesDone);
    void animateMedal();

    void startRolling();
    void stopRolling() { showFrame(0); }

    const MissionDescriptionCC* mission = nullptr;
    Node* selectEffect = nullptr; // the glow

private:
    void addRoll();
    void addWords();
    void addMedals();
    void showFrame(size_t index);

    std::vector<Node*> frames_; // the roll as it turns
    size_t rollingIndex_ = 0;
    Node *colourBand_ = nullptr, *words_ = nullptr, *medalRow_ = nullptr;
    MissionMedalView* progressMedal_ = nullptr; // null when all are won
    int progress_ = 0;
    bool isCurrent_ = false, isMapTitle_ = false;
};
