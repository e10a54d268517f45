#include "ui/buttons/rounded_button.h"

#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

static constexpr Color kShade{0, 0, 0, 128};

RoundedButton* RoundedButton::create(Size size, float cornerRadius, Color color, bool clip, bool usePressOverlay)
{
    return make<RoundedButton>(size, cornerRadius, color, clip, usePressOverlay);
}

bool RoundedButton::init(Size size, float cornerRadius, Color color, bool clip, bool usePressOverlay)
{
    setContentSize(size);
    setAnchorPoint({0.5f, 0.5f});
    if (!VeskControl::init()) return false;
    cornerRadius_ = cornerRadius;
    usesPressOverlay_ = usePressOverlay;
    if (clip) {
        ClippingNode* clipNode = RoundedRect::createClippingNode(size, cornerRadius);
        addChild(clipNode);
        clipNode_ = clipNode;
    }
    face_ = RoundedRect::create(size, cornerRadius, color);
    addChild(face_, faceZ);
    return true;
}

void RoundedButton::addChild(Node* child, int z, int tag)
{
    if (clipNode_)
        clipNode_->addChild(child, z, tag);
    else
        VeskControl::addChild(child, z, tag);
}

// --- Press

void RoundedButton::onEnter()
{
    VeskControl::onEnter();
    setHighlighted(false);
    setSelected(false);
}

void RoundedButton::needsLayout()
{
    if (!isHighlighted()) {
        if (pressOverlay_) pressOverlay_->removeFromParent();
        return;
    }
    if (!usesPressOverlay_) return;
    if (!pressOverlay_) {
        if (clipNode_)
            pressOverlay_ = ColorLayer::create(kShade, getContentSize());
        else
            pressOverlay_ = RoundedRect::create(getContentSize(), cornerRadius_, kShade);
    }
    if (!pressOverlay_->getParent()) addChild(pressOverlay_, overlayZ);
}

// --- Content

void RoundedButton::placeInMiddle(Node* node, int z)
{
    place(this, node, getMiddle(this), anchor::middle, z);
}

Label* RoundedButton::createTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                                  Size box)
{
    return VeskLabel::createLabelToFitWidth(title, fontSize, box, fontName, color);
}

void RoundedButton::setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                             Size box)
{
    Label* label = createTitle(title, fontName, fontSize, color, box == Size() ? getContentSize() : box);
    setLabel(label);
    label->setAnchorPoint({0.5f, 0.5f});
    label->setPosition(getMiddle(this) + titleOffset);
    label->setAlignment(Align::center, VerticalAlign::center);
}

void RoundedButton::setTitleWithSystemFont(const std::string& title, float fontSize, Color color)
{
    Label* label =
        VeskLabel::createWithSystemFont(title, "Helvetica", fontSize, {}, Align::center, VerticalAlign::center);
    label->setTextColor(color);
    setLabel(label);
    label->setPosition(getMiddle(this));
}

void RoundedButton::setLabel(Label* label)
{
    Ref<Label> next(label);
    if (title_) title_->removeFromParent();
    title_ = next;
    addChild(label, titleZ);
}

void RoundedButton::setImage(Sprite* image)
{
    image_ = image;
    placeInMiddle(image, imageZ);
}

void RoundedButton::showImage()
{
    if (image_) image_->setVisible(true);
}

void RoundedButton::hideImage()
{
    if (image_) image_->setVisible(false);
}

void RoundedButton::setBackgroundImage(Sprite* image)
{
    placeInMiddle(image, backgroundZ);
}

void RoundedButton::removeBackgroundImage()
{
    auto content = getContent()->getChildren();
    for (auto& node : content)
        if (node->getLocalZOrder() == backgroundZ) node->removeFromParent();
}

void RoundedButton::addInner(float margin, Color color)
{
    Size size = getContentSize();
    innerRect_ =
        RoundedRect::create({size.width - 2 * margin, size.height - 2 * margin}, cornerRadius_ - margin, color);
    placeInMiddle(innerRect_, innerZ);
}

static void paint(RoundedRect* rect, Color color)
{
    if (!rect) return;
    rect->setColor(color);
    rect->setOpacity(color.a);
}

void RoundedButton::setColor(Color color)
{
    paint(face_, color);
}

void RoundedButton::setInnerColor(Color color)
{
    paint(innerRect_, color);
}

void RoundedButton::fillCorner(int corner)
{
    face_->fillCorner(RoundedRect::Corner(corner));
}
