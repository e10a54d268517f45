#include "rewards/missions/mission_title_view.h"

#include "rewards/mission_collection_cc.h"
#include "rewards/missions/mission_medal_view.h"
#include "tests/rewards/running_game.h"
#include "tools/play/finger.h"

using MissionTitleTest = RunningGame;

static std::string listMedals(Node* title)
{
    std::string names;
    for (auto* medal : Finger::findAll<MissionMedalView>(title)) names += medal->getName() + " ";
    return names;
}

TEST_F(MissionTitleTest, AMedalForEachClearAndOneThatFills)
{
    driver->goHome();
    auto* records = UserManagerCC::getInstance();
    struct Case {
        int clears, progress;
        bool headsMap;
        const char* medals;
    };
    MissionDescriptionCC mission;
    mission.stageCount = 4;
    for (auto [clears, progress, headsMap, medals] : {Case{0, 0, false, ""},
                                                      {0, 0, true, "progress "},
                                                      {1, 2, false, "medal1 progress "},
                                                      {4, 0, true, "medal1 medal2 medal3 medal4 progress "},
                                                      {6, 1, true, "medal1 medal2 medal3 medal4 medal5 "}}) {
        mission.missionId += "1";
        for (int i = 0; i < clears; ++i) records->missionCompleted(mission.missionId);
        records->setMissionProgress(progress, mission.missionId);
        auto* title = MissionTitleView::create(&mission);
        Director::getInstance()->getRunningScene()->addChild(title);
        title->setCurrent(true);
        title->setAsMapTitle(headsMap);
        title->animateMedal();
        driver->wait(0.5f);
        EXPECT_EQ(listMedals(title), medals);
        title->removeFromParent();
    }
}
