#pragma once

#include <functional>
#include <vector>

#include "games/memory/flowers/bed_object.h"

namespace HalvoGameCommon::Flowers
{

// Lights some of its objects one after the other, and takes the child's taps until there are as many.
class FlowerBed : public Node
{
public:
    enum class Tap { early, right, wrong }; // early: during the showing, which doesn't count

    std::function<void()> onPrompt; // the sequence has been shown
    std::function<void()> onOpened;
    std::function<void(BedObject*, Tap)> onTapped;
    std::function<void()> onFull; // with the last tap
    std::function<void(bool isRight)> onJudged;

    bool init() override;

    void clear();
    void add(BedObject* object, Vec2 position);
    void present(std::vector<BedObject*> sequence);
    void close();

    void startAffordance(float interval); // everything pulses, until the next tap
    void stopAffordance();
    bool isPulsing() const { return isPulsing_; }

    bool isOpen() const { return phase_ == Phase::open; }
    const std::vector<BedObject*>& getObjects() const { return objects_; }
    const std::vector<BedObject*>& getSequence() const { return sequence_; }
    size_t getTapCount() const { return tapped_.size(); }

private:
    enum class Phase { closed, showing, open };

    void touch(Vec2 point);

    std::vector<BedObject*> objects_, sequence_, tapped_;
    Phase phase_ = Phase::closed;
    bool isPulsing_ = false;
};

} // namespace HalvoGameCommon::Flowers
