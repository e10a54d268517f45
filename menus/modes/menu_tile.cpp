#include "menus/modes/menu_tile.h"

#include "daily/tally.h"
#include "engine/animation/skeleton.h"
#include "foundation/spine_util.h"
#include "ui/place.h"

static constexpr int kOverlayZ = 1;

static NineSlice* addCover(Node* tile, const std::string& picture, Rect part)
{
    auto* cover = NineSlice::createCentered(picture);
    cover->setContentSize(part.size);
    return place(tile, cover, part.origin, anchor::bottomLeft, kOverlayZ);
}

MenuTile* MenuTile::create(const Look& look, std::function<void()> tapped)
{
    return make<MenuTile>(look, std::move(tapped));
}

bool MenuTile::init(const Look& look, std::function<void()> tapped)
{
    Property property;
    property.normalImage = look.normal;
    property.activeImage = look.pressed;
    property.pressDepth = look.pressDepth;
    property.preferredWidth = int(look.size.width);
    property.preferredHeight = int(look.size.height);
    drawWithProperty("", property, [tapped = std::move(tapped)](auto) { tapped(); });
    setAnchorPoint(anchor::bottomLeft);
    reach_ = 0; // a tap may slip, as long as it ends on the tile

    auto* overlay = addCover(this, look.overlay, {{}, getContentSize()});
    overlay->setVisible(false);
    pressBeganBlock = [overlay] { overlay->setVisible(true); };
    pressEndedBlock = [overlay] { overlay->setVisible(false); };
    return true;
}

void MenuTile::carryTally()
{
    float x = getMiddle(this).x;
    carry(Sprite::create("Menu/modeselection/button-mode-select-adventure-tally-shadow.png"), {x, 254});

    auto* tally = carry(Daily::Tally::create(), {x, 507});
    tally->drawWithInfo();
    tally->setShadowVisible(false);
    tally->setScale(1);
    tally->runAction(act::repeatForever(act::sequence({act::moveBy(1, {0, 10}), act::moveBy(1, {0, -10})})));

    auto* light = SpineUtil::createSkeletonAnimation("Menu/daily/spine/levelmap/daiymap_bg_lightfx.json",
                                                     "daily/spine/levelmap/levelmap_ani.atlas");
    constexpr float kWithinTile = 0.55f;
    light->setScale(kWithinTile);
    carry(light, {x, 300})->setAnimation(0, "always", true);
}

void MenuTile::lock(const std::string& veil, Rect part, const std::string& icon)
{
    setEnable(false);
    addCover(this, veil, part)->setOpacity(229);
    place(this, Sprite::create(icon), part.center(), anchor::middle, kOverlayZ)->setName("lock");
}

float dropIn(Node* node, float height, float fallSeconds)
{
    constexpr float kBounce = 40, kBounceSeconds = 0.15f;
    node->runAction(act::sequence({ease::in(act::moveBy(fallSeconds, {0, -height}), 2),
                                   ease::out(act::moveBy(kBounceSeconds, {0, -kBounce}), 2),
                                   ease::in(act::moveBy(kBounceSeconds, {0, kBounce}), 2)}));
    return fallSeconds + 2 * kBounceSeconds;
}
