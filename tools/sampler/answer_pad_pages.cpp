#include "app/game_controller.h"
#include "engine/engine.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/earlier/answer_floating_pad.h"
#include "gamekit/earlier/answer_number_pad.h"
#include "gamekit/earlier/answer_number_pad_practice.h"
#include "gamekit/earlier/fireworks_effect.h"
#include "gamekit/input/answer_number_pad_level_test.h"
#include "gamekit/input/answer_sketch_pad.h"
#include "gamekit/input/halvo_handwriting_number_pad.h"
#include "gamekit/input/problem_sub_node.h"
#include "host/desktop_host.h"
#include "tools/sampler/pages.h"
#include "ui/buttons/rounded_button.h"
#include "ui/palette.h"
#include "ui/run_after.h"

using namespace HalvoGameCommon;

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

static Label* write(Node* stage, const std::string& text, Vec2 place)
{
    auto* label = Label::createWithFile(text, VeskFontManager::getInstance()->getVeskFontName(), 64);
    label->setTextColor(palette::ink);
    label->setPosition(place);
    stage->addChild(label);
    return label;
}

// Beside the pad stands what it hands over.
static void showWithAnswer(Node* stage, HalvoNumberPadBaseCC* pad)
{
    float room = stage->getContentSize().width - pad->getContentSize().width;
    pad->setPosition(room, 0);
    stage->addChild(pad);
    auto* answer = write(stage, "?", {room / 2, 700});
    pad->_answerCallback = [pad, answer](const std::string& text) {
        answer->setString("answer: " + text);
        pad->clear();
    };
    pad->clear();
    pad->setEnabled(true);
}

void showHandwriting(Node* stage)
{
    showWithAnswer(stage, AnswerSketchPad::create());
}

// A device that sees the same number in every picture.
class SimpleReader : public DesktopHost
{
public:
    static constexpr char kNumber[] = "42";

    void initPictureReader(const std::string&, const std::string&, bool, int, std::function<void(int)> done) override
    {
        done(1);
    }
    void readPicture(const std::string&, int, int, std::function<void(const std::string&)> done) override
    {
        runAfter(Director::getInstance()->getRunningScene(), 1, [done] { done(std::string(kNumber) + ",0.9"); });
    }
};

void showPictureReading(Node* stage)
{
    Host::setInstance(std::make_unique<SimpleReader>());
    auto* pad = HalvoHandwritingNumberPad::create();
    showWithAnswer(stage, pad);
    write(stage, std::string("This device reads ") + SimpleReader::kNumber,
          {(stage->getContentSize().width - pad->getContentSize().width) / 2, 900});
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
