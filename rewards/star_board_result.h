#pragma once

#include <string>
#include <vector>

#include "rewards/result_overlay.h"

class StarCount;

// A result whose card is the board with the game's stars, which are counted into the child's total.
class StarBoardResult : public ResultOverlay
{
protected:
    static constexpr Size kBoard{1472, 958};
    static constexpr Vec2 kMiddle{kBoard.width / 2, kBoard.height / 2};

    bool initBoard(const std::string& titleKey, const std::string& doneKey); // above the screen's middle
    void addCounter(float height);                                           // without this game's stars
    Action* createPop(size_t star);                                          // shows it and counts it
    static Action* createChime();

    Node* board = nullptr;
    std::vector<Sprite*> stars; // hidden

private:
    void addDoneButton(const std::string& key);
    void addStars();

    StarCount* counter_ = nullptr;
    int starsBefore_ = 0;
};
