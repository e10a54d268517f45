#pragma once

#include <utility>
#include <vector>

#include "engine/drawing/nine_slice.h"
#include "engine/scene/layer.h"
#include "engine/widgets/widget.h"

namespace engine
{

// A container with a size, an optional background, clipping, and optionally its
// widgets side by side. Its anchor is its bottom-left corner.
class Layout : public Widget
{
public:
    enum class Type { absolute, horizontal };
    // How a child stands in a horizontal row: vertically centred, with margins.
    struct Parameter {
        float left = 0, top = 0, right = 0, bottom = 0;
        bool alignRight = false; // at the right end of the row
    };

    static Layout* create();

    // In a row the widgets stand from the left in the order of their addition, by
    // their unscaled sizes; the row follows every change of them. Other children
    // keep their positions.
    void setLayoutType(Type type);
    void setParameter(Widget* child, const Parameter& parameter); // before or after adding it
    void setBackgroundColor(Color color);                         // alpha counts
    void setBackgroundImage(const std::string& file, bool scale9 = false);
    void setClippingEnabled(bool enabled) { clipping_ = enabled; }
    bool isClippingEnabled() const { return clipping_; }

    using Node::addChild;
    void addChild(Node* child, int z, int tag) override;
    void removeChild(Node* child, bool cleanup = true) override;
    void removeAllChildren(bool cleanup = true) override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;

    Layout() { anchor_ = {}; }

protected:
    void fitPictures() override;
    bool letsTouchThrough(Vec2 worldPoint) const override;

private:
    void arrange();

    std::vector<std::pair<Ref<Widget>, Parameter>> parameters_;
    Ref<ColorLayer> color_;
    Ref<NineSlice> picture_;
    Type type_ = Type::absolute;
    bool clipping_ = false, scale9_ = false;
};

} // namespace engine
