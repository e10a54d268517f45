/*
 * Runs a level of counting problems: treats lie on a tray, and the child picks the card with their
 * number. setProblem clears the board, lays out treats and deals cards, then opens it to touches.
 * A right answer closes it, and clearCards moves on to the next count until none is left. isOpen_
 * guards both touches and hints, so neither works while cards are dealt or cleared.
 */
#include "games/counting/basic_counting/basic_counting_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/figures/places.h"
#include "gamekit/kit_game.h"
#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"
#include "games/counting/basic_counting/basic_counting_card.h"
#include "games/counting/basic_counting/basic_counting_object.h"

namespace HalvoGameCommon::BasicCounting
{

using namespace Stagecraft;

static const KitGame<BasicCountingScene> basicCounting("BasicCounting");

constexpr Color kBackdrop{8, 119, 191};
constexpr Vec2 kTray{1024, 970}, kFrames{1024, 1008}, kCardRow{1024, 281};
constexpr float kBesideTheTray = 24; // at least; a narrow window shows the tray and all on it smaller
constexpr float kCardStep = BasicCountingCard::kSize.width * 1.2f, kDealOne = 0.1f;
constexpr float kHops = 1.3f; // in which all treats hop one by one

// --- Set-up

bool BasicCountingScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("basiccounting.bank");
    addChild(ColorLayer::create(kBackdrop));
    board_ = addGameRoot();
    addSprite(board_, "countingmc_bg.png", getMiddle(board_));
    // The tray has a root of its own, so it can shrink with its treats in a narrow window while
    // the cards keep their size.
    tray_ = addGameRoot();
    Node* tray = addSprite(tray_, "countingmc_tray.png", kTray);
    tray_->setScale(std::min(1.f, getContentSize().width / (tray->getContentSize().width + 2 * kBesideTheTray)));
    frames_ = addSprite(tray_, "countingmc_tenframes.png", kFrames);
    frames_->setVisible(false);
    addTouchListener(this)->onTouchBegan = [this](Touch* finger) {
        if (isOpen_) touch(finger->getLocation());
        return false;
    };
    return true;
}

void BasicCountingScene::prepareStart()
{
    level_ = drawLevel(getLevel());
    setTotalProblems(int(level_.counts.size()));
    kinds_ = {"chocobar",     "cookiechoco", "cookiechocoround", "cookieheart", "cookieoreo", "cookieround",
              "cookiesquare", "cookiestar",  "cupcake1",         "cupcake2",    "cupcake3",   "cupcake4",
              "cupcake5",     "greenbar",    "orangebar",        "pretzel1",    "pretzel2",   "purplebar",
              "redbar",       "candy1",      "candy2",           "candy3"};
    // Shuffled once a level, so the pictures repeat only after all 22 have been used.
    shuffle(kinds_);
    runAfter(this, 1.3f, [this] { setProblem(); });
}

// --- A problem

void BasicCountingScene::setProblem()
{
    if (problem_ == level_.counts.size()) return controlGameComplete();
    // The lists are emptied as the nodes go, so the new treats are numbered from 1 and the new
    // cards dealt from index 0.
    for (Node* treat : std::exchange(treats_, {})) treat->removeFromParent();
    for (Node* card : std::exchange(cards_, {})) card->removeFromParent();

    frames_->setVisible(hasFrames(level_.counts[problem_], level_.layout));
    std::string picture = "countingmc_" + kinds_[problem_ % kinds_.size()] + ".png";
    for (Vec2 point : layOutTreats(level_.counts[problem_], level_.layout))
        treats_.push_back(place(tray_, make<BasicCountingObject>(int(treats_.size()) + 1, picture), point));
    dealCards();
    // Card i sets off after 0.1 times i seconds and takes 0.1, so the last lands at 0.1 times
    // their number. Two cards open the board after 0.2 seconds.
    runAfter(this, kDealOne * float(cards_.size()), [this] {
        isOpen_ = true;
        controlReady();
    });
}

void BasicCountingScene::dealCards()
{
    // The window's left edge in board coordinates, less a whole card, so that cards start out of
    // sight however wide the window is.
    Vec2 outside{board_->convertToNodeSpace({}).x - BasicCountingCard::kSize.width, kCardRow.y};
    for (int number : drawCards(level_.counts[problem_], level_.cardCount)) {
        int i = int(cards_.size());
        cards_.push_back(place(board_, make<BasicCountingCard>(number, level_.showsDots), outside));
        runSteps(cards_[i], {act::delay(kDealOne * float(i)),
                             act::moveTo(kDealOne, kCardRow + Vec2(spread(i, level_.cardCount, kCardStep), 0))});
    }
}

bool BasicCountingScene::showHint()
{
    // While the board is closed this hides the numbers, and the result says that no hint was
    // given.
    for (auto* treat : treats_) treat->showNumber(isOpen_);
    return isOpen_;
}

void BasicCountingScene::hideHint()
{
    for (auto* treat : treats_) treat->showNumber(false);
}

// --- An answer

void BasicCountingScene::touch(Vec2 point)
{
    // Treats come before cards, and a touched one ends the search. Touching them helps the child
    // count and is not an answer.
    for (auto* treat : treats_) {
        if (!treat->isTouchedIn(point)) continue;
        treat->showSelectAction();
        return playEffect("basiccounting_tokenappear.mp3");
    }
    for (auto* card : cards_)
        if (card->isTouchedIn(point)) return checkAnswer(card);
}

void BasicCountingScene::checkAnswer(BasicCountingCard* chosen)
{
    // A miss leaves the board open, so the child can try another card at once.
    if (chosen->getNum() != level_.counts[problem_]) {
        chosen->showFailedAnimation();
        playEffect("basiccounting_incorrect.mp3");
        return controlMiss();
    }
    // Closed before the animations begin, or a second touch could solve the same problem twice.
    isOpen_ = false;
    keepRightAnswer();
    chosen->setCorrectSelect();
    for (auto* card : cards_)
        if (card != chosen) card->turnOver(0.3f);
    // Five treats set off at 0, 0.26, 0.52, 0.78 and 1.04 seconds. Even the last of many lands
    // within 1.6 seconds, before setProblem removes them at 2.
    for (size_t i = 0; i < treats_.size(); ++i) treats_[i]->hop(kHops * float(i) / float(treats_.size()));
    playEffect("basiccounting_rightanswer.mp3");
    playEffect("basiccounting_correct.mp3");
    HalvoGameSoundManager::getInstance()->cardinalNumber(chosen->getNum());
    runAfter(this, 0.7f, [this] { clearCards(); });
}

void BasicCountingScene::clearCards()
{
    for (auto* card : cards_) card->runAction(act::moveBy(0.3f, {getContentSize().width, 0}));
    controlSolve();
    // Must come before setProblem runs, which reads the next count by this index and ends the game
    // once it equals their number.
    ++problem_;
    runAfter(this, 1.3f, [this] { setProblem(); });
}

} // namespace HalvoGameCommon::BasicCounting
