#include "games/shapes/shape_matching/shape_matching_scene.h"

#include "engine/drawing/particles.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/stagecraft.h"
#include "games/shapes/shape_matching/card_slot_builder.h"
#include "games/shapes/shape_matching/shape_matching_card.h"

namespace HalvoGameCommon::ShapeMatching
{

using namespace Stagecraft;

static const KitGame<ShapeMatchingScene> shapeMatching("ShapeMatching");

static constexpr Size kBoard{2048, 1536}, kDealt{2048, 1440}; // below the title bar
static constexpr float kLifted = 1.1f, kBesideTheMiddle = 320, kBurstScale = 6;
static constexpr Color kLawn{140, 189, 51}, kDim{0, 0, 0, 204};

// --- Set-up

bool ShapeMatchingScene::init()
{
    constexpr float kCoarse = 2;
    if (!HalvoGameScene::init()) return false;
    loadBank("shapematching.bank");
    addChild(ColorLayer::create(kLawn));
    board_ = addGameRoot(kBoard);
    addSprite(board_, "matching_shape_picnic.png", getMiddle(board_))->setScale(kCoarse);

    speaker_ = SpeakerButton::create("", "");
    speaker_->setVisible(false);
    addChild(speaker_);
    return true;
}

void ShapeMatchingScene::prepareStart()
{
    problems_ = loadProblems(readProblems(getLevel(), 1, EmptyNumber::next));
    problem_ = 0;
}

void ShapeMatchingScene::handleStart()
{
    setTotalProblems(int(problems_.size()));
    problems_.empty() ? controlGameComplete() : initCardList();
}

// --- A problem

void ShapeMatchingScene::initCardList()
{
    controlReady(int(problem_) + 1);
    for (ShapeMatchingCard* card : std::exchange(cards_, {})) card->removeFromParent();
    const auto& sets = problems_[problem_].cardSets;
    auto slots = CardSlotBuilder::deal(sets.size(), kDealt, ShapeMatchingCard::defaultSize);
    for (size_t i = 0; i < sets.size(); ++i) {
        auto* first = createMatchingCard(sets[i].first, slots[2 * i]);
        auto* second = createMatchingCard(sets[i].second, slots[2 * i + 1]);
        first->isFirst = true;
        first->partner = second;
        second->partner = first;
    }
}

ShapeMatchingCard* ShapeMatchingScene::createMatchingCard(const CardInfo& info, Vec2 slot)
{
    auto* card = place(board_, ShapeMatchingCard::create(info), slot, anchor::middle, ++z_);
    cards_.push_back(card);
    card->setName("card" + std::to_string(cards_.size()));
    card->onPicking = [this, card] { return pickUp(card); };
    card->onMoved = [this, card] { follow(card); };
    card->onDropped = [this, card] { drop(card); };
    card->onCancelled = [this, card] {
        unlink(card);
        drop(card);
    };
    return card;
}

void ShapeMatchingScene::bringToFront(Node* node)
{
    board_->reorderChild(node, ++z_);
}

// --- Dragging

bool ShapeMatchingScene::pickUp(ShapeMatchingCard* card)
{
    if (isPlayingMatch() || card->isMatched || std::ranges::any_of(cards_, &ShapeMatchingCard::isHeld)) return false;
    playEffect("slotin.mp3");
    card->runAction(act::scaleTo(0.1f, kLifted));
    bringToFront(card);
    return true;
}

void ShapeMatchingScene::follow(ShapeMatchingCard* card)
{
    if (!card->getBoundingBox().intersects(card->partner->getBoundingBox())) return unlink(card);
    if (card->isLinked()) return;
    card->partner->runAction(ease::elasticOut(act::scaleTo(0.3f, kLifted)));
    for (ShapeMatchingCard* one : {card->partner, card}) {
        one->setLinked(true);
        bringToFront(one);
    }
}

void ShapeMatchingScene::unlink(ShapeMatchingCard* card)
{
    if (!card->isLinked()) return;
    card->partner->setLinked(false);
    card->setLinked(false);
}

void ShapeMatchingScene::drop(ShapeMatchingCard* card)
{
    if (card->isLinked()) return playMatch(card);
    Vec2 at = card->getPosition();
    card->runAction(act::scaleTo(0.1f, 1));
    card->runAction(act::moveTo(0.1f, {std::clamp(at.x, 0.f, kBoard.width), std::clamp(at.y, 0.f, kBoard.height)}));
}

// --- A match

void ShapeMatchingScene::playMatch(ShapeMatchingCard* card)
{
    int below = std::min(card->getLocalZOrder(), card->partner->getLocalZOrder()) - 1;
    dim_ = place(board_, ColorLayer::create(kDim, getContentSize() * 3), getMiddle(board_), anchor::middle, below);
    card->runAction(ease::elasticOut(act::moveTo(0.4f, card->partner->getPosition())));
    runSteps(card, {act::delay(0.3f), ease::backIn(act::scaleTo(0.3f, kLifted))});
    runAfter(this, 0.5f, [this, shape = card->getShape()] { sayName(shape); });
    showOff(card);
    showOff(card->partner);
    if (std::ranges::all_of(cards_, &ShapeMatchingCard::isMatched)) keepRightAnswer();
}

void ShapeMatchingScene::showOff(ShapeMatchingCard* card)
{
    card->isMatched = true;
    card->stopParticle();
    Vec2 side = getMiddle(board_) + Vec2(card->isFirst ? -kBesideTheMiddle : kBesideTheMiddle, 0);
    runSteps(card, {act::delay(0.5f), act::moveTo(0.3f, side), act::delay(0.6f), act::call([this, card] {
                        if (card->isFirst) playEffect("correct.mp3");
                        addStarParticle(card);
                    }),
                    ease::exponentialIn(act::fadeOut(0.3f)), act::hide(), act::call([this, card] {
                        if (!card->isFirst) endMatch();
                    })});
}

void ShapeMatchingScene::sayName(const std::string& shape)
{
    if (!isSettingOn("useTTS"))
        speaker_->setVoiceSoundInfo(getVoicePath(shape));
    else if (ParamManager::getInstance()->options.language == "ja")
        speaker_->setVoiceSoundInfo("shape/ja/" + shape + ".mp3");
    else
        speaker_->setTTSInfo(getShapeName(shape));
    speaker_->play();
}

void ShapeMatchingScene::addStarParticle(const Node* card)
{
    auto* stars = ParticleSystem::create(getImagePath("star_particle.plist"));
    if (!stars) return;
    stars->setScale(kBurstScale);
    stars->setAutoRemove(true);
    place(board_, stars, card->getPosition(), anchor::middle, ++z_);
}

void ShapeMatchingScene::endMatch()
{
    std::exchange(dim_, nullptr)->removeFromParent();
    if (std::ranges::all_of(cards_, &ShapeMatchingCard::isMatched)) runAfter(this, 0.5f, [this] { onSolve(); });
}

void ShapeMatchingScene::onSolve()
{
    controlSolve(int(++problem_));
    if (problem_ == problems_.size()) return runAfter(this, 1, [this] { controlGameComplete(); });
    runAfter(this, 1.9f, [this] { initCardList(); });
}

} // namespace HalvoGameCommon::ShapeMatching
