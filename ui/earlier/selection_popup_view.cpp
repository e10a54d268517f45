#include "ui/earlier/selection_popup_view.h"

#include <algorithm>

#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

static constexpr Size kPanel{1600, 1300}, kButton{600, 112};
static constexpr int kRows = 6, kMostItems = 12;
static constexpr float kMargin = 100, kColumnWidth = 760, kRowHeight = 156, kFirstRow = kPanel.height - 380;

SelectionPopupView* SelectionPopupView::create(Node* parent, const std::string& title,
                                               const std::vector<std::string>& items)
{
    return make<SelectionPopupView>(parent, title, items);
}

bool SelectionPopupView::init(Node* parent, const std::string& title, const std::vector<std::string>& items)
{
    if (!VeskPopupViewCC::init(parent, kPanel)) return false;
    setPosition(getPosition() - Vec2(0, 40)); // room for the close button above it
    addChild(RoundedRect::create(kPanel, 100, {82, 197, 255}));

    auto* close = Button::create("menu_ui/common_popup_button_close.png");
    close->setPosition(Vec2(kPanel.width - 120, kPanel.height + 48));
    close->setTouchEventListener([this](Widget*, TouchEvent) { dismiss(true); });
    close->setName("close");
    addChild(close, -1);

    auto* label =
        VeskLabel::createLabelToFitWidth(title, 100, {kPanel.width - 2 * kMargin, 120},
                                         VeskFontManager::getInstance()->getVeskExtraBoldFontName(), Color::white);
    place(this, label, {kMargin, kPanel.height - 100}, anchor::topLeft);
    auto* rule = ColorLayer::create({255, 255, 255, 128}, {kPanel.width - 2 * kMargin, 2});
    rule->setPosition(kMargin, kPanel.height - 242);
    addChild(rule);
    updateButtons(items);
    return true;
}

VeskButtonCC* SelectionPopupView::createButton(const std::string& title)
{
    auto* button = VeskButtonCC::createImageButton("MyInfo/myinfo_button_normal.png");
    button->loadTexturePressed("MyInfo/myinfo_button_select.png");
    button->setScale9Enabled(true);
    button->setContentSize(kButton);
    button->setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), 50, {40, 199, 247}, 40);
    button->setTitleHighlightColor(palette::ink);
    return button;
}

void SelectionPopupView::updateButtons(const std::vector<std::string>& items)
{
    if (buttonHolder_) buttonHolder_->removeFromParent();
    buttonHolder_ = Node::create();
    addChild(buttonHolder_);
    buttons_.clear();

    int count = std::min(int(items.size()), kMostItems);
    float left = kPanel.width / 2 - (count > kRows ? kColumnWidth / 2 : 0);
    for (int i = 0; i < count; ++i) {
        auto* button = createButton(items[size_t(i)]);
        button->setPosition(Vec2(left + float(i / kRows) * kColumnWidth, kFirstRow - float(i % kRows) * kRowHeight));
        button->addPressedBlock([this, i] {
            setChoice(i + 1);
            if (onSelected)
                onSelected();
            else
                dismiss(true);
        });
        buttonHolder_->addChild(button);
        buttons_.push_back(button);
    }
    mark(true);
}

void SelectionPopupView::mark(bool selected)
{
    if (choice_ >= 1 && choice_ <= int(buttons_.size())) buttons_[size_t(choice_ - 1)]->setSelected(selected);
}

void SelectionPopupView::setChoice(int number)
{
    mark(false);
    choice_ = number;
    mark(true);
}
