#include "profiles/earlier/user_list_scene.h"

#include "foundation/analytics.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "profiles/child_choice.h"
#include "profiles/chooser_grid.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"
#include "users/user_info_cc.h"

static constexpr float kMargin = 116, kRuleMargin = 66, kBand = 224; // the bands above and below the grid
static constexpr float kCardHeight = 236, kRowPitch = 252, kColumnGap = 24;
static constexpr Vec2 kFirstCard{22, 44};

Scene* UserListScene::createScene()
{
    auto* scene = Scene::create();
    scene->addChild(make<UserListScene>());
    return scene;
}

bool UserListScene::init()
{
    if (!ProfileChooser::init()) return false;
    setName("UserListScene");
    initView();
    return true;
}

void UserListScene::onEnter()
{
    ProfileChooser::onEnter();
    Analytics::SetCurrentScreen("UserListScene", "UserListScene");
    initList();
}

void UserListScene::backKeyPressed()
{
    Director::getInstance()->popScene();
}

void UserListScene::initView()
{
    constexpr BarButton kParents{{338, 88}, 0, 50}, kClose{{250, 88}, 0, 50};
    const auto* fonts = VeskFontManager::getInstance();
    auto [width, height] = getContentSize();
    place(this,
          VeskLabel::createLabelToFitWidth(getAppText("[user]choose_user_title"), 114, {width - 480, 150},
                                           fonts->getVeskFontName(), Color::white),
          {kMargin, height - 128}, anchor::left);
    for (float y : {height - kBand, kBand})
        place(this, ColorLayer::create({255, 255, 255, 128}, {width - 2 * kRuleMargin, 4}), {kRuleMargin, y},
              anchor::topLeft);

    if (offersParentsArea()) {
        place(this, createParentsButton(kParents), {kMargin, kBand / 2}, anchor::left);
        place(this,
              VeskLabel::createLabelMultiline(getAppText("[user]notice_howto_edit_profile"), 32, {1100, 0},
                                              fonts->getVeskRegularFontName(), palette::ink),
              {kMargin + kParents.size.width + 14, kBand / 2}, anchor::left);
    }
    place(this, createCloseButton(kClose), {width - kMargin, kBand / 2}, anchor::right);
}

void UserListScene::initList()
{
    auto [width, height] = getContentSize();
    Size size{width - 2 * kRuleMargin, height - 2 * kBand - 4};
    float cardWidth = (size.width - 2 * kFirstCard.x - 2 * kColumnGap) / 3;
    std::vector<Node*> cards;
    for (const UserInfoCC* child : getChildrenToChoose()) cards.push_back(createCard(child, cardWidth));

    if (profileGridNode_) profileGridNode_->removeFromParent();
    profileGridNode_ = ChooserGrid::create(size, {3, kFirstCard, {cardWidth + kColumnGap, kRowPitch}}, cards);
    place(this, profileGridNode_, {width / 2, height - kBand}, anchor::top);
}

Node* UserListScene::createCard(const UserInfoCC* child, float width)
{
    constexpr float kCloudWidth = 60;
    const auto* fonts = VeskFontManager::getInstance();
    float room = width - 58;
    auto* card = Node::create();
    card->setContentSize({width, kCardHeight});

    auto* button = VeskShiftButtonCC::create({room, 100}, 8, 0, palette::yellow, palette::darkInk, palette::ink);
    button->setTitle(child->getScreenName(),
                     child->isUsingDyslexicFont() ? fonts->getVeskDyslexicFontName() : fonts->getVeskFontName(), 50,
                     palette::ink);
    button->addPressedCallback([id = child->id] {
        VeskAnalytics::trackEvent("vmProfileSelect");
        playAsChild(id);
    });
    place(card, button, {width / 2, 207}, anchor::top);

    if (child->isBound()) {
        auto* cloud = place(card, Sprite::create("user/sync_image_cloud.png"), {width - 60, 196});
        cloud->setScale(kCloudWidth / cloud->getContentSize().width);
        place(cloud, Sprite::create("user/sync_image_online.png"), getMiddle(cloud));
    }
    place(card,
          VeskLabel::createLabelToFitWidth(getLastDeviceInfo(child), 30, {room, 40}, fonts->getVeskFontName(),
                                           palette::ink),
          {width / 2, 53.5f});
    return card;
}
