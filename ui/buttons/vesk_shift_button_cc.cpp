#include "ui/buttons/vesk_shift_button_cc.h"

#include "engine/drawing/render_texture.h"
#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_label_v2.h"

enum { kSideZ, kBorderZ, kFaceZ, kTitleZ, kCoverZ = 5 };

VeskShiftButtonCC* VeskShiftButtonCC::create(Size size, float borderWidth, float depth, Color faceColor,
                                             Color sideColor, Color borderColor, float cornerRadius, bool clip,
                                             Node* content)
{
    return make<VeskShiftButtonCC>(size, borderWidth, depth, faceColor, sideColor, borderColor, cornerRadius, clip,
                                   content);
}

bool VeskShiftButtonCC::init(Size size, float borderWidth, float depth, Color faceColor, Color sideColor,
                             Color borderColor, float cornerRadius, bool clip, Node* content)
{
    setCascadeOpacity(true);
    setContentSize(size);
    if (!VeskControl::init()) return false;
    depth_ = depth;
    cornerRadius_ = cornerRadius > 0 ? cornerRadius : (size.height - depth) / 2;
    upPosition_ = {size.width / 2, (size.height + depth) / 2};
    downPosition_ = {size.width / 2, (size.height - depth) / 2};

    Size outer(size.width, size.height - depth);
    Size inner(outer.width - 2 * borderWidth, outer.height - 2 * borderWidth);
    addPart(outer, cornerRadius_, sideColor, downPosition_, kSideZ);
    if (borderWidth > 0) border_ = addPart(outer, cornerRadius_, borderColor, upPosition_, kBorderZ);
    face_ = addPart(inner, cornerRadius_ - borderWidth, faceColor, upPosition_, kFaceZ);
    if (content) face_->addChild(content);
    if (clip) {
        clipNode_ = RoundedRect::createClippingNode(inner, cornerRadius_);
        face_->addChild(clipNode_);
    }
    addHandler(
        [this](Control*, unsigned) {
            auto pressed = pressedCallback_;
            if (touchStatus_ && pressed) pressed();
        },
        ControlEvent::touchUpInside);
    return true;
}

RoundedRect* VeskShiftButtonCC::addPart(Size size, float radius, Color color, Vec2 position, int z)
{
    auto* part = RoundedRect::create(size, radius, color);
    place(this, part, position, anchor::middle, z);
    return part;
}

// --- Content

Size VeskShiftButtonCC::getLabelSize() const
{
    Size size = getContentSize();
    return {size.width - size.height / 2, size.height / 1.5f};
}

void VeskShiftButtonCC::setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color)
{
    VeskLabelV2::Property property;
    property.fontName = fontName;
    property.fontSize = fontSize;
    property.textColor = color;
    property.alignment = 1;
    property.shrinkToFit = true;
    property.size = getLabelSize();
    auto* label = createLabel(title, property);
    setLabel(label);
}

void VeskShiftButtonCC::setTitle(const std::string& title)
{
    setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), getContentSize().height / 2, palette::ink);
}

void VeskShiftButtonCC::setLabel(Node* label)
{
    Ref<Node> next(label);
    if (title_) title_->removeFromParent();
    title_ = next;
    place(this, label, upPosition_, anchor::middle, kTitleZ);
}

void VeskShiftButtonCC::addChildToFront(Node* child)
{
    child->setAnchorPoint({0.5f, 0.5f});
    addChildToFront(child, getMiddle(face_));
}

void VeskShiftButtonCC::addChildToFront(Node* child, Vec2 position)
{
    child->setPosition(position);
    (clipNode_ ? static_cast<Node*>(clipNode_) : face_)->addChild(child);
}

// --- Press

void VeskShiftButtonCC::onEnter()
{
    VeskControl::onEnter();
    setHighlighted(false);
    setSelected(false);
}

void VeskShiftButtonCC::needsLayout()
{
    bool pressed = isHighlighted() || isSelected();
    for (Node* part : {static_cast<Node*>(face_), static_cast<Node*>(border_), title_.get()})
        if (part) part->setPosition(pressed ? downPosition_ : upPosition_);
    face_->setOpacity(pressed ? pressedOpacity : 255);
    setOpacity(isEnabled() ? 255 : 76);

    if (darkCover_) darkCover_->removeFromParent();
    if (!pressed || !useDarkCover_ || darkCoverOpacity == 0) return;
    if (!darkCover_) {
        Size size = getContentSize();
        darkCover_ = RoundedRect::create({size.width, size.height - depth_}, cornerRadius_, Color::black);
        darkCover_->setAnchorPoint({0.5f, 0.5f});
        darkCover_->setPosition(downPosition_);
    }
    darkCover_->setOpacity(darkCoverOpacity);
    addChild(darkCover_, kCoverZ);
}

// Its parts lie over each other: faded one by one they would show through.
void VeskShiftButtonCC::visit(Renderer& renderer, const Affine& parentToWorld)
{
    constexpr float kBeyond = 60; // badges stick out
    int opacity = getShownColor().a;
    if (opacity == 255) {
        picture_ = nullptr;
        return VeskControl::visit(renderer, parentToWorld);
    }
    Affine toWorld;
    if (!beginVisit(renderer, parentToWorld, toWorld)) return;
    Size size = getContentSize();
    if (!picture_) picture_ = RenderTexture::create(int(size.width + 2 * kBeyond), int(size.height + 2 * kBeyond));
    if (!picture_) return;

    setCascadeOpacity(false);
    picture_->beginWithClear(Color::transparent);
    visitInFront(getChildren(), renderer, Affine::translation(kBeyond, kBeyond));
    picture_->end();
    setCascadeOpacity(true);
    picture_->getSprite()->setOpacity(opacity);
    picture_->getSprite()->visit(renderer, toWorld * Affine::translation(-kBeyond, -kBeyond));
}
