#include "engine/widgets/layout.h"

#include <algorithm>

#include "engine/drawing/renderer.h"

namespace engine
{

Layout* Layout::create()
{
    return make<Layout>();
}

// --- Background

void Layout::setBackgroundColor(Color color)
{
    if (!color_) {
        color_ = ColorLayer::create(color, getContentSize());
        addInternalChild(color_, kPictureZ - 1);
    }
    color_->setColor(color);
    color_->setOpacity(color.a);
}

void Layout::setBackgroundImage(const std::string& file, bool scale9)
{
    if (!picture_) {
        picture_ = NineSlice::create();
        addInternalChild(picture_, kPictureZ);
    }
    scale9_ = scale9;
    picture_->setPicture(file);
    fitPictures();
}

void Layout::fitPictures()
{
    if (color_) color_->setContentSize(getContentSize());
    if (picture_) {
        if (scale9_) picture_->setContentSize(getContentSize());
        picture_->setPosition(Vec2(getContentSize()) / 2);
    }
    arrange();
}

// --- Clipping

bool Layout::letsTouchThrough(Vec2 worldPoint) const
{
    return !clipping_ || Widget::hitTest(worldPoint);
}

void Layout::visit(Renderer& renderer, const Affine& parentToWorld)
{
    arrange();
    if (!clipping_ || !isVisible()) return Widget::visit(renderer, parentToWorld);
    renderer.pushClipRect({Vec2(), getContentSize()}, parentToWorld * getNodeToParentTransform());
    Widget::visit(renderer, parentToWorld);
    renderer.popClipRect();
}

// --- The row

void Layout::setLayoutType(Type type)
{
    type_ = type;
    arrange();
}

void Layout::setParameter(Widget* child, const Parameter& parameter)
{
    std::erase_if(parameters_, [&](auto& entry) { return entry.first == child; });
    parameters_.emplace_back(child, parameter);
    arrange();
}

void Layout::addChild(Node* child, int z, int tag)
{
    Widget::addChild(child, z, tag);
    arrange();
}

void Layout::removeChild(Node* child, bool cleanup)
{
    Widget::removeChild(child, cleanup);
    std::erase_if(parameters_, [&](auto& entry) { return entry.first.get() == child; });
    arrange();
}

void Layout::removeAllChildren(bool cleanup)
{
    Widget::removeAllChildren(cleanup);
    parameters_.clear();
}

void Layout::arrange()
{
    if (type_ != Type::horizontal) return;
    std::vector<Widget*> row;
    for (auto& child : getChildren())
        if (auto* widget = dynamic_cast<Widget*>(child.get())) row.push_back(widget);
    std::sort(row.begin(), row.end(), [](auto* a, auto* b) { return a->getArrival() < b->getArrival(); });

    float x = 0;
    for (Widget* widget : row) {
        auto found = std::find_if(parameters_.begin(), parameters_.end(), [&](auto& e) { return e.first == widget; });
        Parameter margin = found == parameters_.end() ? Parameter() : found->second;
        auto [width, height] = widget->getContentSize();
        float left = margin.alignRight ? getContentSize().width - margin.right - width : x + margin.left;
        float bottom = (getContentSize().height - height + margin.bottom - margin.top) / 2;
        widget->setPosition(left + widget->getAnchorPoint().x * width, bottom + widget->getAnchorPoint().y * height);
        if (!margin.alignRight) x = left + width + margin.right;
    }
}

} // namespace engine
