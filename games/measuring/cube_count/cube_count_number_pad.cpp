/*
 * Builds a keypad of picture keys under a display that shows either the question or the typed
 * number. init makes the display first, then hands the base keypad a factory for its keys, its
 * rules and a callback for confirmed entries. A digit hides the question, and clearing the entry
 * brings it back. onSubmit must be set before the first confirm, since the callback calls it
 * without a check.
 */
#include "games/measuring/cube_count/cube_count_number_pad.h"

#include "gamekit/play_effect.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/buttons/rounded_button.h"
#include "ui/place.h"

namespace HalvoGameCommon::CubeCount
{

static constexpr Size kPad{712, 1176}, kKey{216, 174};
static constexpr Vec2 kKeyStep{248, 206}, kDigit{108, 89};
static constexpr Rect kDisplay{0, 856, 712, 320}, kEntry{64, 872, 584, 200};
// Used both for the rules and for the test in playKeySound, so that the sound agrees with what the
// entry takes.
static constexpr size_t kMostDigits = 2;
static constexpr char kFunctionSound[] = "sfx_digitenter2.mp3", kNumberSound[] = "se_number_key_01_03.mp3";

namespace
{

class PadKey : public ::RoundedButton
{
public:
    using ::RoundedButton::init;
    bool init(int key)
    {
        if (!::RoundedButton::init(kKey, 0, Color::transparent, false, false)) return false;
        // A digit key gets a name here too, but needsLayout reads it only where there is no
        // digit_.
        name_ = key == NumberKeypad::kDeleteKey ? "cube_delete" : "cube_check";
        picture_ = place(this, Sprite::create(), getMiddle(this));
        if (key < 10) {
            std::string font = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont();
            digit_ = place(this, HalvoGameLabel::create(std::to_string(key), 96, font, {34, 34, 34}), kDigit);
        }
        needsLayout();
        return true;
    }

private:
    void needsLayout() override
    {
        constexpr float kPressedBy = 14;
        // Until init has placed the picture there is nothing to lay out.
        if (!picture_) return;
        bool isDown = isHighlighted();
        // Delete and confirm have one picture for both held down and disabled; digit keys show
        // only whether they are held.
        if (!digit_)
            return picture_->setTexture(
                getImagePath(name_ + (isDown || !isEnabled() ? "_disabled.png" : "_unabled.png")));
        picture_->setTexture(getImagePath(isDown ? "cube_number_bg_pressed.png" : "cube_number_bg.png"));
        // The digit sinks with its key, from 89 to 75.
        digit_->setPositionY(kDigit.y - (isDown ? kPressedBy : 0));
    }

    std::string name_;
    Sprite* picture_ = nullptr;
    Label* digit_ = nullptr;
};

} // namespace

bool CubeCountNumberPad::init()
{
    if (!Layer::init()) return false;
    setContentSize(kPad);
    addQuestion();
    addDisplay({.font = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont(),
                .fontSize = 132,
                .color = Color::white,
                .box = kEntry});
    addKeys([](int key) { return make<PadKey>(key); }, {}, kKeyStep);
    setRules({.mostDigits = kMostDigits, .deletesOneDigit = true});
    setEnabled(false);
    _answerCallback = [this](const std::string& entry) {
        onSubmit(entry);
        if (!getAnswer().empty()) playEffect(kFunctionSound); // a wrong entry is gone by now
    };
    return true;
}

void CubeCountNumberPad::addQuestion()
{
    constexpr Size kBox{kDisplay.size.width - 60, kDisplay.size.height - 40};
    place(this, NineSlice::createCentered(getImagePath("cube_display_bg.png")), kDisplay.center())
        ->setContentSize(kDisplay.size);
    auto* label = HalvoGameLabel::create("Game_cubecount_text", 80, HalvoFontManager::getInstance()->getHalvoBoldFont(),
                                         Color::white, kBox, {.wraps = true, .minimumSizeRatio = 0.6f});
    question_ = place(this, label, kDisplay.center());
}

void CubeCountNumberPad::clearAnswerLabel()
{
    NumberKeypad::clearAnswerLabel();
    question_->setVisible(true);
}

// A digit that isn't taken is silent.
void CubeCountNumberPad::playKeySound(int key)
{
    // Confirm is left to the answer callback, which plays its sound once the entry has been
    // judged.
    if (key == kConfirmKey) return;
    if (key == kDeleteKey) return playEffect(kFunctionSound);
    question_->setVisible(false);
    // Tests the entry as it stands without this key: after "7" a 5 sounds, after "75" nothing
    // does, and neither does a second 0 after "0".
    if (getAnswer().size() < kMostDigits && !(key == 0 && getAnswer() == "0")) playEffect(kNumberSound);
}

} // namespace HalvoGameCommon::CubeCount
