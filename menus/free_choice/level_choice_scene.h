#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"
#include "ui/popups/vesk_layer_modal.h"

class RoundedButton;
class VeskGameInfoCC;

// The popup of free choice: what a game is about, a button for each of its levels, and START
// for the one that is lit.
class LevelChoiceScene : public Layer, public VeskLayerModal
{
public:
    // `closed`: it has jumped away, and is to be removed.
    static LevelChoiceScene* create(VeskGameInfoCC* game, std::function<void()> closed);
    using Layer::init;
    bool init(VeskGameInfoCC* game, std::function<void()> closed);
    void onEnter() override;
    void backKeyPressed() override;

    void startLandAnimation();
    void checkMaxLevelUpdate(); // marks what has been won since, and lights the next level

private:
    struct Level {
        RoundedButton* button;
        int band; // of difficulty, from 0
        bool marked = false;
    };

    void listenOutside();
    void addDescription();
    void addTestingSwitch(Vec2 position);
    void addLevels();
    void addEffects();
    void addStartButton();
    void addLegs();

    bool addClearMarks(); // whether there were new ones
    void setCurrentLevel(int level);
    void startGame(int level);
    void carryLegs(bool carried);

    VeskGameInfoCC* gameInfo_ = nullptr;
    std::function<void()> closedCallback_;
    Sprite* panel_ = nullptr;
    Node *effects_ = nullptr, *legs_ = nullptr;
    std::vector<Level> levels_;
    int currentLevel_ = 0;    // from 1
    bool isChoosing_ = false; // it stands, and no game is starting
};
