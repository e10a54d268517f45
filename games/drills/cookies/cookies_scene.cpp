/*
 * Runs the drill as a chain of timed callbacks: setProblem() writes the line and starts the
 * telling, in which each term's pulse leads to the tray or to the next term. checkAnswer() closes
 * the problem, shows the result and schedules setProblem() again. Since problem_ moves on only
 * after a right answer, a wrong one brings the same problem back. isOpen_ is the shared gate:
 * while it is false, answers and hints are refused and a finished pulse leads nowhere.
 */
#include "games/drills/cookies/cookies_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/drills/cookies/biscuit_tray.h"

namespace HalvoGameCommon::Cookies
{

static const KitGame<CookiesScene> cookies("Cookies");

static constexpr Color kFloor{29, 139, 210};
static constexpr Vec2 kTray{512, 480}, kCheck{114, 1320}, kOnlooker{104, 1230};
static constexpr float kPanelWidth = 1024, kFontSize = 136, kOnlookerScale = 0.66f;
static constexpr float kLineY = 1310, kLineStart = 220, kWidestGap = 60, kEqualsX = 710, kAnswerX = 892,
                       kAnswerWidth = 200;

static HalvoGameSoundManager* sounds()
{
    return HalvoGameSoundManager::getInstance();
}

// --- Set-up

bool CookiesScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("cookies.bank");
    addChild(ColorLayer::create(kFloor));
    Node* area = addGameArea();
    addPanel(area);
    pad_ = addAnswerPad(area, [this](const std::string& answer) { checkAnswer(answer); });
    addSkipButton([this] {
        // The test comes before getProblem(): after the last right answer problem_ equals the
        // number of problems, and there is nothing at that index.
        if (isOpen_) checkAnswer(std::to_string(getProblem().answer));
    });
    return true;
}

void CookiesScene::addPanel(Node* area)
{
    constexpr float kCoarse = 2;
    auto* floor = Sprite::create(getImagePath("paws_floor.png"));
    floor->setScale(kCoarse);
    floor->setPosition(Vec2(area->getContentSize()) / 2);
    area->addChild(floor);

    auto* params = ParamManager::getInstance();
    auto* panel = Sprite::create(getImagePath("paws_background_q_area.png"));
    panel->setAnchorPoint({0, 0});
    // Tray, labels, onlooker and tick are the panel's children, so they shift with it.
    panel->setPosition(params->options.leftHanded ? kPanelWidth : 0, 0);
    area->addChild(panel);

    tray_ = BiscuitTray::create();
    tray_->setPosition(kTray);
    panel->addChild(tray_);
    // Each label starts as "=", but only kEquals keeps it; the others get their text before they
    // are shown.
    for (Label*& label : labels_) {
        label = HalvoGameLabel::create("=", kFontSize, params->fontPath, Color::white);
        label->setVisible(false);
        panel->addChild(label);
    }
    labels_[kEquals]->setPosition(kEqualsX, kLineY);
    labels_[kAnswer]->setPosition(kAnswerX, kLineY);
    labels_[kAnswer]->setDimensions({kAnswerWidth, 0});
    onlooker_ = Onlooker::create(3);
    onlooker_->setPosition(kOnlooker);
    onlooker_->setScale(kOnlookerScale);
    panel->addChild(onlooker_);
    check_ = Sprite::create(getImagePath("answer_check.png"));
    check_->setPosition(kCheck);
    check_->setVisible(false);
    panel->addChild(check_);
}

void CookiesScene::prepareStart()
{
    constexpr float kBeforeTheFirst = 1.5f;
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
    goOn(kBeforeTheFirst);
}

// --- A problem

void CookiesScene::setProblem()
{
    // Also ends a level that has no problems, as 0 == 0 on the first call.
    if (problem_ == problems_.size()) return controlGameComplete();
    writeProblem();
    tray_->setProblem(getProblem());
    // The first pulse calls back after 0.8 seconds, so it finds isOpen_ already set below.
    tellFirstTerm();
    pad_->setCorrectAnswer(getProblem().answer);
    pad_->clear();
    pad_->setEnabled(true);
    isOpen_ = true;
    controlReady(int(problem_) + 1);
}

void CookiesScene::writeProblem()
{
    labels_[kFirst]->setString(std::to_string(getProblem().first));
    labels_[kSign]->setString(getProblem().adds ? "+" : "−");
    labels_[kSecond]->setString(std::to_string(getProblem().second));
    // What is left between the line's start and the equals sign is shared by three gaps, the last
    // one before the equals sign. With an equals sign 80 wide there are 710 - 40 - 220 = 450;
    // terms of 150, 80 and 150 leave 70, so each gap is about 23 instead of 60.
    float free = kEqualsX - labels_[kEquals]->getContentSize().width / 2 - kLineStart;
    for (Place place : {kFirst, kSign, kSecond}) free -= labels_[place]->getContentSize().width;
    float x = kLineStart, gap = std::min(kWidestGap, free / 3);
    for (Place place : {kFirst, kSign, kSecond}) {
        float width = labels_[place]->getContentSize().width;
        // The label is placed by its middle, while x runs along the left edges.
        labels_[place]->setPosition(x + width / 2, kLineY);
        labels_[place]->setVisible(true);
        x += width + gap;
    }
    labels_[kEquals]->setVisible(false);
    labels_[kAnswer]->setVisible(false);
    check_->setVisible(false);
}

void CookiesScene::tellFirstTerm()
{
    sounds()->cardinalNumber(getProblem().first);
    pulse(kFirst, [this] { tray_->playFirstTerm([this] { tellSign(); }); });
}

void CookiesScene::tellSign()
{
    sounds()->playVoiceSound(getProblem().adds ? "plus.mp3" : "minus.mp3");
    pulse(kSign, [this] { tellSecondTerm(); });
}

void CookiesScene::tellSecondTerm()
{
    sounds()->cardinalNumber(getProblem().second);
    pulse(kSecond, [this] { tray_->playSecondTerm(); });
}

void CookiesScene::pulse(Place place, std::function<void()> then)
{
    labels_[place]->runAction(act::sequence({act::delay(0.1f), act::scaleTo(0.1f, 1.3f), act::scaleTo(0.1f, 1),
                                             act::delay(0.5f), act::call([this, then = std::move(then)] {
                                                 if (isOpen_) then();
                                             })}));
}

bool CookiesScene::showHint()
{
    if (isOpen_) pad_->showHint();
    return isOpen_;
}

void CookiesScene::hideHint()
{
    pad_->hideHint();
}

// --- An answer

void CookiesScene::checkAnswer(const std::string& answer)
{
    constexpr float kMomentToLook = 1.3f;
    if (!isOpen_) return;
    // Closed first, so that a second answer during the pause is ignored.
    isOpen_ = false;
    tray_->breakOff();
    hideHint();
    pad_->setEnabled(false);
    labels_[kAnswer]->setString(answer);
    labels_[kAnswer]->setVisible(true);
    labels_[kEquals]->setVisible(true);
    // Serves both outcomes. setProblem() reads problem_ when the pause is over, so it sees the
    // increase made below for a right answer.
    goOn(kMomentToLook);
    if (SimpleUtil::stoi(answer) != getProblem().answer) {
        onlooker_->wonder();
        return controlMiss();
    }
    onlooker_->cheer();
    check_->setVisible(true);
    sounds()->stopAllVoice();
    sounds()->cardinalNumber(getProblem().answer);
    // The increase comes last because getProblem() must still give the solved problem above; the
    // new value is also its number counted from one.
    controlSolve(int(++problem_));
}

void CookiesScene::goOn(float pause)
{
    scheduleOnce([this](float) { setProblem(); }, pause);
}

} // namespace HalvoGameCommon::Cookies
