#pragma once

#include <array>
#include <functional>
#include <string>

#include "gamekit/buttons/vesk_control.h"

namespace HalvoGameCommon::Counting
{

// A thing to count: a single fruit, or a pack of some. It shows whether it is being touched and
// whether it has been counted.
class CountingObject : public VeskControl
{
public:
    // What comes in packs of this size; often another fruit.
    static std::string drawFruit(int groupSize);
    static Size getPictureSize(const std::string& fruit, int groupSize);

    static void preloadSounds();

    static CountingObject* create(const std::string& fruit, int groupSize, int pieces);
    using VeskControl::init;
    bool init(const std::string& fruit, int groupSize, int pieces);

    void appear(float delay);    // only then can it be touched
    Vec2 getBubblePlace() const; // for the running count, in the parent

    std::function<void()> onPressed, onReleased;
    int pieces = 0;
    bool isCounted = false; // from the first touch on

private:
    enum Look { normal, touched, counted, looks };
    using Pictures = std::array<std::string, looks>;

    static Pictures getPictures(const std::string& fruit, int groupSize, int pieces);
    void addPart(const Pictures& pictures, Vec2 fromMiddle, float scale = 1);
    void addPieces(const std::string& fruit);
    void addCases();
    void addNumber();
    void show(Look look);
    void listen();

    int groupSize_ = 1;
    std::array<Node*, looks> views_{};
};

} // namespace HalvoGameCommon::Counting
