#pragma once

#include "games/number/fish_tank/equation.h"
#include "games/number/fish_tank/fish.h"
#include "games/number/fish_tank/tank.h"

namespace FishTank
{

// The first phase: the wall with its tanks, between which the child moves the fish. It slides up for the equation,
// which brings the green board below it into sight.
class Aquarium : public Node
{
public:
    static constexpr float kSlideSeconds = 0.3f, kGoingSeconds = 0.2f;

    static Aquarium* create(Size size, const Level& level) { return make<Aquarium>(size, level); }
    bool init(Size size, const Level& level);

    void setProblem(const Problem& problem);
    void open();
    std::function<void()> onFilled; // each target holds its number; it has begun to slide up
    void slideBack();               // without its fish

    bool isOpen() const { return open_; }
    const std::vector<Tank*>& getTanks() const { return tanks_; }
    const std::vector<Fish*>& getFish() const { return fish_; }

private:
    void drawMinusTanks();
    void drawTankRow(int count, bool sources);
    void addShelfUnder(const Tank* tank);
    void initFishes(Tank* tank, int count, int kind);

    void bindFishEvent(Fish* fish);
    void drop(Fish* fish);
    void checkClearPhase1();
    void slide(float direction);
    void startBubbles();

    Level level_;
    Node* shelves_ = nullptr; // holds shelf, tanks and fish
    std::vector<Tank*> tanks_;
    std::vector<Fish*> fish_;
    bool open_ = false;
};

} // namespace FishTank
