#include "games/words/word_to_equation/word_to_equation_scene.h"

#include "app/app_game.h"
#include "audio/play_sound.h"
#include "engine/scene/one_finger_listener.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/stagecraft.h"
#include "games/words/word_to_equation/resources.h"
#include "games/words/word_to_equation/word_to_equation_problem_bank.h"
#include "ui/text/fitted_text.h"
#include "ui/text/line_label.h"

namespace WordToEquation
{

using namespace HalvoGameCommon::Stagecraft;
using HalvoGameCommon::SpeakerButton;

static constexpr Size kSize{2048, 1440}, kStoryBox{1660, 250};
static constexpr Vec2 kSpeaker{60, 1376};
static constexpr float kStorySize = 72, kStoryX = 194, kStoryY = 1170, kQuestionAloneY = 1210;
static constexpr float kFrameY = 835, kFrameBottom = 650, kSlotY = 830, kRestingY = 824, kPanelY = 280,
                       kBeforeScreen = 150;
static constexpr Color kStoryInk{67, 57, 0, 255};
static constexpr int kHintOpacity = 130;
enum Depth { kSlotZ = 1, kFrameZ, kHintZ, kPanelZ, kHeldZ };

static constexpr char kPickUp[] = "Sounds/CommonSounds/Matrix_ClickBlock.mp3";
static constexpr char kSnap[] = "Sounds/CommonSounds/Matrix_RightAnswer.mp3";
static constexpr char kWrongMove[] = "Sounds/CommonSounds/Matrix_WrongMove.mp3";

// Of one among several in a row across the middle.
static float getX(size_t index, size_t count, float step)
{
    return kSize.width / 2 + step * (float(index) - float(count - 1) / 2);
}

static Vec2 getHome(size_t index, size_t count, Size panel)
{
    if (count < 8) return {getX(index, count, panel.width * (count == 5 ? 1.35f : count > 5 ? 1.2f : 1.3f)), kPanelY};
    size_t above = count / 2;
    float step = 1.15f * panel.width, rise = 0.535f * panel.height;
    if (index < above) return {getX(index, above, step), kPanelY + rise};
    return {getX(index - above, count - above, step), kPanelY - rise};
}

bool WordToEquationScene::init()
{
    if (!initScreen("WordToEquationScene")) return false;
    setContentSize(kSize);
    sides = getImagePath("WTE_side_");
    coversSides = true;
    place(this, Sprite::create(getImagePath("WTE_bg.png")), getMiddle(this));
    speaker_ = place(this, SpeakerButton::create("Common/speaker_normal.png", "Common/speaker_play.png"), kSpeaker);
    speaker_->setName("speaker");
    addChild(stage_ = Node::create());

    auto* listener = listener_ = addOneFingerListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return pickUp(touch); };
    listener->onTouchMoved = [this](Touch* touch) { carry(touch); };
    listener->onTouchEnded = [this](Touch*) { drop(); };
    listener->onTouchCancelled = [this](Touch*) { sendHome(); };
    return true;
}

void WordToEquationScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    problems_ = parameters["answers"];
    level_ = parameters["level"].asInt();
    std::string language = LanguageManager::getInstance()->getAppLanguageCode();
    sentences_.setVariables(getProblemPath("WTE_sentence_" + language + ".json"));
}

void WordToEquationScene::handleStart()
{
    if (!beginWithProblems(problems_.size())) return;
    runAfter(this, 1, [this] {
        for (const char* sound : {kPickUp, kSnap, kWrongMove}) GameSoundManager::shared()->preloadEffect(sound);
        runAfter(this, 0.3f, [this] { setProblem(); });
    });
}

void WordToEquationScene::handleQuit()
{
    VeskGameScene::handleQuit();
    isPlaying_ = false;
    sendHome();
    speaker_->stop();
}

// --- A problem

void WordToEquationScene::setProblem()
{
    const Json::Value& problem = problems_[index_];
    size_t panelCount = problem["panelCount"].asUInt();
    equation_ = Equation(problem["problem"].asString(), level_);
    isSmall_ = panelCount > 5 || equation_.size() > 5;

    stage_->removeAllChildren();
    stage_->addChild(hints_ = Node::create(), kHintZ);
    showStory(problem);
    showSlots();
    dealPanels(equation_.deal(panelCount));
    runAfter(this, 0.2f * float(panels_.size()), [this] { setGameStart(); });
}

void WordToEquationScene::showStory(const Json::Value& problem)
{
    std::string description = sentences_.getLocalizedSentence(problem["descriptionKey"].asString());
    std::string text = description + "\n" + sentences_.getLocalizedSentence(problem["questionKey"].asString());
    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = kStorySize;
    style.textColor = kStoryInk;
    style.lineSpacing = 1.2f;
    style.size = {kStoryBox.width, 0};
    place(stage_, createFittedText(text, style, kStoryBox), {kStoryX, description.empty() ? kQuestionAloneY : kStoryY},
          anchor::left);
    speaker_->setTTSInfo(text);
}

void WordToEquationScene::showSlots()
{
    size_t count = equation_.size();
    std::string prefix = getImagePath(isSmall_ ? "WTE_7_" : "WTE_5_");
    std::string frame = isSmall_ && count == 5 ? getImagePath("WTE_5_1_") : prefix;
    place(stage_, Sprite::create(frame + "equation_bg.png"), {kSize.width / 2, kFrameY}, anchor::middle, kFrameZ);

    slots_.clear();
    for (size_t i = 0; i < count; ++i) {
        Sprite* slot = Sprite::create(prefix + (i % 2 ? "equation_odd.png" : "equation_even.png"));
        Vec2 at{getX(i, count, slot->getContentSize().width), kSlotY};
        slots_.push_back(place(stage_, slot, at, anchor::middle, kSlotZ));
        if (equation_.isFilled(i)) layPanel(stage_, i);
    }
}

Vec2 WordToEquationScene::getRestingPlace(size_t slot) const
{
    return {slots_[slot]->getPositionX(), kRestingY};
}

WordToEquationObject* WordToEquationScene::layPanel(Node* parent, size_t slot)
{
    Panel* panel = Panel::create(equation_.getAnswer(slot), isSmall_);
    panel->setSlotIn();
    return place(parent, panel, getRestingPlace(slot), anchor::middle, kPanelZ);
}

void WordToEquationScene::dealPanels(const std::vector<int>& values)
{
    panels_.clear();
    const Vec2 corner = getScreenArea().origin - Vec2(kBeforeScreen, 0);
    for (size_t i = 0; i < values.size(); ++i) {
        Panel* panel = place(stage_, Panel::create(values[i], isSmall_), corner, anchor::middle, kPanelZ);
        panel->setOriginPos(getHome(i, values.size(), panel->getContentSize()));
        runSteps(panel, {act::delay(0.1f * float(i)), act::moveTo(0.2f, panel->getOriginPos())});
        panels_.push_back(panel);
    }
}

void WordToEquationScene::setGameStart()
{
    isPlaying_ = true;
    speaker_->setTouchEnabled(true);
    responder()->onReady();
}

// --- Dragging

bool WordToEquationScene::pickUp(Touch* touch)
{
    if (!isPlaying_) return false;
    Vec2 point = convertToNodeSpace(touch->getLocation());
    auto touched = std::ranges::find_if(panels_, [&](Panel* panel) { return panel->isTouchedIn(point); });
    if (touched == panels_.end()) return false;
    held_ = *touched;
    passedSlot_.reset();
    hasFitted_ = false;
    held_->stopAllActions();
    held_->runAction(act::scaleTo(0.15f, 1.2f));
    held_->setLocalZOrder(kHeldZ);
    playSound(kPickUp);
    return true;
}

void WordToEquationScene::carry(Touch* touch)
{
    if (!held_) return;
    held_->setPosition(convertToNodeSpace(touch->getLocation()));
    for (size_t slot = 0; slot < slots_.size(); ++slot)
        if (!equation_.isFilled(slot) && slots_[slot]->getBoundingBox().contains(held_->getPosition()))
            passedSlot_ = slot;
    hasFitted_ |= fitsPassedSlot();
    // Where there are more places for it, it may be on its way to another.
    if (fitsPassedSlot() && equation_.countPlaces(held_->getType()) == 1) snap();
}

bool WordToEquationScene::fitsPassedSlot() const
{
    return passedSlot_ && equation_.accepts(*passedSlot_, held_->getType());
}

void WordToEquationScene::snap()
{
    isPlaying_ = false;
    equation_.fill(*passedSlot_, held_->getType());
    Panel* panel = std::exchange(held_, nullptr);
    listener_->letGo();
    panel->setSlotIn();
    panel->setLocalZOrder(kPanelZ);
    panel->stopAllActions();
    panel->runAction(act::spawn({act::moveTo(0.1f, getRestingPlace(*passedSlot_)), act::scaleTo(0.1f, 1)}));
    playSound(kSnap);
    runAfter(this, 0.1f, [this] {
        isPlaying_ = !equation_.isComplete();
        if (!isPlaying_) runAfter(this, 0.5f, [this] { onSolved(); });
    });
}

void WordToEquationScene::drop()
{
    if (!held_) return;
    const bool isTakenBack = hasFitted_ && held_->getPositionY() <= kFrameBottom;
    if (fitsPassedSlot() && !isTakenBack) return snap();
    const bool isMiss = passedSlot_ && !isTakenBack;
    sendHome();
    if (!isMiss) return;
    playSound(kWrongMove);
    responder()->onMiss();
}

void WordToEquationScene::sendHome()
{
    Panel* panel = std::exchange(held_, nullptr);
    if (!panel) return;
    panel->stopAllActions();
    panel->runAction(act::spawn({act::moveTo(0.15f, panel->getOriginPos()), act::scaleTo(0.15f, 1)}));
    panel->setLocalZOrder(kPanelZ);
}

// --- The end of a problem

void WordToEquationScene::onSolved()
{
    responder()->onSolve();
    speaker_->stop();
    speaker_->setTouchEnabled(false);
    runAfter(this, 1.3f, [this] { goToNext(); });
}

void WordToEquationScene::goToNext()
{
    if (++index_ < problems_.size())
        setProblem();
    else
        responder()->onGameComplete();
}

// --- Hints

bool WordToEquationScene::showHint()
{
    if (!isPlaying_) return false;
    hideHint();
    layPanel(hints_, equation_.getFirstOpenSlot())->setOpacity(kHintOpacity);
    return true;
}

void WordToEquationScene::hideHint()
{
    if (hints_) hints_->removeAllChildren();
}

static const AppGame<WordToEquationScene, WordToEquationProblemBank> wordToEquation("WordToEquation");

} // namespace WordToEquation
