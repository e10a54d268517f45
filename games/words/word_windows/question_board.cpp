#include "games/words/word_windows/question_board.h"

#include "foundation/vesk_font_manager.h"
#include "gamekit/figures/turn_over.h"
#include "gamekit/speech/speaker_button.h"
#include "games/words/word_windows/resources.h"
#include "games/words/word_windows/wording.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/text/vesk_label.h"

namespace MultipleChoiceWP
{

using namespace HalvoGameCommon;

static constexpr Vec2 kSpeaker{62, 148};
static constexpr float kSpeakerRoom = 80, kHintSize = 80;

QuestionBoard* QuestionBoard::create(const std::string& question, const std::string& language)
{
    return make<QuestionBoard>(question, language);
}

bool QuestionBoard::init(const std::string& question, const std::string& language)
{
    question_ = question;
    questionSize_ = language == "ja" || language == "ko" ? 52 : 64;
    Sprite* face = createPicture("MC_question_card.png");
    setContentSize(face->getContentSize());
    place(this, createPicture("MC_question_card_shadow.png"), getMiddle(this));
    place(this, face, getMiddle(this));
    write(question_, questionSize_, kInk);

    speaker_ = place(this, SpeakerButton::create("Common/speaker_normal.png", "Common/speaker_play.png"), kSpeaker);
    speaker_->setName("speaker");
    if (language == "en")
        speaker_->setVoiceSoundChain(getQuestionClips(question));
    else
        speaker_->setTTSInfo(question);
    return true;
}

void QuestionBoard::write(const std::string& text, float size, Color color)
{
    removeChild(text_);
    auto [width, height] = getContentSize();
    std::string font = VeskFontManager::getInstance()->getVeskRoundFontName();
    Size box{width - 2 * kSpeakerRoom, 0.9f * height};
    text_ = place(this, VeskLabel::createLabelToFitWidth(text, size, box, font, color), getMiddle(this) + Vec2(5, 0));
}

void QuestionBoard::readAloudAfter(float seconds)
{
    speaker_->setAutoPlayWithStart(true);
    runAfter(speaker_, seconds, [this] { speaker_->autoPlayWithStart(); });
}

void QuestionBoard::silence()
{
    speaker_->setAutoPlayWithStart(false);
    speaker_->stop();
}

bool QuestionBoard::showHint(const std::string& hint)
{
    turnTo(true, [this, hint] { write(hint, kHintSize, Color::black); });
    return isHintWritten_;
}

void QuestionBoard::showQuestion()
{
    turnTo(false, [this] { write(question_, questionSize_, kInk); });
}

void QuestionBoard::turnTo(bool hint, std::function<void()> writeFace)
{
    if (std::exchange(turnsToHint_, hint) == hint) return;
    stopAllActions();
    auto show = [this, hint, writeFace = std::move(writeFace)] {
        writeFace();
        isHintWritten_ = hint;
    };
    runAction(turnOver(0.3f, show, Turn::right));
}

} // namespace MultipleChoiceWP
