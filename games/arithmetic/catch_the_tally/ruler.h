#pragma once

#include "engine/engine.h"
#include "games/arithmetic/catch_the_tally/hiding_places.h"

namespace HalvoGameCommon::ZoduzUdodu
{

// The number line of a problem. Its origin is the middle of the bar.
class Ruler : public Node
{
public:
    static constexpr float kY = 1088;
    static float getLength(); // longer on a phone, for its numbers

    static Ruler* create(const ProblemStruct& problem, Color color) { return make<Ruler>(problem, color); }
    using Node::init;
    bool init(const ProblemStruct& problem, Color color);

    float getTickGap() const { return getLength() / float(problem_.getTickCount() - 1); }
    static float getX(float part) { return (part - 0.5f) * getLength(); } // 0 is the left end, 1 the right one
    static Label* createNumber(const std::string& text, float size, Size box = {});

    // The numbers of the inner ticks, if the problem has them. They stand before whatever covers the ruler.
    void showNumbers(Node* parent, int z);
    void hideNumbers(); // but the one that the question starts from
    void showNumbersAround(float x);
    void removeNumbers();

private:
    float getTickX(int tick) const;
    void addEnd(int tick, int number);

    ProblemStruct problem_;
    Color color_;
    std::map<int, Label*> numbers_; // by tick
};

} // namespace HalvoGameCommon::ZoduzUdodu
