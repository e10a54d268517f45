#include "menus/star_count.h"

#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

bool StarCount::init(Size box, Vec2 topLeft)
{
    if (!Node::init()) return false;
    setAnchorPoint({0, 1});
    setPosition(topLeft);
    setContentSize(box);
    starIcon = addIcon("menu_ui/common_topbar_image_star.png");
    keyIcon = addIcon("menu_ui/common_topbar_image_key.png");
    trophyIcon = addIcon("menu_ui/main_image_medal-ForTopbar.png");
    refresh();
    return true;
}

Sprite* StarCount::addIcon(const std::string& picture)
{
    auto* icon = Sprite::create(picture);
    icon->setVisible(false);
    addChild(icon);
    return icon;
}

void StarCount::refresh()
{
    constexpr float kToSecondIcon = 220;
    auto [width, height] = getContentSize();
    Vec2 place(width - height / 2, height / 2);
    starIcon->setPosition(place);
    for (Sprite* icon : {keyIcon, trophyIcon}) icon->setPosition(place - Vec2(kToSecondIcon, 0));

    UserRawInfoCC child;
    if (const UserInfoCC* current = UserManagerCC::getInstance()->getCurrentUserInfo()) child = current->user;
    keyNumber_ = child.numKeys + child.numKeysOthers;
    trophyNumber_ = UserManagerCC::getInstance()->getNumTrophy();
    if (starIcon->isVisible())
        setStarNumber(child.numStars + child.numStarsOthers, trophyIcon->isVisible());
    else if (trophyIcon->isVisible())
        setTrophyNumber(trophyNumber_);
    else if (keyIcon->isVisible())
        setKeyNumber(keyNumber_);
}

void StarCount::minimize()
{
    setContentSize({560, 160});
    refresh();
}

void StarCount::setStarNumber(int number, bool withTrophies)
{
    constexpr float kGap = 80;
    float left = show(number, starIcon, starDigits_);
    (withTrophies ? trophyIcon : keyIcon)->setPositionX(left - kGap);
    if (withTrophies)
        setTrophyNumber(trophyNumber_);
    else
        setKeyNumber(keyNumber_);
}

void StarCount::setKeyNumber(int number)
{
    keyNumber_ = number;
    show(number, keyIcon, keyDigits_);
}

void StarCount::setTrophyNumber(int number)
{
    trophyNumber_ = number;
    keyIcon->setVisible(false);
    show(number, trophyIcon, keyDigits_);
}

// Left of its icon. Returns where the number begins.
float StarCount::show(int number, Sprite* icon, Digits& digits)
{
    constexpr float kGap = 52, kScale = 10 / 13.f;
    icon->setVisible(true);
    std::string text = std::to_string(number);
    size_t count = text.size();
    while (digits.sprites.size() < count) {
        digits.sprites.push_back(Sprite::create());
        addChild(digits.sprites.back());
    }
    float scale = int(count) <= digits.most ? kScale : float(digits.most) / float(count);
    float x = icon->getPositionX() - kGap;
    for (size_t i = 0; i < digits.sprites.size(); ++i) {
        Sprite* digit = digits.sprites[i];
        digit->setVisible(i < count);
        if (i >= count) continue;
        digit->setTexture(digits.pictures + text[count - 1 - i] + ".png");
        digit->setScale(scale);
        float half = scale * digit->getContentSize().width / 2;
        digit->setPosition(x - half, icon->getPositionY());
        x -= 2 * half;
    }
    return x;
}

void StarCount::pop(Node* icon)
{
    constexpr float kSeconds = 0.2f, kLarge = 1.2f;
    icon->runAction(
        act::sequence({ease::out(act::scaleTo(kSeconds, kLarge), 1), ease::in(act::scaleTo(kSeconds, 1), 1)}));
}
