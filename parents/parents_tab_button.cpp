#include "parents/parents_tab_button.h"

#include "parents/common/looks.h"

using namespace parents;

static std::string getPicture(const std::string& name, bool chosen)
{
    return "menu_ui/parents/" + name + (chosen ? "-selected.png" : "-normal.png");
}

ParentsTabButton* ParentsTabButton::create(const std::string& iconName, const std::string& title)
{
    auto* button = make<ParentsTabButton>();
    button->setup(iconName, title);
    return button;
}

void ParentsTabButton::setup(const std::string& name, const std::string& title)
{
    constexpr float kGap = 10;
    iconName_ = name;
    setTouchEnabled(true);
    background_ = place(this, Sprite::create(getPicture("button-tap-menu", false)), {0, 0}, anchor::bottomLeft);
    auto [width, height] = background_->getContentSize();
    setContentSize({width, height});

    icon_ = Sprite::create(getPicture(iconName_, false));
    titleLabel_ = createLine(title, {bold, 40, palette::paper}, {width - 100, height * 0.9f});
    float margin = (width - icon_->getContentSize().width - kGap - titleLabel_->getBoundingBox().size.width) / 2;
    place(this, icon_, {margin, height / 2}, anchor::left);
    place(this, titleLabel_, {width - margin, height / 2}, anchor::right);
}

void ParentsTabButton::setChosen(bool chosen)
{
    background_->setTexture(getPicture("button-tap-menu", chosen));
    icon_->setTexture(getPicture(iconName_, chosen));
    titleLabel_->setTextColor(chosen ? kBarBlue : palette::paper);
    if (auto& callback = chosen ? chosenCallback : unchosenCallback) callback();
    if (contentView) contentView->setVisible(chosen);
}
