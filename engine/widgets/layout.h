#pragma once

#include "engine/drawing/nine_slice.h"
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
    bool init() override;

    void setLayoutType(Type type);
    void setParameter(Widget* child, const Parameter& parameter);
    void setBackgroundColor(Color color); // alpha counts
    void setBackgroundImage(const std::string& file, bool scale9 = false);
    void setClippingEnabled(bool enabled) { clipping_ = enabled; }
    bool isClippingEnabled() const { return clipping_; }

    using Node::addChild;
    void addChild(Node* child, int z, int tag) override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;
    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

protected:
    void onSizeChanged() override;

private:
    void arrange();

    Type type_ = Type::absolute;
    Color background_ = Color::transparent;
    Ref<NineSlice> picture_;
    bool clipping_ = false, unarranged_ = false;
    std::vector<std::pair<Widget*, Parameter>> parameters_;
};

} // namespace engine
