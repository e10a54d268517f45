#pragma once

#include <array>
#include <functional>

#include "games/memory/common/game_files.h"
#include "games/memory/ice_cream/cone_puzzle.h"

namespace HalvoGameCommon::IceCream
{

class HeartBar;
class IceCreamObject;
class TargetBoard;

// All of the game that is seen and touched: three cones, the picture to copy and the hearts. It fills the window.
class IceCreamStand : public Node
{
public:
    // How scoops sit on one another.
    struct Stacking {
        float step;
        const char* shadow;
    };
    static Stacking getStacking(int scoops);

    std::function<void()> onOpened, onPicked;
    std::function<void(bool isMove)> onDropped;                  // before the flight; a mere tap is no move
    std::function<void()> onPlayingOn, onMatched, onOutOfHearts; // one of them after it

    bool init(const Memory::GameFiles& files);

    void present(const ConePuzzle& puzzle, const Stacking& stacking); // piece by piece, until onOpened
    void close();
    void shakeCones(); // until a scoop is picked; not while one is held
    void stopShaking();
    void popScoops();
    void fadeAway();

    bool isOpen() const { return isOpen_; }
    bool isHolding() const { return held_ != nullptr; }
    const ConePuzzle& getPuzzle() const { return puzzle_; }
    Stacks getStacks() const;
    int getHeartsLeft() const;
    IceCreamObject* getTopScoop(size_t cone) const;
    float getConeX(size_t cone) const { return cones_[cone]->getPositionX(); }
    Rect getBoardBox() const;

private:
    void showCorn();
    void showIceCream();
    void setShadow(size_t cone, size_t height);
    Vec2 getSeat(size_t height) const;

    bool pick(Vec2 point);
    void drag(const Touch* touch);
    void drop();
    void putBack();
    IceCreamObject* putOn(size_t cone);
    void stackAnimation(size_t cone);
    void checkAnswer();

    Memory::GameFiles files_;
    ConePuzzle puzzle_;
    Stacking stacking_{};
    TargetBoard* board_ = nullptr;
    HeartBar* hearts_ = nullptr;
    Node* guides_ = nullptr;
    std::array<Sprite*, kCones> cones_{};
    std::array<std::vector<IceCreamObject*>, kCones> stacks_;
    IceCreamObject* held_ = nullptr;
    size_t home_ = 0; // the held scoop's cone
    bool isOpen_ = false, dragMoved_ = false, isShaking_ = false;
};

} // namespace HalvoGameCommon::IceCream
