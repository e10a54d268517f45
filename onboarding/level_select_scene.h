#pragma once

#include <vector>

#include "ui/vesk_layer.h"

namespace engine
{
class ScrollView;
}

namespace Onboarding201910
{

class LevelSelectPanel;

// Where the current child's course level is chosen, from a row of cards with one proposed.
class LevelSelectScene : public VeskLayer
{
public:
    enum PARAM { PlayRoad = 0, OverProfile = 1 };

    static Scene* createScene(int param);
    bool init(PARAM param);
    using VeskLayer::init;

    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void addLevelFinderButton(float y);
    void addConfirmButton();
    void addCards();
    int findInitialLevel() const; // 0: none
    void peek();
    void scrollTo(int level);
    void select(int level);
    void confirm();

    PARAM param_ = PlayRoad;
    std::vector<LevelSelectPanel*> panels_;
    ScrollView* scrollView_ = nullptr;
    float touchStartX_ = 0; // of the row
    int checkedLevel_ = 0;
};

} // namespace Onboarding201910
