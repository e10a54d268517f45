#pragma once

#include <string>

#include "ui/vesk_layer.h"
#include "users/game_mode.h"

class VeskShiftButtonCC;

// A menu of three cards: the daily challenge, all challenges, and free choice. They are pushed
// over it, and the cards drop in anew after each.
class AdvancedModeSelectionScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void backKeyPressed() override;

private:
    struct Destination {
        std::string name, buttonType; // of the card, and in the log
        GameModeEnum mode;
        Scene* (*createScene)();
    };

    void addCards();
    VeskShiftButtonCC* addCard(const Destination& destination, Rect box, Color face);
    void fillLargeCard(VeskShiftButtonCC* card, const std::string& picture, const std::string& titleKey,
                       const std::string& subtitle);
    void fillWideCard(VeskShiftButtonCC* card);
    void open(const Destination& destination);

    Node* content_ = nullptr; // all but the background
    bool isTouchReady_ = true;
};
