#include "art/handwriting/teacher.h"

#include <algorithm>
#include <future>

#include "art/handwriting/digit_templates.h"

namespace art
{

using engine::DigitNetwork;
using engine::StrokeShape;

static constexpr int kLessonsAtOnce = 2000;

std::unique_ptr<DigitNetwork> Teacher::teach()
{
    constexpr int kRounds = 500;
    constexpr float kFirstRate = 0.012f;
    auto network = std::make_unique<DigitNetwork>();
    for (auto& weights : network->inWeights)
        for (float& weight : weights) weight = pen_.uniform(-0.1f, 0.1f);
    for (auto& weights : network->outWeights)
        for (float& weight : weights) weight = pen_.uniform(-0.1f, 0.1f);

    // While the network learns, the next lessons are drawn.
    auto prepare = [this] { return std::async(std::launch::async, [this] { return prepareLessons(); }); };
    auto next = prepare();
    for (int round = 0; round < kRounds; ++round) {
        std::vector<Lesson> lessons = next.get();
        next = prepare();
        float rate = kFirstRate * (1 - float(round) / kRounds);
        for (const Lesson& lesson : lessons) correct(*network, lesson.shape, lesson.answer, rate);
    }
    return network;
}

// --- Examples

std::vector<Teacher::Lesson> Teacher::prepareLessons()
{
    std::vector<Lesson> lessons;
    lessons.reserve(kLessonsAtOnce);
    while (lessons.size() < kLessonsAtOnce) {
        auto [strokes, answer] = drawExample();
        if (auto shape = StrokeShape::of(strokes)) lessons.push_back({*shape, answer});
    }
    return lessons;
}

Teacher::Example Teacher::drawExample()
{
    constexpr float kNoDigits = 0.18f;
    constexpr float kMirrored = 0.05f; // children also write digits the wrong way round
    constexpr float kDrawnTwice = 0.03f;

    if (pen_.often(kNoDigits)) {
        auto others = getOtherTemplates();
        if (pen_.often(0.6f)) return {drawTwoDigits(), DigitNetwork::kNoDigit};
        if (pen_.often(0.35f)) return {pen_.scribble(), DigitNetwork::kNoDigit};
        return {pen_.draw(others[size_t(pen_.uniform(0, float(others.size())))]), DigitNetwork::kNoDigit};
    }
    int digit = int(pen_.uniform(0, 10));
    std::vector<Stroke> strokes = drawDigit(digit);
    if (pen_.often(kDrawnTwice)) {
        Vec2 beside(pen_.uniform(-0.07f, 0.07f), pen_.uniform(-0.07f, 0.07f));
        for (Vec2& point : strokes.emplace_back(Stroke(strokes[0]))) point += beside;
    }
    if (pen_.often(kMirrored))
        for (Stroke& stroke : strokes)
            for (Vec2& point : stroke) point.x = -point.x;
    return {strokes, size_t(digit)};
}

std::vector<Stroke> Teacher::drawDigit(int digit)
{
    auto ways = std::ranges::equal_range(getDigitTemplates(), digit, {}, &DigitTemplate::digit);
    return pen_.draw(ways[size_t(pen_.uniform(0, float(ways.size())))].path);
}

std::vector<Stroke> Teacher::drawTwoDigits()
{
    // Ones most of all: beside another digit they look like a stroke of it.
    auto draw = [this] { return drawDigit(pen_.often(0.25f) ? 1 : int(pen_.uniform(0, 10))); };
    std::vector<Stroke> both = draw(), right = draw();
    float shift = getBounds(both).maxX() - getBounds(right).minX() + pen_.uniform(0, 0.7f);
    for (Stroke& stroke : right) {
        for (Vec2& point : stroke) point.x += shift;
        both.push_back(stroke);
    }
    return both;
}

// --- One step down the gradient

void Teacher::correct(DigitNetwork& network, const StrokeShape& shape, size_t answer, float rate)
{
    DigitNetwork::Hidden hidden = network.see(shape), blame{};
    DigitNetwork::Shares errors = network.judge(hidden);
    errors[answer] -= 1;
    if (errors[answer] > -0.002f) return;

    for (size_t unit = 0; unit < hidden.size(); ++unit) {
        if (hidden[unit] == 0) continue;
        for (size_t i = 0; i < errors.size(); ++i) {
            blame[unit] += rate * errors[i] * network.outWeights[unit][i];
            network.outWeights[unit][i] -= rate * errors[i] * hidden[unit];
        }
        network.inBias[unit] -= blame[unit];
    }
    for (size_t i = 0; i < errors.size(); ++i) network.outBias[i] -= rate * errors[i];
    for (size_t i = 0; i < shape.amounts.size(); ++i)
        if (float amount = shape.amounts[i]; amount > 0)
            for (size_t unit = 0; unit < blame.size(); ++unit) network.inWeights[i][unit] -= amount * blame[unit];
}

} // namespace art
