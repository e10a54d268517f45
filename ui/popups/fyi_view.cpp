#include "ui/popups/fyi_view.h"

#include "engine/widgets/button.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/fitted_text.h"
#include "ui/text/vesk_label.h"

static constexpr float kMargin = 100, kTextTop = 360;
static const char* const kInnerImage = "common_ui/common_button_FYI_inner.png";

FYIView* FYIView::create(Node* parent, const std::string& title, const std::string& text)
{
    return make<FYIView>(parent, title, text);
}

FYIView* FYIView::create(Node* parent, const std::string& title, Node* content)
{
    return make<FYIView>(parent, title, content);
}

FYIView* FYIView::create(Node* parent, const std::string& title, ScrollView* content)
{
    return make<FYIView>(parent, title, content);
}

bool FYIView::initPanel(Node* parent, Size size, float radius)
{
    if (!VeskPopupViewCC::init(parent, size)) return false;
    panel_ = RoundedRect::create(size, radius, Color::white);
    addChild(panel_);
    setScale(getPhoneScale(size));
    return true;
}

static Label* createTitle(const std::string& title, Size box)
{
    return VeskLabel::createLabelToFitWidth(title, 80, box, VeskFontManager::getInstance()->getVeskLightFontName(),
                                            palette::blue);
}

void FYIView::addHeading(const std::string& title)
{
    constexpr float kCloseButton = 120; // above the panel
    auto [width, height] = panel_->getContentSize();
    setScale(getPhoneScale({width, height + 2 * kCloseButton}));
    auto* close = VeskButtonCC::createImageButton("common_ui/common_button_FYI_close.png");
    close->setPosition(Vec2(width - 120, height + 48));
    close->addPressedBlock([this] { dismiss(true); });
    close->setName("close");
    panel_->addChild(close, -1);
    place(panel_, Sprite::create(kInnerImage), {kMargin, height - kMargin}, anchor::topLeft);
    place(panel_, createTitle(title, {width - 2 * kMargin, 120}), {kMargin, height - 160}, anchor::topLeft);
}

bool FYIView::init(Node* parent, const std::string& title, const std::string& text)
{
    constexpr Size size(1200, 1000), box(size.width - 2 * kMargin, size.height - 500);
    if (!initPanel(parent, size, 100)) return false;
    addHeading(title);
    VeskLabelV2::Property style;
    style.fontSize = 40;
    style.textColor = palette::blue;
    style.lineSpacing = 1.4f;
    style.size = {box.width, 0};
    place(panel_, createFittedText(text, style, box), {kMargin, size.height - kTextTop}, anchor::topLeft);
    return true;
}

bool FYIView::init(Node* parent, const std::string& title, Node* content)
{
    constexpr Size size(1700, 1240);
    if (!initPanel(parent, size, 100)) return false;
    addHeading(title);
    content->setContentSize({size.width - 2 * kMargin, size.height - 440});
    place(panel_, content, {kMargin, size.height - kTextTop}, anchor::topLeft);
    return true;
}

// --- With a scroll view

void FYIView::addRule(float y, float width)
{
    auto* rule = ColorLayer::create(palette::blue, {width, 2});
    rule->setPosition(102, y);
    panel_->addChild(rule);
}

bool FYIView::init(Node* parent, const std::string& title, ScrollView* content)
{
    constexpr Size size(1364, 1158), box(size.width - 204, size.height - 182);
    constexpr float left = 102, top = size.height - 80, closeY = 122;
    if (!initPanel(parent, size, 104)) return false;
    setAllowDismissByTouchingOutside(true);

    place(panel_, Sprite::create(kInnerImage), {left, top}, anchor::topLeft);
    place(panel_, createTitle(title, {size.width - left, 110}), {left, top - 56}, anchor::topLeft);
    addRule(top - 168, box.width);
    content->setContentSize({box.width, box.height - 94 - 168});
    place(panel_, content, {left, top - 168}, anchor::topLeft);
    addRule(196, box.width);

    addCloseLink(panel_, "[school]close", {left, closeY});
    return true;
}
