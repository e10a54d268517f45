#pragma once

#include <vector>

#include "engine/widgets/scroll_view.h"
#include "thinking/popups/thinking_popup.h"

class ThinkingGameInfoPopupStageIcon;
class VeskGameInfoCC;

// Tells of a game and offers its stages. It stays open beneath the game.
class ThinkingGameInfoPopup : public ThinkingPopup
{
public:
    static ThinkingGameInfoPopup* create(Node* parent, VeskGameInfoCC* game)
    {
        return make<ThinkingGameInfoPopup>(parent, game);
    }
    using ThinkingPopup::init;
    bool init(Node* parent, VeskGameInfoCC* game);

    void refresh(); // after a game
    void dismiss(bool animated) override;

    std::function<void()> onDebugClear;

private:
    void addTag();
    void addDescription();
    void addStageRow();
    void addButtons();
    void addDebugButtons();
    void whenPressed(Widget* button, float scale, std::function<void()> action);
    void startGame(int level);
    void debugClearUpTo(int last);

    VeskGameInfoCC* game_ = nullptr;
    int currentLevel_ = 1;
    bool blocked_ = false; // a game is about to start
    ScrollView* stageRow_ = nullptr;
    std::vector<ThinkingGameInfoPopupStageIcon*> stageIcons_;
};
