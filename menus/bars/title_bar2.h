#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

class DigitRow;
class VeskLabelV2;
class VeskPushButton;

// The bar across the top of the menus. It places itself:
//     auto* bar = TitleBar2::create();
//     bar->drawWithState(TitleBar2::Mission, [this] { backKeyPressed(); });
//     addChild(bar);
class TitleBar2 : public Node
{
public:
    enum State {
        DailyLevelMap,
        DailyUnitMap,
        MainMenu,
        FreeChoice,
        BrainPower,
        Mission,
        MissionChallenge,
        AIPractice,
        Collection,
        MyInfo
    };
    enum CounterState { Keys, Trophies }; // what stands beside the stars

    static TitleBar2* create() { return make<TitleBar2>(); }
    void drawWithState(State state, std::function<void()> back); // once

    // --- Counters, each in place of the one before
    void drawCounter(CounterState state = Keys);
    void drawAIPracticeCounter();        // hidden, and without the stars of the last practice
    void drawThinkingCounter(int value); // 0: what the child has
    void drawThinkingGauge();

    // --- For rewards that fly into the bar
    void starShowDown();
    void starHideUp();
    void enterStar(); // shows all stars, then hides the counter
    void enterKey();  // shows all keys
    void enterMonsterItem();
    Vec2 getStarWorldPosition() const;    // (0, 0) without a counter
    Vec2 getKeyWorldPosition() const;     // (0, 0) unless keys are counted
    Vec2 getMonsterWorldPosition() const; // (0, 0) without a rightButton

    VeskPushButton* rightButton = nullptr; // of AIPractice and BrainPower
    VeskLabelV2* extensionLabel = nullptr; // on the button to the collection; the screen fills it

private:
    void setHeight(float height, float centerY);
    void addBand(float from, float to, Color color);
    void blockTouches();
    void drawBarBackground();
    void drawBackButton();
    void drawTitle(const std::string& text, float fontSize, Color color, float width = 1000);
    void drawCountersAndTitle(const std::string& titleKey, Color color, float width = 1000);
    void drawChild();
    void drawParentsButton();
    void drawStatusSlot();
    VeskPushButton* drawMonsterButton(std::function<void()> pressed);
    void drawRewardButton();
    void openMyInfo();

    // title_bar2_counters.cpp
    void clearCounter();
    DigitRow* addDigits(int number, const char* pictures, float right);

    std::function<void()> back_;
    float barCenterY_ = 0;
    float counterX_ = 0, gaugeX_ = 0; // the star's middle; right ends in BrainPower
    Node* counter_ = nullptr;         // its origin lies on the centre line
    Sprite *starIcon_ = nullptr, *gaugeBackground_ = nullptr;
    DigitRow* starDigits_ = nullptr;
};
