#pragma once

#include <deque>
#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/patterns/common/sticky_body.h"
#include "games/patterns/common/sticky_group.h"

namespace engine
{
class OneFingerListener;
}

namespace HalvoGameCommon::Sticky
{

// A game in which the child drags sticky creatures until the main group holds a target number of them.
class StickyBaseScene : public HalvoGameScene
{
public:
    bool init() override;
    void update(float seconds) override;

    virtual int getTarget() const = 0;
    int getCount() const; // in the main group
    bool isSolving() const { return solving_; }
    const std::vector<StickyBody*>& getCreatures() const { return creatures_; }
    const std::deque<StickyGroup>& getGroups() const { return groups_; } // the main one first

protected:
    static constexpr Color kBackgroundBlue{7, 118, 192}, kLightBlue{50, 159, 229}, kDarkBlue{18, 104, 167};

    virtual void prepareNewStage() = 0;
    virtual bool canPick(const StickyBody* creature) const = 0;
    virtual void onRelease(StickyBody*) {}
    virtual void settle(StickyBody* leaver) = 0; // it is out of the main group, and no longer held
    virtual void tryToJoin(StickyBody* held) = 0;

    void addBackdrop(const std::string& picture);
    StickyBody* addCreature(int colorIndex, Vec2 position);
    StickyGroup& getMainGroup() { return groups_.front(); }

    void start(size_t problems);
    bool isNearMainGroup(const StickyBody* creature) const;
    void join(StickyBody* creature); // with its group, if it has one
    void letGo();
    bool isLastProblem() const { return problemIndex_ + 1 == totalProblems_; }
    void onSolveAnimationCompleted();

    Node *playLayer_ = nullptr, *creatureLayer_ = nullptr;
    Label* targetLabel_ = nullptr;
    std::vector<StickyBody*> creatures_;
    std::deque<StickyGroup> groups_;
    StickyBody* held_ = nullptr;
    size_t problemIndex_ = 0;
    bool solving_ = false;

private:
    void listenToTouches();
    bool pickUp(Vec2 point);
    void step(float seconds);

    engine::OneFingerListener* listener_ = nullptr;
    size_t totalProblems_ = 0;
};

} // namespace HalvoGameCommon::Sticky
