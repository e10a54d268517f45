#include "games/number/missing_number/missing_number_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "gamekit/input_lock.h"
#include "games/number/common/sounds.h"
#include "games/number/missing_number/resources.h"
#include "games/number/missing_number/spotlight.h"
#include "ui/place.h"

namespace MissingNumber
{

using namespace NumberGames;
using HalvoGameCommon::setInputLocked;

static constexpr float kDeckHeight = 860, kBarTop = 555, kEggsY = 812, kBetweenEggs = 64, kTrayY = 50;
static constexpr int kFaint = 178, kMissesBeforeHelp = 5;

bool MissingNumberScene::init()
{
    if (!initScreen("MissingNumberScene")) return false;
    auto [width, height] = getContentSize();
    addMirrored(kImages + "wall_bg.png", height, 1);
    addMirrored(kImages + "deck_bg.png", 0, 0);
    addMirrored(kImages + "deck_bar.png", kBarTop, 1);
    if (isWideScreen()) {
        place(this, Sprite::create(kImages + "decoL.png"), {}, anchor::bottomLeft);
        place(this, Sprite::create(kImages + "decoR.png"), {width, 0}, anchor::bottomRight);
    }
    addChild(light_ = Spotlight::create(getContentSize(), kDeckHeight));
    eggRow_ = place(this, Node::create(), {width / 2, kEggsY}, anchor::bottom);
    tray_ = place(this, Node::create(), {width / 2, kTrayY});
    return true;
}

void MissingNumberScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    problems_ = loadProblems(parameters["level"].asInt());
}

void MissingNumberScene::handleStart()
{
    if (!beginWithProblems(problems_.size())) return;
    setProblem();
    setLightPosition();
    startJumpAnimationProblem(1);
}

void MissingNumberScene::handleQuit()
{
    NumberGameScene::handleQuit();
    for (Egg* egg : eggs_) egg->stopAllActions();
    GameSoundManager::shared()->stopAllEffects();
}

// --- A problem

void MissingNumberScene::setProblem()
{
    responder()->onReady();
    misses_ = 0;
    setEggs(problems_[index_]);
    setNumberCard(problems_[index_]);
}

void MissingNumberScene::setEggs(const Problem& problem)
{
    eggRow_->removeAllChildren();
    eggs_.clear();
    float x = 0;
    for (const std::string& text : problem.eggs) {
        Egg* egg = place(eggRow_, Egg::create(text, problem), {x, 0}, anchor::bottomLeft);
        if (egg->isQuestion()) question_ = egg;
        eggs_.push_back(egg);
        x += egg->getContentSize().width + kBetweenEggs;
    }
    eggRow_->setContentSize({x - kBetweenEggs, question_->getContentSize().height});
}

void MissingNumberScene::setNumberCard(const Problem& problem)
{
    bool digits = problem.cards.empty();
    CardRow::Look look{getCardPicture(digits), kCardInk, digits ? 20.f : 100.f, kFaint, 0.9f};
    tray_->removeAllChildren();
    cards_ = place(tray_, CardRow::create(digits ? CardRow::getDigits() : problem.cards, look), {}, anchor::bottom);
    cards_->onMoved = [this](NumberCard* card) { question_->highlight(question_->findOpenSlotUnder(card)); };
    cards_->onLetGo = [this] { question_->highlight(nullptr); };
    cards_->onDropped = [this](NumberCard* card) { judge(card); };
}

void MissingNumberScene::setLightPosition()
{
    light_->shineAt(convertToNodeSpace(question_->convertToWorldSpace(getMiddle(question_))).x);
    for (Egg* egg : eggs_) {
        bool leftOfLight = egg->getPositionX() < question_->getPositionX();
        egg->setEggReflection(egg == question_ ? Egg::Reflection::all
                              : leftOfLight    ? Egg::Reflection::right
                                               : Egg::Reflection::left);
    }
}

void MissingNumberScene::startJumpAnimationProblem(float delay)
{
    if (!problems_[index_].isReadAloud()) return;
    for (size_t i = 0; i < eggs_.size(); ++i)
        eggs_[i]->startJumpAnimation(Egg::Jump::number, int(i), delay + 0.7f * float(i));
}

bool MissingNumberScene::showHint()
{
    const Egg::Slot* slot = question_ ? question_->getOpenSlot() : nullptr;
    if (!slot) return false;
    for (NumberCard* card : cards_->getCards())
        if (card->getNumberString() != slot->card->getNumberString()) card->setOpacity(kFaint);
    return true;
}

void MissingNumberScene::hideHint()
{
    if (!cards_) return;
    for (NumberCard* card : cards_->getCards()) card->setOpacity(255);
}

// --- An answer

void MissingNumberScene::judge(NumberCard* card)
{
    const Egg::Slot* slot = question_->findOpenSlotUnder(card);
    const auto& slots = question_->getSlots();
    auto asksForIt = [card](const Egg::Slot& one) {
        return !one.isFilled() && one.card->getNumberString() == card->getNumberString();
    };
    if (slot && asksForIt(*slot)) {
        question_->fill(*slot);
        return cards_->accept(card, [this] {
            if (question_->isSolved()) onCorrect();
        });
    }
    bool isOnItsWay = !slot && std::ranges::any_of(slots, asksForIt);
    if (cards_->isFarFromHome(card) && !isOnItsWay) responder()->onMiss();
    cards_->refuse(card);

    // Who can't find either of two digits is given the ones.
    bool bothOpen = slots.size() == 2 && std::ranges::none_of(slots, &Egg::Slot::isFilled);
    if (slot && bothOpen && ++misses_ == kMissesBeforeHelp) question_->fill(slots[1]);
}

void MissingNumberScene::onCorrect()
{
    if (!question_ || responder()->onSolve() < 0) return;
    setInputLocked(this, true);
    light_->fadeAway();
    for (Egg* egg : eggs_) {
        egg->setEggReflection(Egg::Reflection::none);
        egg->showNumberString();
    }
    playCommonSound("mango_close");

    Egg::Jump tune = randomInt(0, 1) ? Egg::Jump::flag : Egg::Jump::doll;
    for (size_t i = 0; i < eggs_.size(); ++i)
        eggs_[i]->startJumpAnimation(tune, int(i), 1.15f + 0.2f * float(i), [this, i] {
            if (i + 1 == eggs_.size()) hatch();
        });
}

void MissingNumberScene::hatch()
{
    playCommonSound("sfx_hatch");
    question_->startExplosionAnimation([this] {
        runAfter(this, 1, [this] {
            if (index_ + 1 == problems_.size()) return responder()->onGameComplete();
            slideToNextProblem();
        });
    });
}

void MissingNumberScene::slideToNextProblem()
{
    constexpr float kSlide = 0.3f;
    constexpr Vec2 kBelowTheScreen{0, -900};
    float width = getContentSize().width;
    eggRow_->runAction(act::moveBy(kSlide, {width, 0}));
    tray_->runAction(act::moveBy(kSlide, kBelowTheScreen));
    runAfter(this, kSlide, [=, this] {
        responder()->onNextProblem();
        ++index_;
        setProblem();
        eggRow_->stopAllActions();
        tray_->stopAllActions();
        tray_->runAction(act::moveTo(kSlide, {width / 2, kTrayY}));
        eggRow_->setPositionX(-width / 2);
        eggRow_->runAction(act::sequence({act::moveTo(kSlide, {width / 2, kEggsY}), act::call([this] {
                                              setInputLocked(this, false);
                                              setLightPosition();
                                              startJumpAnimationProblem(0.5f);
                                          })}));
    });
}

static const AppGame<MissingNumberScene, LevelBank> missingNumber("MissingNumber");

} // namespace MissingNumber
