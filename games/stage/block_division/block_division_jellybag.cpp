#include "games/stage/block_division/block_division_jellybag.h"

#include "engine/drawing/nine_slice.h"
#include "games/stage/common/number_label.h"
#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"

namespace HalvoGameCommon::BlockDivision
{

using namespace StageKit;

bool BlockDivision_jellybag::init(Size size, const Flavor& flavor, int count)
{
    constexpr float kCountY = 87;
    setContentSize(size);
    setCascadeOpacity(true);
    place(this, NineSlice::create(getImagePath_ui("jellybag_finished_bg.png")), {}, anchor::bottomLeft)
        ->setContentSize(size);
    bagSprite_ = addPicture(this, "jellybag_" + std::string(flavor.name) + ".png", {size.width / 2, 0}, anchor::bottom);
    bagSprite_->setCascadeOpacity(true);
    place(bagSprite_, createNumberLabel(std::to_string(count), 88, {54, 37, 29}), {getMiddle(bagSprite_).x, kCountY});
    setOpacity(0);
    return true;
}

void BlockDivision_jellybag::showComplete()
{
    bagSprite_->setOpacity(0);
    bagSprite_->setScale(0.4f);
    runAfter(this, 0.5f, [this] {
        runAction(act::fadeIn(0.05f));
        bagSprite_->runAction(act::spawn({act::fadeIn(0.2f), ease::backOut(act::scaleTo(0.2f, 1))}));
        twinkle();
    });
}

void BlockDivision_jellybag::twinkle()
{
    auto* stars = StageSpine::create("division2_twinkle.json", kAtlas);
    place(getParent(), stars, convertPoint(this, getMiddle(this), getParent()), anchor::middle, 1);
    std::string name = "twinkle_" + std::to_string(randomInt(1, 3));
    stars->show_anim_onFinished(name, [stars, name] { stars->showAndRemove(name); });
}

} // namespace HalvoGameCommon::BlockDivision
