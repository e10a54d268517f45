#pragma once

#include "engine/engine.h"
#include "games/words/math_kicker/word_kicker_problems.h"

namespace WordKicker
{

// The speech balloon with the problem, around the node's origin. At its left it shows who speaks.
class Balloon : public Node
{
public:
    enum class View { question, answer, timeOver };
    enum class Mark { speakerButton, keeper, kicker };

    static Balloon* create(float sceneWidth) { return make<Balloon>(sceneWidth); }
    using Node::init;
    bool init(float sceneWidth);

    std::function<bool()> mayRead;
    std::function<void()> onRead;

    // A problem that isn't spoken is written larger, in a balloon of `silentWidth`.
    void show(const WordKickerProblemStruct& problem, View view, float silentWidth);
    void setMark(Mark mark);

private:
    void listen();
    void setPressed(bool pressed);
    float writeLine(const WordKickerProblemStruct& problem, View view, size_t from, size_t to, float y);

    float maxTextWidth_ = 0;
    NineSlice* paper_ = nullptr;
    Sprite *speaker_ = nullptr, *keeperMark_ = nullptr, *kickerMark_ = nullptr;
    Node* lines_ = nullptr;
};

} // namespace WordKicker
