/*
 * Builds the prizes of an adaptive practice in two forms. For showing them one by one,
 * createItem() makes an animated carrier with a caption, and attach() hangs the star count, the
 * badge or the key on its bones. For the closing view, createReview() puts the prizes into holders
 * of equal size, lines these up and scales the row down if the window is too narrow.
 */
#include "rewards/aipractice/reward_items.h"

#include <algorithm>

#include "aipractice/ai_art.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

namespace rewardItems
{

// The same for each prize, whatever the size of its picture, so the width of the row follows from
// the number of holders alone.
static constexpr Size kHolder{480, 480};

// --- One at a time

void attach(Skeleton* item, const std::string& bone, Node* part)
{
    constexpr float kFollowSeconds = 5;
    // Hidden, or the part would be seen at the item's origin before it follows its bone.
    place(item, part, {})->setVisible(false);
    SpineUtil::runActionNodeWithBone(item, bone, part, {}, kFollowSeconds, true);
}

static Skeleton* createItem(const std::string& captionKey)
{
    constexpr float kFontSize = 120;
    const float widest = 0.85f * Director::getInstance()->getWinSize().width;
    Skeleton* item = aiArt::createFigure("rewardbox_item", "ai_rewardbox");
    Node* caption = Node::create();
    place(caption, createLineLabel(getAppText(captionKey), kFontSize, aiArt::kTitleColor, widest), {});
    attach(item, "attachpoint_text", caption);
    return item;
}

Skeleton* createGetStarItem(int stars, bool timed)
{
    Skeleton* item = createItem(timed ? "[ai]practice_got_bonus_stars" : "[daily]got_stars_desc");
    attach(item, "attachpoint_num", aiArt::createStarCount(stars));
    return item;
}

Skeleton* createGetBadgeItem(const AIPracticeManager::BadgeInfo& badge)
{
    Skeleton* item = createItem("[ai]practice_got_badge");
    Skeleton* figure = aiArt::createBadge(badge);
    playThenLoop(figure, 0, "get", "idle");
    attach(item, "attachpoint_item", figure);
    item->setName(badge.name);
    return item;
}

Skeleton* createGetKeyItem(bool withKey)
{
    Skeleton* item = createItem("[ai]practice_got_key");
    // Only the figure is left out; the caption comes either way.
    if (!withKey) return item;
    Skeleton* key = aiArt::createFigure("rewardbox_item_key");
    playThenLoop(key, 0, "enable", "idle");
    attach(item, "attachpoint_item", key);
    return item;
}

// --- All in a row

static Skeleton* idling(Skeleton* figure, const std::string& animation = "idle")
{
    figure->setAnimation(0, animation, true);
    return figure;
}

static Node* createReviewStarItem(int stars)
{
    Node* star = aiArt::createPicture("ai_image_common_resource_reward_star");
    place(star, aiArt::createStarCount(stars), getMiddle(star));
    return star;
}

static void addHolder(Node* row, Node* picture, const std::string& flareAnimation, float angle)
{
    Node* holder = place(row, Node::create(), {});
    holder->setContentSize(kHolder);
    auto addFlare = [&](const std::string& name) {
        Skeleton* flare = aiArt::createFigure("rewarbox_fx_item_" + name, "ai_reward_fx_item");
        return place(holder, idling(flare, flareAnimation), getMiddle(holder));
    };
    // The order of adding is the order of drawing: the picture lies between the back and the front
    // flare. These two share one angle to stay aligned, and the stars on top are not turned.
    addFlare("back")->setRotation(angle);
    place(holder, picture, getMiddle(holder));
    addFlare("front")->setRotation(angle);
    addFlare("star");
}

Node* createReview(int stars, const AIPracticeManager::Badges& badges, bool key)
{
    constexpr float kGap = 80, kMargins = 240, kAboveMiddle = 292;
    Size window = Director::getInstance()->getWinSize();
    Node* row = Node::create();
    row->setContentSize(window);

    // Stars take the first tilt after shuffling, the key the last, and the badges those from the
    // second on. Up to seven badges share none with the others; an eighth would tilt like the key,
    // and a ninth like the stars.
    std::vector<float> angles{-20, -15, -10, -5, 0, 5, 10, 15, 20};
    shuffle(angles);
    if (stars > 0) addHolder(row, createReviewStarItem(stars), "idle_star", angles.front());
    for (size_t i = 0; i < badges.size(); ++i)
        addHolder(row, idling(aiArt::createBadge(*badges[i])), "idle_item", angles[(i + 1) % angles.size()]);
    if (key) addHolder(row, idling(aiArt::createFigure("rewardbox_item_key")), "idle_star", angles.back());

    // The gap lies between holders only: three of them take 3 * 560 - 80 = 1600.
    float width = (kHolder.width + kGap) * float(row->getChildrenCount()) - kGap;
    // Never enlarges. A row of 1600 in a window of 1600 is scaled by 1360 / 1600 = 0.85.
    row->setScale(std::min(1.f, (window.width - kMargins) / width));
    // The centre of the first holder. With three of them the offsets from the middle are -560, 0
    // and 560.
    Vec2 spot = getMiddle(row) + Vec2((kHolder.width - width) / 2, kAboveMiddle);
    for (const auto& holder : row->getChildren()) {
        holder->setPosition(spot);
        spot.x += kHolder.width + kGap;
    }
    return row;
}

} // namespace rewardItems
