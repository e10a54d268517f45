#pragma once

#include "rewards/star_board_result.h"

// A plainer and quicker board of stars, for the end of a practice.
class CompleteScenePractice : public StarBoardResult
{
public:
    static Scene* createScene() { return wrapInScene(make<CompleteScenePractice>(), "CompleteScenePractice"); }
    bool init() override { return initBoard("Practice Result", "Done"); }
    void onEnter() override;

private:
    void collectStars();
};
