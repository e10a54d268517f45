/*
 * Puts a pad for entering numbers on a sampler page, with a text beside it that repeats each
 * answer handed over. Both pages share addPad and differ only in the pad they create.
 */
#include "engine/engine.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/input/answer_sketch_pad.h"
#include "gamekit/input/halvo_number_pad.h"
#include "sampler/pages.h"

using namespace HalvoGameCommon;

namespace
{

constexpr Color kDark{65, 64, 62};

Label* addText(Node* stage, const std::string& text, Vec2 place)
{
    auto* label = Label::createWithFile(text, VeskFontManager::getInstance()->getVeskFontName(), 64);
    label->setTextColor(kDark);
    label->setPosition(place);
    label->setAnchorPoint({0.5f, 0.5f});
    stage->addChild(label);
    return label;
}

// Beside the pad stands what it hands over.
void addPad(Node* stage, HalvoNumberPadBaseCC* pad, bool leftHanded)
{
    float width = stage->getContentSize().width, padWidth = pad->getContentSize().width;
    pad->setPosition(leftHanded ? 0 : width - padWidth, 0);
    stage->addChild(pad);
    float left = leftHanded ? padWidth : 0;
    // Centres the text in the space the pad leaves. On a stage 2048 wide with a pad 700 wide that
    // is x = 674, or 1374 when the pad is on the left.
    auto* answer = addText(stage, "?", {left + (width - padWidth) / 2, 700});
    // Pad and text are children of the same stage, so the plain pointers hold while the page
    // stands. Clearing the pad makes room for the next answer.
    pad->_answerCallback = [pad, answer](const std::string& text) {
        answer->setString("answer: " + text);
        pad->clear();
    };
    pad->setCorrectAnswer(42);
    pad->clear();
    pad->setEnabled(true);
}

} // namespace

void showKeypad(Node* stage)
{
    addPad(stage, HalvoNumberPad::create(), false);
}

void showHandwriting(Node* stage)
{
    addPad(stage, AnswerSketchPad::create(), false);
}
