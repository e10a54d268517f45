#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

// Loads the sheets of the monster on the map.
void preloadSprite();

// The monster on a stage of a mission, standing on its origin. It looks as the last call has
// left it. Each `done` may be empty.
class MonsterOnMap : public Node
{
public:
    using Done = std::function<void()>;

    static MonsterOnMap* create() { return make<MonsterOnMap>(); }
    bool init() override;
    void setCategory(const std::string& category); // for the icon on its belly

    void animateHiding();
    void animatePopup(Done done);
    void setCurrent();
    void setPast(bool captured);
    void animateCaptured(Done done);
    void animateFlee(Done done);
    void animateFleeForDailyAdventure(Done done);

private:
    void replace(Sprite*& sprite, Sprite* next, Vec2 place);
    void showStanding(Vec2 place, float iconDepth);
    void startRunning();

    Sprite *mainSprite_ = nullptr, *effectSprite_ = nullptr, *shadow_ = nullptr;
    std::string iconPath_;
};
