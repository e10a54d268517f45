#include "games/everyday/match_game/match_game_scene.h"

#include "app/app_game.h"
#include "audio/play_sound.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"
#include "gamekit/right_answer.h"
#include "games/everyday/match_game/match_game_card.h"
#include "games/everyday/match_game/match_game_problem_bank.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace MatchGame
{

static const AppGame<MatchGameScene, MatchGameProblemBank> matchGame("MatchGame");

static constexpr int kPairsOnTable = 4, kColumns = 4;
static constexpr float kDeck = 360; // from the left edge, and above the top
static constexpr float kFirstDeal = 1.7f, kNextDeal = 1, kBetweenCards = 0.1f, kShown = 3, kWrongPairShown = 1;
static const std::string kSounds = "MatchGame/Sounds/";

bool MatchGameScene::init()
{
    if (!initScreen("MatchGameScene")) return false;
    place(this, VeskUtil::createSpriteFill("MatchGame/Forest_Background_WithoutTitle.jpg", getContentSize()),
          getMiddle(this));
    for (const char* sound : {"Cards_1", "Cards_2", "Cards_3", "Cards_4", "Cards_Select", "match_fail_01"})
        GameSoundManager::shared()->preloadEffect(kSounds + sound + ".mp3");
    return true;
}

void MatchGameScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    problems_ = parameters["problems"];
}

void MatchGameScene::handleStart()
{
    if (beginWithProblems(problems_[0].empty() ? 0 : problems_.size())) startNewStage(kFirstDeal);
}

void MatchGameScene::startNewStage(float delay)
{
    responder()->onReady();
    pairsFound_ = 0;
    const Size size = getContentSize();
    int index = 0;
    for (const Json::Value& description : problems_[responder()->gameState->getCurrentProblem()]) {
        auto* card = place(this, MatchGameCard::create(description.asString()), {kDeck, size.height + kDeck});
        card->addHandler([this, card](Control*, unsigned) { onPicked(card); }, ControlEvent::touchDown);
        Vec2 slot{size.width * float(1 + 2 * (index % kColumns)) / 8, size.height * (index < kColumns ? 0.25f : 0.75f)};
        float turn = kBetweenCards * float(index++);
        card->runAction(act::sequence({act::delay(delay + turn), ease::out(act::moveTo(0.4f, slot), 2),
                                       act::delay(kShown - turn), act::call([card] { card->flip(false); })}));
    }
    runAfter(this, kFirstDeal, [this] { awaitsPick_ = true; });
}

void MatchGameScene::onPicked(MatchGameCard* card)
{
    if (!awaitsPick_ || card->isFaceUp()) return;
    playSound(kSounds + "Cards_Select.mp3");
    card->flip(true);
    if (!first_) {
        first_ = card;
        return;
    }
    awaitsPick_ = false;
    if (card->getValue() == first_->getValue())
        takePair(card);
    else
        turnBack(card);
}

void MatchGameScene::takePair(MatchGameCard* second)
{
    auto vanish = [](Node* card, std::function<void()> begun, std::function<void()> gone) {
        card->runAction(act::sequence({act::delay(0.3f), act::call(std::move(begun)), act::rotateTo(0.04f, 5),
                                       act::rotateTo(0.08f, -5), act::rotateTo(0.04f, 0), act::fadeOut(0.7f),
                                       act::call(std::move(gone)), act::removeSelf()}));
    };
    if (++pairsFound_ == kPairsOnTable) HalvoGameCommon::keepRightAnswer();
    vanish(
        second, [this] { playSound(kSounds + formatText("Cards_%d.mp3", pairsFound_)); }, [] {});
    vanish(
        first_, [] {},
        [this] {
            first_ = nullptr;
            awaitsPick_ = pairsFound_ < kPairsOnTable;
            if (awaitsPick_) return;
            bool isSolved = responder()->onSolve() == 1; // or already, when the app was put away meanwhile
            if (isSolved || responder()->gameState->isLastProblem()) finishStage();
        });
}

void MatchGameScene::turnBack(MatchGameCard* second)
{
    playSound(kSounds + "match_fail_01.mp3");
    runAfter(this, kWrongPairShown, [this, second] {
        second->flip(false);
        std::exchange(first_, nullptr)->flip(false);
        awaitsPick_ = true;
    });
}

void MatchGameScene::finishStage()
{
    if (responder()->gameState->isLastProblem())
        responder()->onGameComplete();
    else
        startNewStage(kNextDeal);
}

} // namespace MatchGame
