#pragma once

#include <map>

#include "gamekit/halvo_game_scene.h"
#include "games/counting/ferris_wheel/ferris_wheel_problem_bank.h"

namespace HalvoGameCommon::FerrisWheel
{

class FerrisWheelObject;

// Ferris Wheel: a wheel like a clock's face. Cars with hours or minutes jump off, and the child hangs each back in its
// place.
class FerrisWheelScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    bool isOpen() const { return isOpen_; }
    const std::vector<FerrisWheelObject*>& getCars() const { return cars_; } // from back to front
    FerrisWheelObject* findCar(Vec2 worldPoint) const;
    Node* getFrame(int place) const { return frames_[place]; }

private:
    void addFairground();
    void buildWheel();
    void listen();

    void setProblem();
    void setGameStart();

    bool pickUp(Touch* touch);
    void carry(Touch* touch);
    FerrisWheelObject* letGo(Touch* touch);
    void checkSlotIn(FerrisWheelObject* car, Vec2 point, bool isMoving);

    void solve();
    void skip();
    void turnWheel();

    std::vector<Problem> problems_;
    size_t problem_ = 0;
    bool isOpen_ = false;

    Node* wheel_ = nullptr;
    std::vector<Node*> frames_;
    std::vector<FerrisWheelObject*> cars_;
    std::map<int, FerrisWheelObject*> held_; // by touch
};

} // namespace HalvoGameCommon::FerrisWheel
