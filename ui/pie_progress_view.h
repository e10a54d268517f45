#pragma once

#include <vector>

#include "engine/drawing/draw_node.h"

class RoundedRect;

// A ring that fills clockwise from the top, with the percentage in its middle.
class PieProgressView : public Node
{
public:
    static PieProgressView* create(Size size, float thickness, float progress, Color trackColor, Color progressColor);
    bool init(Size size, float thickness, float progress, Color trackColor, Color progressColor);

    void setProgress(float progress); // 0 to 1
    float getProgress() const { return progress_; }
    void setProgressColor(Color color) { progressColor_ = color; } // from the next progress on
    void setTrackColor(Color color);

    static void drawSector(DrawNode* canvas, Vec2 center, float radius, float degrees, Color fill);

private:
    RoundedRect* addDisc(float diameter, int z);

    RoundedRect *track_ = nullptr, *startCap_ = nullptr, *endCap_ = nullptr;
    DrawNode* sector_ = nullptr;
    Label* percentage_ = nullptr;
    float progress_ = 0, thickness_ = 0;
    Color progressColor_;
};

// Points of a cubic curve, without its end, from points[start] on.
void appendCubicBezier(int start, std::vector<Vec2>& points, Vec2 from, Vec2 control1, Vec2 control2, Vec2 to,
                       int segments);
