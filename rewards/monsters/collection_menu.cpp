#include "rewards/monsters/collection_menu.h"

#include "daily/daily_v2_manager.h"
#include "engine/widgets/widget.h"
#include "foundation/localization_manager.h"
#include "rewards/monsters/awards.h"
#include "rewards/monsters/collection.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace Monster
{

static constexpr float kX = 70, kTop = 1287, kStep = 116;
// From the middle of a tab's picture
static constexpr Vec2 kLabel{54, 13}, kBar{52, -21}, kGauge{26, -21};

static Sprite* createPicture(const std::string& name)
{
    return Sprite::create("Menu/monster/image-monster-collection-" + name + ".png");
}

static void addBar(Node* item, const std::string& name, Vec2 left, float fill)
{
    constexpr float kLongest = 175, kLeast = 0.001f;
    if (fill < kLeast) return;
    left.x += place(item, createPicture(name + "-left"), left, anchor::left)->getContentSize().width;
    Sprite* middle = place(item, createPicture(name + "-center"), left, anchor::left);
    middle->setName(name);
    middle->setScaleX(kLongest * fill / middle->getContentSize().width);
    place(item, createPicture(name + "-right"), left + Vec2(kLongest * fill, 0), anchor::left);
}

float CollectionMenu::getHeightOf(int tab)
{
    int row = tab < Collection::kBadgeTab ? tab : DailyV2Manager::getMaxLevel() + 1 + tab - Collection::kBadgeTab;
    return kTop - kStep * float(row);
}

void CollectionMenu::drawTabs(const MonsterStatusList& list, int selectedTab)
{
    removeAllChildren();
    selected_ = selectedTab;
    for (int group = 0; group <= DailyV2Manager::getMaxLevel(); ++group) addGroup(list, group);
    addAwards(AwardKind::badges());
    addAwards(AwardKind::trophies());
}

Node* CollectionMenu::addItem(int tab, const std::string& picture, const std::string& title, float touchHeight)
{
    constexpr float kTouchWidth = 300;
    Node* item = place(this, Sprite::create(picture), {kX, getHeightOf(tab)});
    item->setName("tab" + std::to_string(tab));
    place(item, createLineLabel(title, 42, tab == selected_ ? Collection::kBright : Collection::kDull, 200),
          getMiddle(item) + kLabel, anchor::left, 1);

    auto* area = place(item, Widget::create(), {0, getMiddle(item).y}, anchor::left);
    area->setContentSize({kTouchWidth, touchHeight});
    area->setTouchEnabled(true);
    area->setClickListener([this, tab](Widget*) { onTap(tab); });
    return item;
}

void CollectionMenu::addGroup(const MonsterStatusList& list, int group)
{
    int all = 0, captured = 0;
    for (const MonsterStatus& monster : list.monsters) {
        all += monster.group == group;
        captured += monster.group == group && monster.captured;
    }
    if (all == 0) return;
    std::string look = group == selected_ ? "selected" : "normal";
    Node* item = addItem(group, "Menu/monster/button-monster-collection-check-" + look + ".png",
                         Collection::getTitle(group), 88);
    Vec2 left = getMiddle(item) + kBar;
    place(item, createPicture("check-progress-bar-bg-small"), left + Vec2(4, 1), anchor::left);

    float share = float(captured) / float(all), fill = share * share;
    if (group == list.newestGroup) {
        addBar(item, "check-progress-bar-new-effect", left + Vec2(-17, 1), fill);
        addBar(item, "check-progress-bar-new", left, fill);
    } else {
        addBar(item, group == selected_ ? "check-progress-bar-selected" : "progress-bar-normal", left, fill);
    }
}

void CollectionMenu::addAwards(const AwardKind& kind)
{
    std::string look = kind.tab == selected_ ? "checked" : "normal", gauge = kind.hasNew() ? "gauge_new" : "gauge_bg";
    Node* item =
        addItem(kind.tab, kind.getPicture("button_collection_list_badge_" + look), getAppText(kind.menuKey), 72);
    place(item, Sprite::create(kind.getPicture("image_collection_list_badge_" + gauge)), getMiddle(item) + kGauge,
          anchor::left)
        ->setName(gauge);
}

} // namespace Monster
