#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

class StarCount;

enum class MenuModeEnum {
    mainMenu = 0,
    daily = 1,
    mission = 2,
    freeChoice = 3,
    myInfo = 5,
    monsterCollection = 7,
    practiceChallenge = 9,
    aiPractice = 10,
    practiceChoice = 11,
    challenges = 13
};

// The bar above the screens of the practice challenges.
class MainMenuTitlebar : public Layer
{
public:
    static constexpr float barHeight = 164;

    static MainMenuTitlebar* create() { return make<MainMenuTitlebar>(); }
    bool init() override;
    virtual void setMode(MenuModeEnum mode); // once

    void setOnBackKeyPressed(std::function<void()> callback) { backCallback_ = std::move(callback); }
    virtual void backPressed();

    StarCount* getStarCount() const { return starCount_; }
    void refreshStarCount();
    Vec2 getKeyIconPosition() const; // in the counter
    Vec2 getTrophyIconPosition() const;

private:
    void addChildsPill();
    void addTitle(const std::string& text, bool onBlue);
    Node* addParentsButton(float y, Vec2 anchor);
    void addBadge(MenuModeEnum mode);
    void addTimer();
    void openMyInfo();

    Node* backButton_ = nullptr;
    StarCount* starCount_ = nullptr;
    std::function<void()> backCallback_;
    bool myInfoEnabled_ = true;
};
