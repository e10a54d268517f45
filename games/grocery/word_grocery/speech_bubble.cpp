#include "games/grocery/word_grocery/speech_bubble.h"

#include "foundation/vesk_font_manager.h"
#include "games/grocery/common/resources.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace DezoRurozir2
{

using Grocery::kArtFolder;

static constexpr float kWidth = 740, kAroundText = 150, kTextWidth = 570;
static constexpr Rect kStretch{80, 140, 80, 300};
static constexpr Vec2 kText{130 - kWidth / 2, 32}, kSpeakerFromTextCorner{-59, -38}, kNoteFromCorner{-50, 30};

SpeechBubble* SpeechBubble::create(const std::string& sentence, bool breaksAtSpaces, const std::string& note)
{
    return make<SpeechBubble>(sentence, breaksAtSpaces, note);
}

bool SpeechBubble::init(const std::string& sentence, bool breaksAtSpaces, const std::string& note)
{
    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 52;
    style.textColor = {87, 58, 0, 255};
    style.lineSpacing = 1.48f;
    style.size = {kTextWidth, 0};
    style.noCharacterSplit = breaksAtSpaces;
    VeskLabelV2* label = createLabel(sentence, style);
    float height = label->getContentSize().height;

    auto* bubble = place(this, NineSlice::create(kArtFolder + "speech_bubble.png", kStretch), {});
    bubble->setContentSize({kWidth, height + kAroundText});
    place(this, label, kText, anchor::left);
    if (!note.empty())
        place(this, createLineLabel(note, 30, style.textColor), getMiddle(bubble) + kNoteFromCorner, anchor::right);

    speaker_ = HalvoGameCommon::SpeakerButton::create(kArtFolder + "wg-speaker-normal.png",
                                                      kArtFolder + "wg-speaker-play.png");
    place(this, speaker_, kText + Vec2(0, height / 2) + kSpeakerFromTextCorner)->setName("speaker");
    speaker_->setTTSInfo(sentence);
    return true;
}

} // namespace DezoRurozir2
