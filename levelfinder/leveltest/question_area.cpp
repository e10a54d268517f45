#include "levelfinder/leveltest/question_area.h"

#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/sentence_table.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/speech/speaker_button.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace LevelTest
{

using enum LevelTestFormat;

static constexpr float kSpeakerLeft = 50, kTextLeft = 170, kTextMargins = 240;

bool usesSmallerLetters()
{
    return VeskUtil::vectorIn({"ko", "ja", "zh-Hans"}, LanguageManager::getInstance()->getAppLanguageCode());
}

static float getTextSize()
{
    constexpr Size kWidePage{2048, 1024}; // a small 4:3 screen has no room for larger letters
    return adaptToFont(usesSmallerLetters() ? 64 : 80) * getPhoneScale(kWidePage);
}

static std::string getPluralName(const std::string& name)
{
    bool takesS = LanguageManager::getInstance()->getAppLanguageCode() == "en" && !name.empty() && name.back() != 'y';
    return takesS ? name + "s" : name;
}

static std::string getQuestion(const leveltest_problemunit_info& problem, const SentenceTable& sentences)
{
    std::string question = sentences.getLocalizedSentence(problem.problemQuestion);
    if (problem.format != clickButton || problem.mains.empty()) return question;
    VeskUtil::replace(question, "%d", problem.correctAnswer);
    if (question.find("%s") != std::string::npos)
        VeskUtil::replace(question, "%s", getPluralName(getAppText(problem.mains[0].name)));
    return question;
}

static float getTop(const Node* text)
{
    Rect box = text->getBoundingBox();
    return box.origin.y + box.size.height;
}

bool QuestionArea::init(const leveltest_problemunit_info& problem, Size areaSize)
{
    size = areaSize;
    band = problem.usesKeypad() ? 340 : 255;
    bool hasNoBand =
        problem.format == keypadRightImage || problem.format == keypadVerticalOp || problem.format == keypadWordProblem;
    std::string name = !problem.usesKeypad() ? "button_test_bg" : hasNoBand ? "keypad_noword" : "keypad";
    Node* background = place(this, Sprite::create(getArt(name)), {});
    background->setScaleX(size.width / background->getContentSize().width);
    background->setScaleY(size.height / background->getContentSize().height);
    Vec2 corner = -Vec2(size) / 2;
    if (problem.format != keypadPlaceValue && problem.format != keypadRightImage) // whose blocks stand there
        place(this, Sprite::create(getArt("doodles")), {-corner.x, corner.y}, anchor::bottomRight);
    if (!problem.usesKeypad()) place(this, Sprite::create(getArt("onlooker")), corner, anchor::bottomLeft);
    return true;
}

void QuestionArea::write(const leveltest_problemunit_info& problem, const SentenceTable& sentences)
{
    std::string question = getQuestion(problem, sentences);
    std::string description = sentences.getLocalizedSentence(problem.problemDescription);
    float speakerTop = size.height / 2 - kSpeakerLeft;
    if (problem.format == keypadPlaceValue) description.clear(); // the answer, which blocks show

    if (problem.format == multipleList) {
        addList(description);
    } else if (!description.empty()) {
        Node* text = problem.format == keypadFillIn ? addSum(description) : addText(description, kDescriptionColor);
        speakerTop = getTop(text);
        if (question.empty()) figureY = text->getBoundingBox().origin.y - 100;
    }
    if (!question.empty()) {
        Node* text = addText(question, kQuestionColor);
        text->setPositionY((size.height - band) / 2);
        speakerTop = getTop(text);
    }
    if (!(question + description).empty()) addSpeaker(question + description, speakerTop);
}

Node* QuestionArea::addText(const std::string& text, Color color)
{
    Size box(size.width - kTextMargins, band);
    std::string font = VeskFontManager::getInstance()->getVeskSchoolFontV2Name();
    Label* label = VeskLabel::createLabelMultiline(text, getTextSize(), box, font, color);
    label->setOutline(color, 1);
    return place(this, label, {kTextLeft - size.width / 2, 0}, anchor::left);
}

Node* QuestionArea::addSum(const std::string& text)
{
    constexpr float kSize = 150;
    return place(this, createText(text, adaptToFont(kSize), {size.width - kTextMargins, band}, kDescriptionColor), {});
}

void QuestionArea::addList(const std::string& lines)
{
    Vec2 corner(kTextLeft - size.width / 2, (size.height - band) / 2 - 200);
    for (const std::string& line : VeskUtil::split(lines, '\n')) {
        Label* label = createText("- " + line, getTextSize(), {size.width - kTextMargins, band}, kDescriptionColor);
        label->setOutline(kQuestionColor, 1);
        corner.y -= place(this, label, corner, anchor::topLeft)->getBoundingBox().size.height;
    }
}

void QuestionArea::addSpeaker(const std::string& text, float top)
{
    speaker_ = HalvoGameCommon::SpeakerButton::create(getArt("speaker_inactive"), getArt("speaker_active"));
    speaker_->setTTSInfo(text);
    place(this, speaker_, {kSpeakerLeft - size.width / 2, top}, anchor::topLeft)->setName("speaker");
}

void QuestionArea::stopSpeaking()
{
    if (speaker_) speaker_->stop();
}

} // namespace LevelTest
