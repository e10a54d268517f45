/*
 * Turns the words of a recipe line into motion keys for one part of an animation. Span takes the
 * time range and the repeat count from the words, Pen then takes the delay and the plain numbers,
 * and draw() maps points timed from 0 to 1 onto seconds. The ready shapes all end in draw(), which
 * appends one list of keys for the part and channel.
 */
#include "art/figures/pen.h"

#include <algorithm>
#include <cmath>
#include <regex>
#include <stdexcept>

#include "art/pictures/sketch.h"

namespace art
{

Span::Span(const Animation& animation, Words& words) : to(animation.length)
{
    for (std::smatch match; const std::string& word : words.all()) {
        if (std::regex_match(word, match, std::regex(R"(x(\d+))"))) {
            times = std::stoi(match[1]);
        } else if (std::regex_match(word, match, std::regex(R"(([\d.]+)-([\d.]*))"))) {
            // An open end such as "0.5-" leaves "to" at the animation's length.
            from = Words::toNumber(match[1]);
            if (match[2].length()) to = Words::toNumber(match[2]);
        } else {
            continue;
        }
        words.take(word);
    }
    if (from >= to || to > animation.length + 1e-3f || times < 1)
        throw std::runtime_error(format("the move must lie within the animation's %g s", animation.length));
}

Pen::Pen(Animation& animation, const Part& part, Words& words)
    : part(part), animation_(animation), span_(animation, words)
{
    late_ = words.number("late", 0) / 100;
    for (float number; words.takeNumber(number);) numbers_.push_back(number);
}

void Pen::draw(Channel channel, std::vector<Point> points)
{
    if (late_ > 0) points = shifted(points);
    std::vector<MotionKey> keys;
    float length = (span_.to - span_.from) / float(span_.times);
    for (int i = 0; i < span_.times; ++i) {
        for (const Point& point : points) {
            // With "0.5-1.7 x3" a round lasts 0.4 s and the second starts at 0.9. Where its first
            // value equals the last one written, only the ease is taken over, so that no second
            // key lands on the same time; a different value gets its own key and jumps.
            if (i > 0 && point.at == 0 && point.value == keys.back().value)
                keys.back().ease = point.ease; // goes on from where it came to
            else
                keys.push_back({span_.from + (float(i) + point.at) * length, point.value, point.ease});
        }
    }
    animation_.moves[part.name][channel].push_back(std::move(keys));
}

void Pen::scale(const std::vector<Point>& points)
{
    draw(Channel::scaleX, points);
    draw(Channel::scaleY, points);
}

void Pen::stretch(const std::vector<Point>& points)
{
    // A point of 0.1 gives 1.1 in height and 0.94 in width.
    std::vector<Point> tall = points, narrow = points;
    for (Point& point : tall) point.value = 1 + point.value;
    for (Point& point : narrow) point.value = 1 - point.value * 0.6f;
    draw(Channel::scaleY, tall);
    draw(Channel::scaleX, narrow);
}

void Pen::swing(Channel channel, float way)
{
    draw(channel, {{0, 0, "out"}, {0.25f, way}, {0.75f, -way, "in"}, {1, 0}});
}

void Pen::tremble(Channel channel, float way)
{
    draw(channel,
         {{0, 0}, {0.1f, way}, {0.28f, -way}, {0.46f, way * 0.7f}, {0.64f, -way * 0.5f}, {0.82f, way * 0.25f}, {1, 0}});
}

static float valueAt(const std::vector<Pen::Point>& points, float at)
{
    // Finds the first point after "at"; from the last point on, its value holds.
    auto next = std::find_if(points.begin(), points.end(), [&](const Pen::Point& point) { return point.at > at; });
    if (next == points.begin() || next == points.end()) return points.back().value;
    float t = (at - next[-1].at) / (next->at - next[-1].at);
    std::string ease = next[-1].ease;
    if (ease == "smooth") t = (1 - std::cos(t * float(M_PI))) / 2;
    if (ease == "in") t = t * t;
    if (ease == "out") t = t * (2 - t);
    return next[-1].value + (next->value - next[-1].value) * t;
}

// Begins in the midst; the curve is cut into short straight pieces.
std::vector<Pen::Point> Pen::shifted(const std::vector<Point>& points) const
{
    constexpr int kPieces = 16;
    std::vector<Point> result;
    for (int i = 0; i <= kPieces; ++i) {
        float at = float(i) / kPieces;
        // Both ends of the result read the curve at late_, so repeated rounds join. With late_ at
        // 0.25, the piece at 0.75 reads the curve's start.
        result.push_back({at, valueAt(points, std::fmod(at + late_, 1.f)), "line"});
    }
    return result;
}

} // namespace art
