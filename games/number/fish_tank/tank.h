#pragma once

#include "engine/engine.h"

namespace FishTank
{

// A bowl, a tank or the net, with its numbers. Its position is its middle; its fish are its siblings.
class Tank : public Node
{
public:
    // "round", "square", "minus" or "net"
    static Tank* create(const std::string& kind, bool isSource) { return make<Tank>(kind, isSource); }
    bool init(const std::string& kind, bool isSource);

    Size getGlassSize() const { return glassSize_; }
    Rect getWater() const { return {getPosition() + water_.origin, water_.size}; } // where fish swim
    Rect getEntry() const { return {getPosition() + entry_.origin, entry_.size}; } // where they are dropped

    void reset();
    void setSource(int count);
    void setTarget(int count, bool hidden);
    void enableCountPopup();
    void flashBeside(int number);
    void showSecondPhase();

    void setFishCount(int delta);
    bool isSource() const { return isSource_; }
    int getMissing() const { return isSource_ ? 0 : target_ - count_; } // below 0: too many

private:
    void fadeSign(int opacity);

    bool isSource_ = false;
    int count_ = 0, initial_ = 0, target_ = 0;
    Size glassSize_;
    Rect water_, entry_;
    Node* sign_ = nullptr;   // with the label; the label alone where the tank has its plate
    Node* circle_ = nullptr; // of the minus tank and the net: how many are in it now
    Label *label_ = nullptr, *secondLabel_ = nullptr, *popup_ = nullptr;
};

} // namespace FishTank
