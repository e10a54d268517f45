#include "games/patterns/common/sticky_formation.h"

#include "gamekit/figures/places.h"

namespace HalvoGameCommon::Sticky
{

using Type = StickyFormation::Type;

static constexpr Vec2 kSnake[] = {{0, 0},     {0, 100}, {0, 200},   {100, 200}, {100, 100},
                                  {100, 0},   {200, 0}, {200, 100}, {200, 200}, {200, 300},
                                  {100, 300}, {0, 300}, {0, 400},   {100, 400}, {200, 400}};
static constexpr Vec2 kRowOfThree[] = {{0, 0}, {100, 0}, {200, 0}};
static constexpr Vec2 kTriangle[] = {{0, 0}, {50, -100}, {100, 0}};
static constexpr Vec2 kClusters[4][4] = {
    {{0, 0}}, {{-50, 0}, {50, 0}}, {{-50, 50}, {0, -50}, {50, 50}}, {{-50, -50}, {50, -50}, {50, 50}, {-50, 50}}};

static Vec2 getAnchor(int i, int count, Type type)
{
    auto onRing = [=](float across, float up) {
        float turn = 2 * kPi * float(i) / float(count) + kPi / 2;
        return count == 1 ? Vec2() : Vec2(across * std::cos(turn), -up * std::sin(turn)) * std::sqrt(float(count));
    };
    switch (type) {
    case Type::row:
        return {1024 + spread(i, count, 120), 720};
    case Type::ellipse:
        return onRing(120, 72);
    case Type::snake:
        return kSnake[i];
    case Type::rowOfThree:
        return i < 3 ? kRowOfThree[i] : kSnake[i];
    case Type::triangle:
        return i < 3 ? kTriangle[i] : kSnake[i];
    case Type::circle:
        return onRing(110, 110);
    case Type::cluster:
        return kClusters[count - 1][i];
    }
    return {};
}

void StickyFormation::setFormation(int count, Type type)
{
    bool isSnake = type == Type::snake || type == Type::rowOfThree || type == Type::triangle;
    if ((isSnake && count > std::ssize(kSnake)) || (type == Type::cluster && count > std::ssize(kClusters)))
        type = Type::circle;
    bool isChain = type == Type::row || type == Type::snake || type == Type::rowOfThree;

    places_.clear();
    for (int i = 0; i < count; ++i)
        places_.push_back({.anchor = getAnchor(i, count, type),
                           .left = i == 0 && isChain ? kNobody : (i + count - 1) % count,
                           .right = i == count - 1 && isChain ? kNobody : (i + 1) % count});
    if (type == Type::ellipse || type == Type::circle) turnHandsToNeighbours();
}

void StickyFormation::turnHandsToNeighbours()
{
    constexpr Vec2 kLeftHand{-30, 0};
    for (Place& place : places_) {
        auto reach = [&](int other) { return (place.anchor + kLeftHand).distance(places_[size_t(other)].anchor); };
        if (reach(place.left) > reach(place.right)) std::swap(place.left, place.right);
    }
}

} // namespace HalvoGameCommon::Sticky
