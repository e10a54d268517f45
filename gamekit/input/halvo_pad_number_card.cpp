#include "gamekit/input/halvo_pad_number_card.h"

#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"

namespace HalvoGameCommon
{

bool HalvoPadNumberCard::init(int number)
{
    constexpr Size kSize{468, 468};
    constexpr Vec2 kMiddle{234, 234}, kShadowOffset{8, -8};
    constexpr Color kBlue{27, 125, 188}, kShade{0, 0, 0, 102};

    setContentSize(kSize);
    setAnchorPoint({0.5f, 0.5f});
    auto add = [this](Node* node, Vec2 position, int z = 0) {
        node->setCascadeOpacity(true);
        return place(this, node, position, anchor::middle, z);
    };
    shadow_ = add(RoundedRect::create(kSize, 32, kShade), kMiddle + kShadowOffset, -1);
    face_ = add(RoundedRect::create(kSize, 32, Color::white), kMiddle);
    socket_ = add(Sprite::create("halvogamecommon/controls/inputsystem/numberpad/numbercard_number_area.png"), kMiddle);

    std::string font = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont();
    digit_ = HalvoGameLabel::create("", 400, font, kBlue, kSize);
    place(face_, digit_, kMiddle);

    setNumber(number);
    setCardMode();
    hideShadow();
    return true;
}

void HalvoPadNumberCard::setNumber(int number)
{
    digit_->setString(SimpleUtil::itos(number));
}

void HalvoPadNumberCard::setSocketMode()
{
    socket_->setVisible(true);
    face_->setVisible(false);
    hideShadow();
}

void HalvoPadNumberCard::setCardMode()
{
    socket_->setVisible(false);
    face_->setVisible(true);
}

bool HalvoPadNumberCard::isTouchedIn(Vec2 pointInParent) const
{
    Size size = getBoundingBox().size;
    return Rect(getPosition() - Vec2(size) / 2, size).contains(pointInParent);
}

} // namespace HalvoGameCommon
