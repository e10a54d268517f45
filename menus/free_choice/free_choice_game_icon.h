#pragma once

#include <string>

#include "engine/engine.h"
#include "engine/widgets/button.h"

class VeskGameInfoCC;

// A game in free choice: a card on legs, with its title and its picture.
class FreeChoiceGameIcon : public Button
{
public:
    static FreeChoiceGameIcon* create(VeskGameInfoCC* game) { return make<FreeChoiceGameIcon>(game); }
    using Button::init;
    bool init(VeskGameInfoCC* game);

    VeskGameInfoCC* getGameInfo() const { return gameInfo_; }
    void jumpAway(); // out of sight in 0.4 seconds
    void land();     // back in 0.6

private:
    void setTitleAndImage(const std::string& title, const std::string& image);
    void addRibbon(const std::string& textKey);

    VeskGameInfoCC* gameInfo_ = nullptr;
    Node* body_ = nullptr;
    Sprite *frame_ = nullptr, *titleBar_ = nullptr, *legs_ = nullptr, *shadow_ = nullptr;
};
