#pragma once

#include <array>
#include <map>
#include <memory>

#include "engine/engine.h"
#include "games/drills/falling_blocks/falling_blocks_problems.h"

class b2Body;
class b2World;

namespace HalvoGameCommon::FallingBlocks
{

// Three shafts in which the candy boxes of the problems fall: first number, sign, second number. Those to come pile
// up on an upper door, the one at hand lies on a lower one. A row passes a door by no longer colliding with it.
class FallingBlocksCandyMachine : public Node
{
public:
    static FallingBlocksCandyMachine* create() { return make<FallingBlocksCandyMachine>(); }
    bool init() override;
    void update(float seconds) override;

    void clear();
    // Above the machine, so many rows high.
    void createCandyBoxes(const FallingBlocksProblem& problem, int position);
    void ghostifyCreateCandyBoxes(const FallingBlocksProblem& problem);       // down to the lower door
    void ghostifyDestroyCandyBoxes(const FallingBlocksProblem& problem);      // and out, after which they go
    std::pair<int, int> getColors(const FallingBlocksProblem& problem) const; // of its two numbers

    void setBounceSounds(bool on);

    FallingBlocksCandyMachine();

protected:
    ~FallingBlocksCandyMachine() override;

private:
    struct CandyBox {
        Node* sprite = nullptr;
        b2Body* body = nullptr;
        int color = 0;
    };
    class Knocks;

    void addWallsAndDoors();
    CandyBox createBox(const std::string& text, bool isSign, int color, Vec2 position);
    void letThrough(int problem, int door);
    void removeCandyBoxes(int problem);

    std::unique_ptr<Knocks> knocks_;
    std::unique_ptr<b2World> world_;
    std::map<int, std::array<CandyBox, 3>> rows_; // by problem
    Node* boxLayer_ = nullptr;
};

} // namespace HalvoGameCommon::FallingBlocks
