#include "games/counting/counting/count_bubble.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon::Counting
{

bool CountBubble::init()
{
    constexpr float kFontSize = 70;
    constexpr Size kNumberBox{92, 90};
    constexpr Vec2 kNumber{80, 134};
    if (!Sprite::init()) return false;
    setGlobalZOrder(1); // over a tutorial's darkness as well
    setVisible(false);
    number_ = HalvoGameLabel::create("", kFontSize, ParamManager::getInstance()->fontPath, Color::white, kNumberBox,
                                     {.minimumSizeRatio = 0.5f});
    number_->setName("count");
    number_->setAnchorPoint({0.5f, 0.5f});
    number_->setPosition(kNumber);
    addChild(number_);
    return true;
}

void CountBubble::show(int count, int groupSize, Vec2 place)
{
    constexpr float kSmall = 0.6f, kGrow = 0.12f, kForHundreds = 1.5f;
    setTexture(getImagePath(groupSize > 1 ? "counting_image_digit_common_countnumber_bg.png"
                                          : "interaction_fortouch_count_bg.png"));
    number_->setString(std::to_string(count));
    setPosition(place);
    setVisible(true);
    stopAllActions();
    setScale(kSmall);
    runAction(ease::backOut(act::scaleTo(kGrow, groupSize == 100 ? kForHundreds : 1)));
}

} // namespace HalvoGameCommon::Counting
