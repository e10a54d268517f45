#pragma once

#include "gamekit/figures/editor_figure.h"

namespace ShadowBox
{

// A coloured shape of the table, or its shadow. The node has the shape's name.
class SBShapeObject : public HalvoGameCommon::EditorFigure
{
public:
    static SBShapeObject* create(const std::string& name) { return make<SBShapeObject>(name); }
    using Node::init;
    bool init(const std::string& name);

    std::string slot;    // "nodeCenter", "nodeTOP", ...
    Node* bar = nullptr; // null on the platform

    Node* getPicture() const { return getPart("sprite"); }
    void tint(size_t place); // where it is drawn without a colour
    void showClip(bool shown) { getPart("sprite_0")->setVisible(shown); }
    void showAsShadow();
    void turnOn(const SBShapeObject* like);
    void drawThread(float length);
    void hideThread();

    // Shapes that have their slots: around the point, each touching the first or the one in the centre.
    static void arrange(const std::vector<SBShapeObject*>& shapes, Vec2 point);

private:
    void showColors(bool shown);
};

} // namespace ShadowBox
