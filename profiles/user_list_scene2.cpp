#include "profiles/user_list_scene2.h"

#include "app/app_controller.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "profiles/child_choice.h"
#include "profiles/chooser_grid.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"
#include "users/user_info_cc.h"

struct UserListScene2::Measures {
    float titleSize, headerY;
    float gridHeight, firstRow, rowPitch, columnGap;
    float deviceLineSize, deviceLineDepth, iconSlot;
    float barHeight, noticeSize, noticeGap;
    BarButton parents, close;
};

const UserListScene2::Measures& UserListScene2::getMeasures() const
{
    static constexpr Measures tablet{.titleSize = 88,
                                     .headerY = 1309,
                                     .gridHeight = 1035,
                                     .firstRow = 108,
                                     .rowPitch = 294,
                                     .columnGap = 88,
                                     .deviceLineSize = 32,
                                     .deviceLineDepth = 166,
                                     .iconSlot = 64,
                                     .barHeight = 272,
                                     .noticeSize = 32,
                                     .noticeGap = 24,
                                     .parents = {{381, 104}, 1, 48},
                                     .close = {{249, 104}, 1, 48}};
    static constexpr Measures phone{.titleSize = 104,
                                    .headerY = 1285,
                                    .gridHeight = 983,
                                    .firstRow = 148,
                                    .rowPitch = 435,
                                    .columnGap = 132,
                                    .deviceLineSize = 46,
                                    .deviceLineDepth = 238,
                                    .iconSlot = 94,
                                    .barHeight = 304,
                                    .noticeSize = 48,
                                    .noticeGap = 56,
                                    .parents = {{535, 136}, 1, 64},
                                    .close = {{358, 136}, 1, 64}};
    return phone_ ? phone : tablet;
}

static constexpr size_t kMostInTwoColumns = 4;

Scene* UserListScene2::createScene()
{
    auto* scene = Scene::create();
    scene->addChild(make<UserListScene2>());
    return scene;
}

bool UserListScene2::init()
{
    if (!ProfileChooser::init()) return false;
    setName("UserListScene2");
    phone_ = AppController::getInstance()->isThisPhone();
    margin_ = 0.043f * getContentSize().width;
    width_ = getContentSize().width - 2 * margin_;
    addHeader();
    addGrid();
    addBottomBar();
    return true;
}

void UserListScene2::onExit()
{
    ProfileChooser::onExit();
    AppController::getInstance()->uncache(this, false);
}

void UserListScene2::addHeader()
{
    const Measures& m = getMeasures();
    auto* title =
        VeskLabel::createLabelToFitWidth(getAppText("[user]choose_user_title"), m.titleSize, {width_, 0},
                                         VeskFontManager::getInstance()->getVeskRegularFontName(), Color::white);
    place(this, title, {margin_, (getContentSize().height + m.headerY) / 2}, anchor::left);
    place(this, ColorLayer::create(kRule, {getContentSize().width, 4}), {0, m.headerY}, anchor::left);
}

void UserListScene2::addGrid()
{
    const Measures& m = getMeasures();
    std::vector<UserInfoCC*> children = getChildrenToChoose();
    int columns = children.size() > kMostInTwoColumns ? 3 : 2;
    float pitch = (width_ + m.columnGap) / float(columns);
    std::vector<Node*> items;
    for (const UserInfoCC* child : children) items.push_back(createItem(child, pitch - m.columnGap));
    int rows = (int(items.size()) + columns - 1) / columns;
    addScenery(m.barHeight, m.gridHeight - m.firstRow - float(rows) * m.rowPitch);
    auto* grid =
        ChooserGrid::create({width_ + margin_, m.gridHeight}, {columns, {0, m.firstRow}, {pitch, m.rowPitch}}, items);
    place(this, grid, {margin_, m.barHeight}, anchor::bottomLeft);
}

// In a class "Anna-Katharina K." and "Anna-Katharina L." are both "Anna-Katharina" for short.
static std::string getDistinctName(const UserInfoCC* child)
{
    std::string name = child->getScreenName();
    bool isShared = std::ranges::count(getChildrenToChoose(), name, &UserInfoCC::getScreenName) > 1;
    return isShared && child->user.name.starts_with(name) ? child->user.name : name;
}

Node* UserListScene2::createItem(const UserInfoCC* child, float width) const
{
    const Measures& m = getMeasures();
    bool current = isChosen(child);
    auto* item = Node::create();
    auto* button = ChooserGrid::createButton(getDistinctName(child), width, phone_, current,
                                             [id = child->id] { playAsChild(id); });
    place(item, button, {0, 0}, anchor::topLeft);

    float slot = child->isBound() ? m.iconSlot : 0;
    auto* line = VeskLabel::createLabelToFitWidth(getLastDeviceInfo(child), m.deviceLineSize, {width - slot, 0},
                                                  VeskFontManager::getInstance()->getVeskFontName(), palette::ink);
    place(item, line, {(width - slot) / 2, -m.deviceLineDepth});
    if (child->isBound())
        place(item, Sprite::create(phone_ ? "ui/sync.png" : "ui/sync_small.png"),
              {line->getBoundingBox().maxX() + slot, -m.deviceLineDepth}, anchor::right)
            ->setName("synced");
    if (current) {
        Sprite* mark = ChooserGrid::createCheckMark(phone_);
        place(item, mark, {width + mark->getContentSize().width / 4, -button->getContentSize().height / 2},
              anchor::bottomRight);
    }
    return item;
}

void UserListScene2::addBottomBar()
{
    constexpr float kAroundNotice = 188;
    const Measures& m = getMeasures();
    float y = m.barHeight / 2;
    place(this, ColorLayer::create(kRule, {getContentSize().width, 4}), {0, m.barHeight}, anchor::topLeft);
    if (offersParentsArea()) {
        place(this, createParentsButton(m.parents), {margin_, y}, anchor::left);
        auto* notice =
            VeskLabel::createLabelToFitWidth(getAppText("[user]notice_howto_edit_profile"), m.noticeSize,
                                             {width_ - m.parents.size.width - m.close.size.width - kAroundNotice, 0},
                                             VeskFontManager::getInstance()->getVeskRegularFontName(), palette::ink);
        place(this, notice, {margin_ + m.parents.size.width + m.noticeGap, y}, anchor::left);
    }
    place(this, createCloseButton(m.close), {margin_ + width_, y}, anchor::right);
}
