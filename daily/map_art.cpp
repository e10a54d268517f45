/*
 * Builds the parts that maps, tiles and popups share: pictures, skeletons, colour names and
 * captions. A level is first turned into a colour number, and that number then picks a picture
 * name or a skin. A caption starts hidden and is either shown as it stands or tied to a bone of a
 * moving block.
 */
#include "daily/map_art.h"

#include <array>

#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "foundation/vesk_util.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/line_label.h"

namespace Daily
{

std::string getPicturePath(const std::string& name)
{
    return "Menu/daily/" + name + ".png";
}

Sprite* createPicture(const std::string& name)
{
    return Sprite::create(getPicturePath(name));
}

Skeleton* createSkeleton(const std::string& name, const std::string& atlas)
{
    const std::string folder = "Menu/daily/spine/";
    return SpineUtil::createSkeletonAnimation(folder + name + ".json", folder + atlas + ".atlas");
}

Skeleton* createFrontEffect()
{
    return createSkeleton("fx/dailymap_fx_front", "fx/dailymap_fx_ani");
}

Skeleton* createBackEffect()
{
    return createSkeleton("fx/dailymap_fx_back", "fx/dailymap_fx_ani");
}

int getColorNumber(int level)
{
    // Level 1 gives 1, levels 2 and 3 give 2, 4 and 5 give 3, 6 and 7 give 4, and 8 gives 5. The
    // clamp keeps other levels within the palette.
    return std::clamp(level / 2 + 1, 1, 5);
}

std::string getColorName(int colorNumber)
{
    constexpr std::array kNames{"white", "blue", "green", "orange", "red", "violet"};
    // A number outside 0 to 5 makes at() throw; a negative one becomes a huge index and throws
    // too.
    return kNames.at(size_t(colorNumber));
}

std::string getSkinName(int colorNumber)
{
    return "skin" + std::to_string(colorNumber);
}

std::string getLevelTitle(int level)
{
    std::string title = getAppText("[user]level_value");
    VeskUtil::replaceAll(title, "%s", DailyV2Manager::getLevelName(level));
    return title;
}

Node* createCaption(const Unit& unit)
{
    constexpr Color kEngraved{43, 64, 83, 190};
    Node* caption = Node::create();
    place(caption, createLineLabel(DailyV2Manager::getUnitLabel(unit), 28, kEngraved), {0, -122});
    place(caption, createLineLabel(DailyV2Manager::getUnitDateCapturedLocal(unit), 24, kEngraved), {0, -155});
    caption->setVisible(false);
    return caption;
}

// Hides the words rather than the caption, so that following the bone and showing the words stay
// independent. The delayed call gets its own copy of the lambda, as it runs after this function
// has returned.
void attachCaption(Node* caption, Skeleton* block, float wordsAt)
{
    auto showWords = [caption](bool visible) {
        for (Node* word : caption->getChildren()) word->setVisible(visible);
    };
    followBone(caption, block, "attachpoint_text", {0, 146});
    showWords(false);
    runAfter(caption, wordsAt, [showWords] { showWords(true); });
}

void followBone(Node* node, Skeleton* skeleton, const std::string& bone, Vec2 offset)
{
    constexpr float kLongestShow = 5;
    SpineUtil::runActionNodeWithBone(skeleton, bone, node, offset, kLongestShow, true);
}

} // namespace Daily
