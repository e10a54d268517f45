#include "art/sounds/core/room.h"

namespace art::sound
{

constexpr float kReflected = 0.72F, kDullness = 0.45F;
constexpr float kGathered = 0.12F; // brings the echo of all walls to the level of the sound itself

Room::Room(double share, size_t side) : share_(static_cast<float>(share) * kGathered)
{
    // Lengths without a common divisor, or the room would have a tone of its own.
    const std::array<size_t, 6> walls = {1213, 1327, 1453, 1559, 1657, 1777};
    const std::array<size_t, 2> corners = {241, 607};
    for (size_t i = 0; i < walls.size(); ++i) walls_[i].air.resize(walls[i] + side * 23);
    for (size_t i = 0; i < corners.size(); ++i) corners_[i].air.resize(corners[i] + side * 23);
}

float Room::reflect(Wall& wall, float sample) const
{
    float heard = wall.air[wall.place];
    wall.dull = heard * (1 - kDullness) + wall.dull * kDullness;
    wall.air[wall.place] = sample + wall.dull * kReflected;
    if (++wall.place == wall.air.size()) wall.place = 0;
    return heard;
}

float Room::scatter(Wall& wall, float sample)
{
    float heard = wall.air[wall.place];
    wall.air[wall.place] = sample + heard * 0.5F;
    if (++wall.place == wall.air.size()) wall.place = 0;
    return heard - sample * 0.5F;
}

void Room::fill(Signal& sound)
{
    if (share_ <= 0) return;
    for (float& sample : sound) {
        float echo = 0;
        for (Wall& wall : walls_) echo += reflect(wall, sample);
        for (Wall& corner : corners_) echo = scatter(corner, echo);
        sample += share_ * echo;
    }
}

} // namespace art::sound
