#pragma once

#include <string>
#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/boards/cuckoo/cuckoo_stages.h"

namespace HalvoGameCommon::Cuckoo
{

class CuckooHole;

// Cuckoo: some holes of a clock show themselves one after the other, and the child touches them back. One wrong touch
// ends the game.
class CuckooScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;
    void update(float seconds) override;

    bool isAnswering() const { return isAnswering_; }
    bool isWaitingForReady() const;
    const std::vector<int>& getSequence() const { return sequence_; }
    CuckooHole* getHole(int number) const { return holes_[size_t(number - 1)]; }

private:
    void addHole(int number);
    Button* addButton(const std::string& name);
    void addButtons();

    void startStage(float delay);
    void showSequence();
    void dropCard(size_t index, float at, float until);
    void hideAgainButton();

    bool tapAlong(const CuckooHole* hole); // false: it isn't its turn
    bool isNext(const CuckooHole* hole) const;
    void checkTouch(CuckooHole* hole);
    void miss();
    void clearStage();

    Level level_;
    int stage_ = 0;
    std::vector<int> sequence_;
    int progress_ = 0;    // holes that were touched rightly
    int tappedAlong_ = 0; // holes, in their order; 0 again after a pause or a right answer
    bool isAnswering_ = false;
    float hesitation_ = 0; // seconds

    Node* dial_ = nullptr;
    std::vector<CuckooHole*> holes_;
    CuckooHole* pressed_ = nullptr; // by the finger that landed last
    Button *readyButton_ = nullptr, *againButton_ = nullptr;
};

} // namespace HalvoGameCommon::Cuckoo
