#include "parents/common/looks.h"

#include "engine/widgets/slider.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "menus/bars/bar_parts.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/phone_scale.h"
#include "ui/text/vesk_label.h"

namespace parents
{

std::string Pen::getFont() const
{
    const auto* fonts = VeskFontManager::getInstance();
    switch (weight) {
    case regular:
        return fonts->getVeskRegularFontName();
    case semiBold:
        return fonts->getVeskSemiBoldFontName();
    case extraBold:
        return fonts->getVeskExtraBoldFontName();
    default:
        return fonts->getVeskFontName();
    }
}

Label* createLine(const std::string& text, const Pen& pen, Size box)
{
    if (box.width <= 0) return VeskLabel::createLabel(text, pen.size, {}, pen.getFont(), pen.color);
    return VeskLabel::createLabelToFitWidth(text, pen.size, box, pen.getFont(), pen.color);
}

Label* createParagraph(const std::string& text, const Pen& pen, float width, Align align)
{
    return VeskLabel::createLabelMultiline(text, pen.size, {width, 0}, pen.getFont(), pen.color, align);
}

float getPageScale()
{
    return getPhoneScale({2048, 1});
}

std::string shortenName(const std::string& name)
{
    return VeskUtil::multiBytesSubstr(name, 0, VeskUtil::containsMultiBytesChar(name) ? 8 : 14, true);
}

Node* createBox(Size size)
{
    Node* box = Node::create();
    box->setContentSize(size);
    return box;
}

NineSlice* createStretched(const std::string& picture, Size size)
{
    auto* slice = NineSlice::createCentered(picture);
    slice->setContentSize(size);
    return slice;
}

Node* addRectangle(Node* parent, Color color, const Rect& area)
{
    return place(parent, ColorLayer::create(color, area.size), area.origin, anchor::bottomLeft);
}

Node* createGauge(Size size, const std::string& track, const std::string& filling, int percent)
{
    auto* gauge = Slider::create();
    gauge->setName("gauge");
    gauge->setScale9Enabled(true);
    if (!track.empty()) gauge->loadBarTexture(track);
    if (percent > 0) gauge->loadProgressBarTexture(filling);
    gauge->setContentSize(size);
    gauge->setPercent(percent);
    gauge->setTouchEnabled(false);
    return gauge;
}

// --- Buttons

VeskButtonCC* createLink(const std::string& text, const Pen& pen, Callback tapped)
{
    constexpr float kLeastHeight = 64; // for a finger
    Label* words = createLine(text, pen);
    auto* link = VeskButtonCC::createButton();
    link->setIgnoreContentAdaptWithSize(false);
    link->setContentSize({words->getContentSize().width, std::max(words->getContentSize().height, kLeastHeight)});
    place(link, words, getMiddle(link));
    addRectangle(words, pen.color, {0, 0, words->getContentSize().width, 2});
    link->addPressedBlock(std::move(tapped));
    return link;
}

VeskButtonCC* createImageButton(const std::string& name, const std::string& picture, Callback tapped)
{
    auto* button = VeskButtonCC::createImageButton(picture);
    button->setName(name);
    button->addPressedBlock(std::move(tapped));
    return button;
}

VeskShiftButtonCC* createButton(const std::string& title, Size size, const ButtonLook& look, Callback tapped)
{
    auto* button = VeskShiftButtonCC::create(size, look.borderWidth, look.depth, look.face, look.side, look.border);
    if (!title.empty()) button->setTitle(title, look.pen.getFont(), look.pen.size, look.pen.color);
    button->addPressedCallback(std::move(tapped));
    return button;
}

Node* addTitleBar(Node* scene, Color color, const std::string& title, Callback back)
{
    constexpr float kMiddle = kTitleBarHeight / 2;
    Size window = Director::getInstance()->getWinSize();
    Node* titleBar = place(scene, createBox({window.width, kTitleBarHeight}), {0, window.height}, anchor::topLeft);
    addRectangle(titleBar, color, {0, 0, window.width, kTitleBarHeight});
    addRectangle(titleBar, {19, 125, 195}, {0, 0, window.width, 4});
    place(titleBar, createTouchArea(titleBar->getContentSize()), {0, 0}, anchor::bottomLeft);

    Node* button = place(titleBar, bar::createBackButton(std::move(back)), {0, kMiddle}, anchor::left);
    place(titleBar, createLine(title, {bold, 80}, {500, 120}), {button->getContentSize().width + 40, kMiddle},
          anchor::left);
    return titleBar;
}

} // namespace parents
