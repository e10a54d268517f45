#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

// The child's stars at the right end of a bar, and left of them its keys or its trophies.
class StarCount : public Node
{
public:
    static StarCount* create(Size box, Vec2 topLeft) { return make<StarCount>(box, topLeft); }
    using Node::init;
    bool init(Size box, Vec2 topLeft);

    void refresh(); // from the current child's record; what hasn't been set yet stays hidden
    void setStarNumber(int number, bool withTrophies);
    void setKeyNumber(int number);
    void setTrophyNumber(int number);
    void minimize();
    void popKey() { pop(keyIcon); }
    void popTrophy() { pop(trophyIcon); }

    Sprite *starIcon = nullptr, *keyIcon = nullptr, *trophyIcon = nullptr;

private:
    struct Digits {
        std::string pictures;
        int most; // digits at full size
        std::vector<Sprite*> sprites;
    };
    Sprite* addIcon(const std::string& picture);
    float show(int number, Sprite* icon, Digits& digits);
    void pop(Node* icon);

    Digits starDigits_{"StarNumbers/main_image_starcount_", 4, {}};
    Digits keyDigits_{"StarNumbers/main_image_keycount_", 3, {}}; // keys and trophies share them
    int keyNumber_ = 0, trophyNumber_ = 0;
};
