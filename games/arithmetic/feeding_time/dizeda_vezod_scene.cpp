#include "games/arithmetic/feeding_time/dizeda_vezod_scene.h"

#include "gamekit/guides/idle_timer.h"
#include "gamekit/kit_game.h"
#include "gamekit/play_effect.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/feeding_time/animal.h"
#include "games/arithmetic/feeding_time/leaf.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::DizedaVezod
{

static const KitGame<DizedaVezodScene> dizedaVezod("DizedaVezod");

constexpr Vec2 kAnimal{1033, 1351}, kQuestionMark{1026, 921}, kSignBetween{1026, 841};
constexpr Vec2 kLeaves[] = {{365, 800}, {1683, 800}};
constexpr Vec2 kBubbles[] = {{365, 366}, {1024, 366}, {1683, 366}}; // and the result, later
constexpr float kLargeSign = 1.5f, kQuestionScale = 1.7f;
enum Order { kOnTheWater = 1, kSigns, kEating, kInTheAir };

constexpr float kUntilSolved = 0.23f, kUntilNext = 0.7f;

static Sprite* createSign(Sign sign)
{
    return Sprite::create(getImagePath("ui/inequality_" + std::to_string(int(sign)) + ".png"));
}

// --- Set-up

bool DizedaVezodScene::init()
{
    constexpr float kIdle = 3;
    if (!HalvoGameScene::init()) return false;
    loadBank("dizedavezod.bank");
    addPond();
    addBubbles();
    addChild(idle_ = IdleTimer::create(kIdle, [this] { nudge(); }));

    auto* listener = TouchListener::create();
    listener->onTouchBegan = [this](Touch* touch) { return onTouchBegan(touch); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    addSkipButton([this] {
        if (!isOpen_) return;
        close();
        runAfter(this, 1, [this] { goOn(); });
    });
    return true;
}

void DizedaVezodScene::addPond()
{
    constexpr Color kWater{20, 117, 178};
    constexpr float kCoarse = 2;
    addChild(ColorLayer::create(kWater));
    pond_ = addGameRoot();
    place(pond_, Sprite::create(getImagePath("pond.png")), getMiddle(pond_))->setScale(kCoarse);
    pond_->addChild(stage_ = Node::create());
    questionMark_ =
        place(pond_, Sprite::create(getImagePath("ui/questionmark.png")), kQuestionMark, anchor::middle, kSigns);
    questionMark_->setName("spriteQuestionMark");
    questionMark_->setOpacity(80);
    questionMark_->setScale(0);
}

void DizedaVezodScene::addBubbles()
{
    for (size_t i = 0; i < bubbles_.size(); ++i) {
        auto* bubble = EditorFigure::create(getImagePath("bubble.csb"));
        bubble->getPart("spriteBlank/nodeInequality")->addChild(createSign(Sign(i)));
        bubble->getPart("spriteBlank/spriteBubble")->setName("bubble" + std::to_string(i));
        bubbles_[i] = place(pond_, bubble, kBubbles[i], anchor::middle, kInTheAir);
    }
}

void DizedaVezodScene::prepareStart()
{
    problems_ = loadProblems(getLevel());
    setTotalProblems(int(problems_.size()));
}

void DizedaVezodScene::handleStart()
{
    runAfter(this, 0, [this] { setProblem(); });
}

// --- A problem

void DizedaVezodScene::setProblem()
{
    constexpr int kFruits = 10;
    if (problem_ == problems_.size()) return controlGameComplete();
    controlReady();
    stage_->removeAllChildren();
    showChoice(false);
    animal_ = place(stage_, Animal::create(), kAnimal);
    int fruit = randomInt(0, kFruits - 1);
    const auto& [left, right] = problems_[problem_];
    for (size_t i : {0, 1})
        leaves_[i] = place(stage_, Leaf::create(i ? right : left, fruit), kLeaves[i], anchor::middle, kOnTheWater);
    runAfter(this, animal_->getSeconds("up") + 0.05f, [this] { ask(); });
    idle_->start();
}

void DizedaVezodScene::ask()
{
    animal_->idle();
    playEffect("objectscaleup.mp3");
    for (Leaf* leaf : leaves_) leaf->showFood();
    showChoice(true);
    questionMark_->setScale(0);
    questionMark_->runAction(act::sequence({act::scaleTo(0.1f, 2), act::scaleTo(0.1f, kQuestionScale)}));
    for (EditorFigure* bubble : bubbles_) {
        bubble->getPart("spriteBlank")->setScale(0);
        bubble->play("bubblemake", [this] { isOpen_ = true; });
    }
}

void DizedaVezodScene::nudge()
{
    if (!isOpen_) return;
    Action* beat = act::sequence({act::scaleTo(0.125f, kQuestionScale * 1.2f), act::scaleTo(0.125f, kQuestionScale)});
    questionMark_->runAction(act::repeat(beat, 2));
    for (EditorFigure* bubble : bubbles_) bubble->play("bubblenope");
}

void DizedaVezodScene::showChoice(bool visible)
{
    questionMark_->setVisible(visible);
    for (Node* bubble : bubbles_) bubble->setVisible(visible);
}

bool DizedaVezodScene::showHint()
{
    if (!isOpen_) return false;
    isOpen_ = false;
    showChoice(false);
    hint_ = place(pond_, createSign(getAnswer()), kSignBetween, anchor::middle, kSigns);
    hint_->setName("hint");
    hint_->setScale(kLargeSign);
    return true;
}

void DizedaVezodScene::hideHint()
{
    if (!hint_) return;
    std::exchange(hint_, nullptr)->removeFromParent();
    showChoice(true);
    runAfter(this, 0, [this] { isOpen_ = true; }); // the touch that ends the hint saw no bubbles
}

// --- An answer

bool DizedaVezodScene::onTouchBegan(Touch* touch)
{
    if (!isOpen_) return false;
    for (size_t i = 0; i < bubbles_.size(); ++i) {
        Node* ball = bubbles_[i]->getPart("spriteBlank/bubble" + std::to_string(i));
        if (!ball->getBoundingBox().contains(bubbles_[i]->convertToNodeSpace(touch->getLocation()))) continue;
        playEffect("bubbletouch.mp3");
        Sign(i) == getAnswer() ? solve() : miss(Sign(i));
        return true;
    }
    return false;
}

void DizedaVezodScene::miss(Sign sign)
{
    controlMiss();
    std::vector<Action*> shake;
    for (float x : {-20.f, 20.f, -20.f, 20.f, 0.f})
        shake.push_back(act::moveTo(0.1f, kBubbles[int(sign)] + Vec2(x, 0)));
    Node* bubble = bubbles_[size_t(sign)];
    bubble->stopAllActions();
    bubble->runAction(act::sequence(shake));
    animal_->shakeHead();
}

void DizedaVezodScene::solve()
{
    close();
    EditorFigure* chosen = bubbles_[size_t(getAnswer())];
    chosen->play("bubbletouch");
    runAfter(this, 0.5f, [this, chosen] {
        for (EditorFigure* bubble : bubbles_)
            if (bubble != chosen) bubble->play("bubblehide");
    });
    questionMark_->setVisible(false);
    animal_->holdStill();

    stage_->addChild(result_ = Node::create(), kSigns);
    result_->setCascadeOpacity(true);
    sign_ = place(result_, createSign(getAnswer()), chosen->getPosition());
    sign_->runAction(act::sequence(
        {act::delay(kUntilSolved), act::spawn({act::moveTo(0.5f, kSignBetween), act::scaleBy(0.5f, kLargeSign)})}));
    runAfter(this, 1, [this] { answerSeq(); });
}

void DizedaVezodScene::close()
{
    isOpen_ = false;
    idle_->stop();
    runAfter(this, kUntilSolved, [this] { controlSolve(); });
}

// --- The meal

// The animal dives, and comes up again between the leaves.
void DizedaVezodScene::answerSeq()
{
    constexpr float kHesitating = 0.3f, kSwimming = 0.7f;
    bool isEqual = getAnswer() == Sign::equal;
    if (!isEqual) animal_->lookAt(getAnswer());
    runAction(act::sequence({
        act::delay(isEqual ? kHesitating : animal_->getSeconds("okay_l")),
        act::call([this] { animal_->dive(), showAnswer(); }),
        act::delay(animal_->getSeconds("dive")),
        act::call([this] { animal_->setPosition(getMiddle(pond_)); }),
        act::delay(kSwimming),
        act::call([this, isEqual] { isEqual ? eatBothSides() : eatGreaterSide(); }),
    }));
}

void DizedaVezodScene::showAnswer()
{
    constexpr float kSinking = 0.65f, kFontSize = 250;
    result_->setLocalZOrder(kInTheAir);
    sign_->runAction(act::moveTo(kSinking, kBubbles[1]));
    runAfter(this, kSinking, [this] {
        const auto& [left, right] = problems_[problem_];
        std::string font = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont();
        for (auto [amount, position] : {std::pair{left.amount, kBubbles[0]}, {right.amount, kBubbles[2]}})
            place(result_, HalvoGameLabel::create(std::to_string(amount), kFontSize, font, Color::white), position);
    });
}

void DizedaVezodScene::eatGreaterSide()
{
    constexpr float kUntilBite = 55 / 60.f, kChewing = 0.5f;
    animal_->snapAt(getAnswer());
    runAfter(this, kUntilBite, [this] {
        animal_->setLocalZOrder(kEating);
        leaves_[getAnswer() == Sign::less]->feed(animal_->getMouth(), 0.1f, 0);
    });
    runAfter(this, kUntilBite + kChewing, [this] {
        clearAway();
        if (problem_ + 1 < problems_.size()) animal_->dive(); // the next one comes up
    });
    runAfter(this, kUntilBite + kChewing + kUntilNext, [this] { goOn(); });
}

void DizedaVezodScene::eatBothSides()
{
    constexpr float kGaping = 0.5f, kFlight = 0.2f, kChewing = 0.5f;
    animal_->gape();
    runAction(act::sequence({
        act::delay(kGaping),
        act::call([this] {
            for (Leaf* leaf : leaves_) leaf->feed(animal_->getMouth(), kFlight, 0.3f);
        }),
        act::delay(kFlight / 2),
        act::call([this] { animal_->chew(); }),
        act::delay(kChewing),
        act::call([this] { animal_->dive(); }),
        act::delay(Animal::kUnderWater),
        act::call([this] { clearAway(); }),
        act::delay(kUntilNext),
        act::call([this] { goOn(); }),
    }));
}

void DizedaVezodScene::clearAway()
{
    constexpr float kLeaving = 0.5f;
    float way = getContentSize().width / 2;
    for (size_t i : {0, 1}) leaves_[i]->runAction(act::moveBy(kLeaving, {i ? way : -way, 0}));
    result_->runAction(act::fadeOut(kLeaving));
}

void DizedaVezodScene::goOn()
{
    ++problem_;
    setProblem();
}

} // namespace HalvoGameCommon::DizedaVezod
