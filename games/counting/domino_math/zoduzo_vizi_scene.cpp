#include "games/counting/domino_math/zoduzo_vizi_scene.h"

#include "app/halvo_game_controller.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/figures/places.h"
#include "gamekit/kit_game.h"
#include "gamekit/right_answer.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/stagecraft.h"
#include "games/counting/domino_math/zoduzo_vizi_object.h"

namespace HalvoGameCommon::ZoduzoVizi
{

using namespace Stagecraft;

static const KitGame<ZoduzoViziScene> zoduzoVizi("ZoduzoVizi");

constexpr Color kBackdrop{11, 118, 192}, kInk{84, 39, 79};
constexpr Vec2 kCard{1028, 770}, kSlots{1028, 868}, kSingleSlot{1024, 868}, kDeck{1028, 240};
constexpr Vec2 kUpperHalf{1028, 972.5f}, kLowerHalf{1028, 759.5f};
constexpr Vec2 kQuestion{-760, 486}, kSpeaker{-835, 486}, kOnlooker{660, -180}, kCardShadow{-4, -254}; // on the card
constexpr Size kQuestionBox{1548, 120};
constexpr float kSlotStep = 400, kDeckStep = 344;
enum { kCardZ = 1, kFrontZ, kSlotZ = 10, kPieceZ = 101, kUpperZ, kLowerZ, kHintZ, kHeldZ };

// --- Set-up

bool ZoduzoViziScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("zoduzovizi.bank");
    addChild(ColorLayer::create(kBackdrop));
    table_ = addGameRoot();
    addSprite(table_, "findnmake_bgback.png", getMiddle(table_));
    addSprite(table_, "findnmake_bgfront.png", {getMiddle(table_).x, 0}, anchor::bottom, kFrontZ);
    addCard();
    listen();
    return true;
}

void ZoduzoViziScene::addCard()
{
    card_ = place(table_, Node::create(), {getOutsideX(), kCard.y}, anchor::middle, kCardZ);
    addSprite(card_, "findnmake_problemshowing.png");
    addSprite(card_, "findnmake_problemshadow.png", kCardShadow);
    onlooker_ = place(card_, Onlooker::create(4), kOnlooker);
    onlooker_->setScale(1.3f);
    question_ = createCaption("", 100, kInk, kQuestionBox, {.horizontal = Align::left, .minimumSizeRatio = 0.6f});
    place(card_, question_, kQuestion, anchor::left);
    if (!isSettingOn("useTTS")) return;
    questionSpeaker_ = SpeakerButton::create(getImagePath("speaker_normal.png"), getImagePath("speaker_play.png"));
    place(card_, questionSpeaker_, kSpeaker)->setName("speaker");
}

void ZoduzoViziScene::listen()
{
    TouchListener* listener = addTouchListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return pickUp(table_->convertToNodeSpace(touch->getLocation())); };
    listener->onTouchMoved = [this](Touch* touch) { carry(table_->convertToNodeSpace(touch->getLocation())); };
    listener->onTouchEnded = [this](Touch*) { letGo(true); };
    listener->onTouchCancelled = [this](Touch*) { letGo(false); };
}

void ZoduzoViziScene::prepareStart()
{
    level_ = drawLevel(getLevel());
    setTotalProblems(int(level_.problems.size()));
    if (level_.problems.empty()) return controlGameComplete();
    addSlots();
    runAfter(this, 1.3f, [this] { setProblem(); });
}

void ZoduzoViziScene::addSlots()
{
    if (level_.shape == Shape::single)
        slots_ = {addSprite(table_, "image-slot-bg-small-single.png", kSingleSlot, anchor::middle, kSlotZ)};
    else
        for (int i = 0; i < level_.slots; ++i)
            slots_.push_back(addSprite(table_, "findnmake_target_domino.png",
                                       kSlots + Vec2(spread(i, level_.slots, kSlotStep), 0), anchor::middle, kSlotZ));
    for (Node* slot : slots_) slot->setVisible(false);
}

void ZoduzoViziScene::handleQuit()
{
    card_->stopAllActions();
    card_->setVisible(false);
}

float ZoduzoViziScene::getOutsideX() const
{
    return table_->convertToNodeSpace({}).x - kCard.x;
}

// --- A problem

void ZoduzoViziScene::setProblem()
{
    std::string key = getSetting(level_.isMake ? "key_question_make" : "key_question_find");
    std::string text =
        HalvoGameController::getInstance()->getStringWithFormat(key, {std::to_string(getProblem().question)});
    question_->setString(text);
    if (questionSpeaker_) {
        questionSpeaker_->setTTSInfo(text);
        questionSpeaker_->setTouchEnabled(false);
    }
    layPieces();
    runAfter(this, 0.3f, [this] {
        for (Node* slot : slots_) slot->setVisible(true);
        for (Node* piece : pieces_) piece->setVisible(true);
    });
    moveCard(true, [this] {
        isOpen_ = true;
        controlReady();
        if (questionSpeaker_) questionSpeaker_->setTouchEnabled(true);
    });
}

void ZoduzoViziScene::layPieces()
{
    zones_.clear();
    if (level_.shape == Shape::half)
        zones_ = {{kUpperHalf, kUpperZ}, {kLowerHalf, kLowerZ}};
    else
        for (Node* slot : slots_) zones_.push_back({slot->getPosition(), kPieceZ});

    if (level_.hasGuide && zones_.size() > 1) {
        pieces_.push_back(addPiece(getProblem().guide, getNextZone(), kPieceZ));
        pieces_[0]->isMatched = true;
        pieces_[0]->setVisible(false);
        zones_.erase(zones_.begin());
    }
    const std::vector<Domino>& deck = getProblem().deck;
    for (int i = 0; i < int(deck.size()); ++i) {
        ZoduzoViziObject* piece = addPiece(deck[i], {getOutsideX(), kDeck.y}, kPieceZ);
        piece->home = kDeck + Vec2(spread(i, int(deck.size()), kDeckStep), 0);
        piece->setName("domino" + std::to_string(deck[i].getValue()));
        runSteps(piece, {act::delay(0.05f * float(i)), act::moveTo(0.25f, piece->home)});
        pieces_.push_back(piece);
    }
}

ZoduzoViziObject* ZoduzoViziScene::addPiece(Domino domino, Vec2 position, int z)
{
    return place(table_, make<ZoduzoViziObject>(getProblem().marks, level_.shape, domino), position, anchor::middle, z);
}

void ZoduzoViziScene::moveCard(bool in, std::function<void()> done)
{
    playEffect(in ? "domino_card_in.mp3" : "domino_card_out.mp3");
    runSteps(card_, {act::moveTo(0.3f, {in ? kCard.x : getOutsideX(), kCard.y}), act::delay(0.2f),
                     act::call(std::move(done))});
}

int ZoduzoViziScene::getPlacedSum() const
{
    int sum = 0;
    for (auto* piece : pieces_) sum += piece->isMatched ? piece->getObjectNumber() : 0;
    return sum;
}

// The first of two halves needs a partner in the deck; every other piece must complete the number.
bool ZoduzoViziScene::fits(const ZoduzoViziObject* piece) const
{
    if (piece->isMatched) return false;
    int lacking = getProblem().question - getPlacedSum() - piece->getObjectNumber();
    if (level_.shape != Shape::half || zones_.size() < 2) return lacking == 0;
    return std::ranges::any_of(pieces_,
                               [&](auto* other) { return other != piece && other->getObjectNumber() == lacking; });
}

bool ZoduzoViziScene::showHint()
{
    if (!isOpen_ || zones_.empty()) return false;
    auto right = std::ranges::find_if(pieces_, [this](auto* piece) { return fits(piece); });
    if (right == pieces_.end()) return false;
    hints_.push_back(addPiece((*right)->domino, getNextZone(), kHintZ));
    hints_.back()->setName("hint");
    return true;
}

void ZoduzoViziScene::hideHint()
{
    for (Node* hint : std::exchange(hints_, {})) hint->removeFromParent();
}

// --- An answer

bool ZoduzoViziScene::pickUp(Vec2 point)
{
    if (!isOpen_ || isTouching_) return false;
    auto touched = std::ranges::find_if(pieces_, [&](auto* piece) { return piece->isTouchedIn(point); });
    if (touched == pieces_.end()) return false;
    isTouching_ = true;
    held_ = *touched;
    held_->runAction(act::scaleTo(0.1f, 1.1f));
    table_->reorderChild(held_, kHeldZ);
    playEffect("domino_clickblock.mp3");
    return true;
}

void ZoduzoViziScene::carry(Vec2 point)
{
    if (!held_) return;
    held_->setPosition(point);
    Vec2 reach = held_->getContentSize() / 2;
    auto zone = std::ranges::find_if(
        zones_, [&](const Zone& one) { return Rect(one.middle - reach, Size(reach * 2)).contains(point); });
    if (zone == zones_.end() || !fits(held_)) return;

    isOpen_ = false;
    ZoduzoViziObject* piece = std::exchange(held_, nullptr);
    piece->isMatched = true;
    if (getPlacedSum() == getProblem().question) keepRightAnswer();
    piece->stopAllActions();
    piece->runAction(act::spawn({act::moveTo(0.1f, zone->middle), act::scaleTo(0.1f, 1)}));
    table_->reorderChild(piece, zone->z);
    zones_.erase(zone);
    playEffect("domino_rightanswer.mp3");
    runAfter(this, 0.6f, [this] { settle(); });
}

void ZoduzoViziScene::letGo(bool isMiss)
{
    isTouching_ = false;
    ZoduzoViziObject* piece = std::exchange(held_, nullptr);
    if (!piece) return;
    piece->stopAllActions();
    piece->runAction(act::spawn({act::moveTo(0.1f, piece->home), act::scaleTo(0.1f, 1)}));
    table_->reorderChild(piece, kPieceZ);
    if (!isMiss) return;
    onlooker_->wonder();
    controlMiss();
    playEffect("domino_wrongmove.mp3");
}

void ZoduzoViziScene::settle()
{
    hideHint();
    if (questionSpeaker_) {
        questionSpeaker_->stop();
        questionSpeaker_->setTouchEnabled(false);
    }
    isOpen_ = getPlacedSum() != getProblem().question;
    if (isOpen_) return;
    onlooker_->cheer();
    controlSolve();
    runAfter(this, 1.3f, [this] { clearStage(); });
}

void ZoduzoViziScene::clearStage()
{
    for (Node* slot : slots_) slot->setVisible(false);
    for (Node* piece : std::exchange(pieces_, {})) piece->removeFromParent();
    moveCard(false, [this] {
        if (++problem_ == level_.problems.size()) return controlGameComplete();
        runAfter(this, 0.5f, [this] { setProblem(); });
    });
}

} // namespace HalvoGameCommon::ZoduzoVizi
