#include "app/vesk_transition_layer.h"

#include <algorithm>

#include "app/vesk_game_info_cc.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/text/vesk_label.h"

static constexpr Color kYellow{249, 199, 23}, kWhite = palette::paper;

VeskTransitionLayer* VeskTransitionLayer::create(const VeskGameInfoCC* info)
{
    auto* layer = make<VeskTransitionLayer>();
    layer->setGame(info);
    return layer;
}

void VeskTransitionLayer::setGame(const VeskGameInfoCC* info)
{
    if (info->isMonsterGame)
        addMonsterCard();
    else if (info->gameName == "leveltest")
        addLevelTestCard();
    else if (info->gameName == "LevelFinder")
        addPictureCard({73, 162, 226}, "menu_ui/splash_levelfinder_image.png", 80, getAppText("[user]level_test"), 120);
    else if (info->gameName == "PracticeQuiz")
        addPictureCard({174, 80, 38}, "menu_ui/splash_challenge_image.png", 121, getAppText("PracticeQuiz"), 98);
    else
        addGameCard(info);
}

Sprite* VeskTransitionLayer::addPicture(const std::string& file, Vec2 place)
{
    auto* picture = Sprite::create(file);
    picture->setPosition(place);
    addChild(picture);
    return picture;
}

Node* VeskTransitionLayer::addTitle(const std::string& text, Color color, Vec2 place)
{
    constexpr float kSize = 82;
    auto* title = VeskLabel::createLabel(text, kSize, {}, VeskFontManager::getInstance()->getVeskFontName(), color);
    title->setPosition(place);
    addChild(title);
    return title;
}

void VeskTransitionLayer::addMonsterCard()
{
    constexpr float kImageY = 34, kTitleDistance = 142;
    Size window = getContentSize();
    Vec2 middle(window.width / 2, window.height / 2);
    auto* background = addPicture("menu_ui/splash_monster_bg.png", middle);
    Size size = background->getContentSize();
    if (size.width > window.width)
        background->setTextureRect({(size.width - window.width) / 2, 0, window.width, size.height});
    auto* image = addPicture("menu_ui/splash_monster_image.png", middle + Vec2(0, kImageY));
    addTitle(getAppText("Monster Quiz"), kYellow,
             image->getPosition() - Vec2(0, image->getContentSize().height / 2 + kTitleDistance));
}

void VeskTransitionLayer::addLevelTestCard()
{
    constexpr float kTitleY = -100;
    Size window = getContentSize();
    Vec2 middle(window.width / 2, window.height / 2);
    auto* background = addPicture("menu_ui/splash_levelfinder_image_bg.png", middle);
    Size size = background->getContentSize();
    background->setScale(std::max(window.width / size.width, window.height / size.height));
    addTitle(getAppText("leveltest"), kWhite, middle + Vec2(0, kTitleY))->setAnchorPoint({0.5f, 1});
}

void VeskTransitionLayer::addPictureCard(Color color, const std::string& picture, float pictureY,
                                         const std::string& title, float titleDistance)
{
    Size window = getContentSize();
    addChild(ColorLayer::create(color));
    auto* image = addPicture(picture, Vec2(window.width / 2, window.height / 2 + pictureY));
    addTitle(title, Color::white, image->getPosition() - Vec2(0, image->getContentSize().height / 2 + titleDistance));
}

void VeskTransitionLayer::addGameCard(const VeskGameInfoCC* info)
{
    constexpr float kTitleY = -100, kPictureY = 200;
    Vec2 middle(getContentSize().width / 2, getContentSize().height / 2);
    addChild(ColorLayer::create(kYellow));
    addTitle(info->title, {0, 0, 0, 192}, middle + Vec2(0, kTitleY))->setAnchorPoint({0.5f, 1});
    for (const std::string& picture :
         {info->freeChoiceThumbnail, std::string("menu_ui/common_image_transition_character-frame.png")})
        addPicture(picture, middle + Vec2(0, kPictureY));
}
