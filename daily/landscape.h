#pragma once

#include <vector>

#include "daily/map_art.h"

namespace Daily
{

// The country that a unit's path leads through.
class Landscape
{
public:
    enum { kSkyDecoZ = 7, kGroundZ, kPathZ, kFrontCloudZ };

    Landscape(const Unit& shown, size_t stops);

    const std::vector<Vec2>& getStops() const { return stops_; } // fewer than asked for where there is no room
    float getWidth() const;
    static int getZIndex(float y); // what stands lower is in front

    void drawSky(Node* screen) const;
    void drawGround(Node* land) const;
    void drawDecos(Node* land) const;

private:
    bool isCaptured() const { return unit_.status == UnitStatus::Captured; }
    void drawLandmarks(Node* land) const;
    void drawClouds(Node* land) const;
    void drawHaze(Node* land) const;
    void drawWoods(Node* land) const;
    void drawStars(Node* land) const;

    Unit unit_;
    std::string letter_; // in the names of its pictures
    std::vector<Vec2> stops_;
    float pathEndX_ = 0;
};

} // namespace Daily
