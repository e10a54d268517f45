#include "rewards/monsters/monster_figure.h"

#include "foundation/format_text.h"
#include "foundation/spine_util.h"
#include "tables/monster_collection_cc.h"
#include "ui/run_after.h"

namespace Monster
{

static std::string getFigurePath(int number, int variant)
{
    return formatText("Menu/daily/spine/monster/s%02d_%02d", number, variant);
}

Skeleton* createFigure(int pictureNumber, int pictureVariant, Skin skin)
{
    std::string path = getFigurePath(pictureNumber, pictureVariant);
    if (!Files::getInstance()->exists(path + ".json")) path = getFigurePath(1, 1);
    Skeleton* figure = SpineUtil::createSkeletonAnimation(path + ".json", path + ".atlas");
    figure->setSkin(skin == Skin::card ? "skin_0" : "skin_1");
    return figure;
}

Skeleton* createFigure(const std::string& monsterId, Skin skin)
{
    const auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(monsterId);
    return monster ? createFigure(monster->pictureNumber, monster->pictureVariant, skin) : createFigure(1, 1, skin);
}

void startIdleCycle(Skeleton* figure, bool playful)
{
    constexpr int kLongestPause = 40, kIdlesToACheer = 20;
    auto play = [figure, playful] {
        bool cheers = playful && randomInt(0, kIdlesToACheer) == 0;
        figure->setAnimation(0, cheers ? "idle_c" : "idle", false)->onComplete = [figure, playful](Skeleton::Entry*) {
            startIdleCycle(figure, playful);
        };
    };
    runAfter(figure, float(randomInt(1, kLongestPause)) / 100, play);
}

std::string getCategoryIconPath(const std::string& category)
{
    return "MonsterSystem/Others/monster_category_icon_" + category + ".png";
}

} // namespace Monster
