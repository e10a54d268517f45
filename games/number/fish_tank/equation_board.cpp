#include "games/number/fish_tank/equation_board.h"

#include "gamekit/right_answer.h"
#include "gamekit/speech/clip_chain.h"
#include "gamekit/speech/spoken_sums.h"
#include "games/number/common/number_game_scene.h"
#include "games/number/common/sounds.h"
#include "ui/place.h"

namespace FishTank
{

using namespace NumberGames;

static constexpr float kSlotsFromTop = 958, kBetweenSlots = 82, kTrayY = 46, kBetweenCards = 38;
static constexpr char kHint[] = "hintCard";

// Of one among things of its size, in a row about the parent's middle.
static float getXInRow(const Node* parent, const Node* thing, size_t index, size_t count, float gap)
{
    return getMiddle(parent).x + (float(index) - float(count - 1) / 2) * (thing->getContentSize().width + gap);
}

static void fadeInTurn(Node* node, size_t turn)
{
    node->setOpacity(0);
    node->runAction(act::sequence({act::delay(0.1f * float(turn)), act::fadeIn(0.1f)}));
}

bool EquationBoard::init(Size size, const Equation& equation)
{
    equation_ = equation;
    setContentSize(size);
    setCascadeOpacity(true);
    addSlots();
    addTray();
    if (equation.isComplete()) readAloud();
    return true;
}

void EquationBoard::addSlots()
{
    const auto& slots = equation_.getSlots();
    for (size_t i = 0; i < slots.size(); ++i) {
        auto* slot = Sprite::create("FishTank/fishgame_greenboard_slot.png");
        Vec2 position(getXInRow(this, slot, i, slots.size(), kBetweenSlots),
                      getContentSize().height - kSlotsFromTop - getMiddle(slot).y);
        slot->setName("slot" + std::to_string(i + 1));
        slots_.push_back(place(this, slot, position));
        fadeInTurn(slot, i);
        if (slots[i].empty()) continue;
        fadeInTurn(place(this, EquationCard::create(slots[i], EquationCard::Face::placed), position), i);
    }
}

void EquationBoard::addTray()
{
    const auto& texts = equation_.getCards();
    for (size_t i = 0; i < texts.size(); ++i) {
        auto* card = EquationCard::create(texts[i], EquationCard::Face::small);
        card->home = {getXInRow(this, card, i, texts.size(), kBetweenCards), kTrayY + getMiddle(card).y};
        card->setName("card" + texts[i]);
        auto* shadow = Sprite::create("FishTank/fishgame_card_small_with_shadow.png");
        fadeInTurn(place(this, shadow, card->home, anchor::middle, -1), i);
        fadeInTurn(place(this, card, card->home), i);
        bindCardEvent(card);
        cards_.push_back(card);
    }
}

// --- Cards

void EquationBoard::bindCardEvent(EquationCard* card)
{
    card->onPicking = [this, card] {
        if (!card->isInTray() || equation_.isComplete() || std::ranges::any_of(cards_, &EquationCard::isHeld))
            return false;
        playSound(kPickUpSound);
        card->lift();
        return true;
    };
    card->onMoved = [this, card] {
        // Where there are more places for it, it may be on its way to another.
        if (equation_.countPlaces(card->getText()) == 1) snap(card, 0);
    };
    card->onDropped = [this, card] {
        if (snap(card, kBetweenSlots / 2)) return;
        playSound(kWrongSound);
        if (findSlotUnder(card, 0) < slots_.size()) onMiss();
        card->goHome();
    };
    card->onCancelled = [card] { card->goHome(); };
}

size_t EquationBoard::findSlotUnder(const EquationCard* card, float beside) const
{
    auto isUnder = [=](const Sprite* slot) {
        Vec2 way = card->getPosition() - slot->getPosition();
        return std::max(std::abs(way.x), std::abs(way.y)) <= getMiddle(slot).x + beside;
    };
    return size_t(std::ranges::find_if(slots_, isUnder) - slots_.begin());
}

bool EquationBoard::snap(EquationCard* card, float beside)
{
    size_t slot = findSlotUnder(card, beside);
    if (slot == slots_.size() || !equation_.accepts(slot, card->getText())) return false;
    playSound(kRightSound);
    hideHint();
    equation_.fill(slot, card->getText());
    card->settleAt(slots_[slot]->getPosition());
    if (equation_.isComplete()) readAloud();
    return true;
}

void EquationBoard::readAloud()
{
    constexpr float kBefore = 0.5f, kBetween = 0.1f, kAfter = 0.4f;
    HalvoGameCommon::keepRightAnswer();
    auto* voice = HalvoGameCommon::ClipChain::create();
    addChild(voice);
    voice->pause = kBetween;
    auto end = [this] { runAfter(this, kAfter, [this] { onRead(); }); };
    runAfter(this, kBefore, [=, this] { voice->play(HalvoGameCommon::getEquationClips(equation_.getSlots()), end); });
}

bool EquationBoard::showHint()
{
    hideHint();
    if (equation_.isComplete()) return false;
    size_t slot = equation_.findOpenSlot();
    auto* card = EquationCard::create(equation_.getRightText(slot), EquationCard::Face::placed);
    place(this, card, slots_[slot]->getPosition())->setName(kHint);
    return true;
}

void EquationBoard::hideHint()
{
    removeChildByName(kHint);
}

} // namespace FishTank
