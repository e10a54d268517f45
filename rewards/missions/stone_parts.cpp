/*
 * Puts together the sprites for a game on the map; those made of several parts come back under one
 * parent, so that placing it places them all.
 */
#include "rewards/missions/stone_parts.h"

#include "app/vesk_game_info_cc.h"
#include "ui/place.h"

namespace stone
{

static Sprite* createPart(const std::string& name)
{
    return Sprite::create("missions/mission_button_stage-" + name + ".png");
}

Sprite* createThumbnail(const VeskGameInfoCC* game)
{
    Sprite* own = game ? Sprite::createIfExists(game->missionThumbnail) : nullptr;
    return own ? own : Sprite::create("thumbnail/mission_default.png");
}

Sprite* createClearedMark()
{
    Sprite* mask = createPart("CompleteMask");
    mask->setName("cleared");
    place(mask, createPart("CompleteCheckMark"), getMiddle(mask));
    return mask;
}

Rays Rays::create()
{
    Sprite* glow = createPart("PresentEffect01");
    glow->setName("rays");
    // The -1 draws both parts behind the glow. They are separate children so that each can turn by
    // itself.
    auto add = [glow](const char* name) { return place(glow, createPart(name), getMiddle(glow), anchor::middle, -1); };
    return {glow, add("PresentEffect02"), add("PresentEffect03")};
}

} // namespace stone
