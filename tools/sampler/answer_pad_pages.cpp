#include "app/game_controller.h"
#include "engine/engine.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/input/answer_floating_pad.h"
#include "gamekit/input/answer_number_pad.h"
#include "gamekit/input/answer_number_pad_level_test.h"
#include "gamekit/input/answer_number_pad_practice.h"
#include "gamekit/input/answer_sketch_pad.h"
#include "gamekit/input/fireworks_effect.h"
#include "gamekit/input/halvo_answer_box.h"
#include "gamekit/input/halvo_handwriting_number_pad.h"
#include "gamekit/input/halvo_number_pad.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/input/problem_sub_node.h"
#include "tools/sampler/pages.h"
#include "ui/buttons/rounded_button.h"
#include "ui/palette.h"

using namespace HalvoGameCommon;

namespace
{

Label* addText(Node* stage, const std::string& text, Vec2 place)
{
    auto* label = Label::createWithFile(text, VeskFontManager::getInstance()->getVeskFontName(), 64);
    label->setTextColor(palette::ink);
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
    auto* answer = addText(stage, "?", {left + (width - padWidth) / 2, 700});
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

void showOtherKeypads(Node* stage)
{
    GameController::getInstance()->playAreaSize = stage->getContentSize();
    Node* row[] = {AnswerNumberPad::create(false), AnswerNumberPadLevelTest::create(),
                   AnswerNumberPadPractice::create()};
    for (int i = 0; i < 3; ++i) {
        row[i]->setScale(0.64f);
        row[i]->setAnchorPoint({0, 0});
        row[i]->setPosition(10 + 680 * float(i), 60);
        stage->addChild(row[i]);
    }
}

// For either hand: read from strokes, and read by the device where it can.
void showHandwriting(Node* stage)
{
    addPad(stage, AnswerSketchPad::create(), false);
}

void showPictureHandwriting(Node* stage)
{
    addPad(stage, HalvoHandwritingNumberPad::create(), true);
}

// 3 x 4 in each; anything else is wrong.
void showAnswerBoxes(Node* stage)
{
    Size area = stage->getContentSize();
    auto* pad = HalvoNumberPadMini::create(area);
    stage->addChild(pad, 1);
    const std::pair<Vec2, HalvoNumberPadMini::Direction> boxes[] = {
        {{300, 1100}, HalvoNumberPadMini::BELOW_OR_ABOVE},
        {{300, 200}, HalvoNumberPadMini::BELOW_OR_ABOVE},
        {{area.width / 2, 700}, HalvoNumberPadMini::RIGHT_TOP},
        {{area.width - 300, 700}, HalvoNumberPadMini::LEFT},
    };
    for (auto& [place, direction] : boxes) {
        addText(stage, "3 x 4 =", place + Vec2(0, 140));
        auto* box = HalvoAnswerBox::create({}, {376, 176});
        box->_maxLength = 2;
        box->setAnchorPoint({0.5f, 0.5f});
        box->setPosition(place);
        stage->addChild(box);
        box->_onTap = [=] {
            box->setFocus(true);
            pad->_text = box->setAnswerString("");
            pad->_onTextChanged = [box](const std::string& text) { return box->setAnswerString(text); };
            pad->_onConfirm = pad->_onDismiss = [box](const std::string& text) {
                box->setFocus(false);
                if (text == "12")
                    box->setEnabled(false, {43, 179, 75});
                else if (!text.empty())
                    box->animIncorrect();
            };
            pad->show(box->getBoundingBox(), Rect({}, area), direction);
        };
    }
}

void showSubQuestions(Node* stage)
{
    Size area = stage->getContentSize();
    auto* pad = AnswerFloatingPad::create(area);
    stage->addChild(pad, 1);
    ProblemSubNode::Style style;
    style.buttonImage = "Practice/Arts/practiceQuiz_button_numberpad_numberbutton";
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.lineStep = 20;
    style.solvedColor = {43, 179, 75};
    style.wrongColor = {200, 200, 200};
    std::vector<ProblemSubNode*> questions;
    for (int i = 0; i < 3; ++i) {
        auto* question = ProblemSubNode::create(1500, style);
        question->_solvedCallback = [question] { question->addCheckMark(); };
        questions.push_back(question);
    }
    questions[0]->addProblemString("Which numbers are larger than 5?");
    questions[0]->addChoices({"9", "7", "4"}, {"7", "9"});
    questions[1]->addProblemString("How many legs do three cats have?");
    questions[1]->addAnswerBox(12, pad);
    questions[2]->addStringWithAnswerBox("7 is # more than 4", 3, pad);
    ProblemSubNode::arrangeSubNodes(stage, questions, true);
}

void showFireworks(Node* stage)
{
    float middle = stage->getContentSize().width / 2;
    for (bool right : {true, false}) {
        auto* button = ::RoundedButton::create({500, 300}, 40, right ? Color(43, 179, 75) : Color(241, 86, 68));
        button->setTitle(right ? "Right" : "Miss", VeskFontManager::getInstance()->getVeskFontName(), 100,
                         Color::white);
        button->setPosition(middle + (right ? 400.f : -400.f), 300);
        button->touchUpInsideBlock = [right] { right ? FireworksEffect::fire() : FireworksEffect::miss(); };
        stage->addChild(button);
    }
}
