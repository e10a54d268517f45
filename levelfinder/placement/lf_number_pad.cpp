#include "levelfinder/placement/lf_number_pad.h"

#include "audio/play_sound.h"
#include "foundation/vesk_font_manager.h"
#include "levelfinder/placement/placement_art.h"
#include "ui/buttons/rounded_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace LevelFinder
{

namespace
{
constexpr float kKeyHeight = 200, kKeyGap = 12;

// Has two faces, and shows the one for its state.
class PadKey : public RoundedButton
{
public:
    using RoundedButton::init;
    bool init(Size size, int key)
    {
        if (!RoundedButton::init(size, 48, Color::transparent, false, false)) return false;
        for (bool pressed : {false, true}) {
            std::string state = pressed ? "touched" : "normal";
            Node* face = place(this, createStretched("button-key-pad-" + state, size), getMiddle(this));
            Node* sign = nullptr;
            if (key < LFNumberPad::kDeleteKey)
                sign = createLineLabel(std::to_string(key), 160, pressed ? Color::white : palette::blue);
            else
                sign = Sprite::create(
                    getArt((key == LFNumberPad::kDeleteKey ? "image-clear-icon-" : "image-enter-icon-") + state));
            place(face, sign, {size.width / 2, pressed ? 106.f : 116.f});
            faces_[pressed] = face;
        }
        needsLayout();
        return true;
    }

protected:
    void needsLayout() override
    {
        for (bool pressed : {false, true})
            if (faces_[pressed]) faces_[pressed]->setVisible(pressed == isHighlighted());
    }

private:
    Node* faces_[2] = {};
};
} // namespace

bool LFNumberPad::init(Size size)
{
    constexpr float kKeysTop = 4 * kKeyHeight + 3 * kKeyGap, kDisplayY = 974, kDisplayHeight = 340;
    if (!Layer::init()) return false;
    setContentSize(size);
    Size key((size.width - 2 * kKeyGap) / 3, kKeyHeight);
    addKeys([&](int which) { return make<PadKey>(key, which); }, {}, {key.width + kKeyGap, key.height + kKeyGap});
    addDisplay({.font = VeskFontManager::getInstance()->getVeskFontName(),
                .fontSize = 240,
                .color = palette::ink,
                .box = {0, kDisplayY - kDisplayHeight / 2, size.width - 42, kDisplayHeight}});
    cursor_ = place(this, Sprite::create(getArt("image-qestion-cursor")), {size.width - 24, kKeysTop + 20},
                    anchor::bottomRight);
    return true;
}

void LFNumberPad::clear()
{
    NumberKeypad::clear();
    cursor_->setVisible(true);
}

void LFNumberPad::playKeySound(int key)
{
    bool isDigit = key < kDeleteKey;
    if (isDigit) cursor_->setVisible(false);
    playSound(isDigit ? "Sounds/CommonSounds/se_number_key_01_03.mp3" : "Sounds/CommonSounds/SFX_DigitEnter2.mp3");
}

} // namespace LevelFinder
