/*
 * Plays a level's worksheets one after the other: pieces are dragged from the tray to the board,
 * and a piece that comes near its slot goes in by itself. startWorksheet builds a hidden board and
 * an empty tray, and openWorksheet then reveals them, so the first worksheet can wait for
 * handleStart. piecesLeft_ counts down to the end of a worksheet. Voices and pauses depend on
 * isSecondVersion, on the skin and on whether the motif is a number.
 */
#include "games/patterns/number_puzzle/ordered_puzzle_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/param_manager.h"
#include "gamekit/right_answer.h"
#include "gamekit/simple_util.h"
#include "games/patterns/number_puzzle/deck_base.h"
#include "games/patterns/number_puzzle/game_board.h"
#include "games/patterns/number_puzzle/wooden_puzzle_depot.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::woodenpuzzles
{

using namespace WoodenPuzzleDepot;

static constexpr Size kGameSize{2560, 1800};
static constexpr Vec2 kBoard{1117, 865}, kTray{2246, 900};
static constexpr float kBeforeTheEnd = 1.8f;

// --- What the pieces say

static bool isNumeric(const std::string& motif)
{
    return !motif.empty() && motif.find_first_not_of("0123456789") == std::string::npos;
}

static bool speaksWhenTouched(const std::string& skin, const std::string& motif)
{
    // In the first version every piece speaks when touched; in the second, only numbers of these
    // two skins.
    return !isSecondVersion() || (isNumeric(motif) && SimpleUtil::vectorIn({"number_level3", "number_level6"}, skin));
}

static bool speaksWhenIn(const std::string& skin, const std::string& motif)
{
    return !isNumeric(motif) ||
           SimpleUtil::vectorIn({"number_level2", "number_level5", "number_1_to_10", "number_1_to_20"}, skin);
}

static void speak(const std::string& motif)
{
    auto* sounds = HalvoGameSoundManager::getInstance();
    // Cuts off the voice before, so that quick touches don't talk over each other.
    sounds->stopAllVoice();
    isNumeric(motif) ? sounds->cardinalNumber(SimpleUtil::stoi(motif)) : sounds->soundForLetterName(motif);
}

// --- Set-up

bool OrderedPuzzleScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank(getAssetPath(getSetting("bankFile")));
    addBackdrop();
    Size window = getContentSize();
    gameLayer_ = place(this, Node::create(), {window.width / 2, 0}, anchor::bottom);
    gameLayer_->setContentSize(kGameSize);
    // The smaller ratio makes the whole game fit: a window of 2560 x 1440 gives 0.8, from the
    // height.
    gameLayer_->setScale(std::min(window.width / kGameSize.width, window.height / kGameSize.height));
    place(gameLayer_, Sprite::create(getUIPath("tray.png")), kTray);
    return true;
}

void OrderedPuzzleScene::addBackdrop()
{
    place(this, SimpleUtil::createSpriteFill(getUIPath("background-50.png"), getContentSize()), getMiddle(this));
    addLeaves("leaf-up.png", getContentSize().height, 1);
    addLeaves("leaf-down.png", 0, 0);
}

void OrderedPuzzleScene::addLeaves(const std::string& picture, float y, float anchorY)
{
    constexpr float kOverhang = 51;
    for (bool isRight : {false, true}) {
        auto* leaves = Sprite::createIfExists(getUIPath(picture));
        if (!leaves) return;
        leaves->setFlippedX(isRight);
        place(this, leaves, {isRight ? getContentSize().width + kOverhang : -kOverhang, y}, {float(isRight), anchorY});
    }
}

void OrderedPuzzleScene::prepareStart()
{
    // A level that isn't in the sheet gives an empty list, and the game then ends below.
    worksheets_ = loadPuzzleData(ParamManager::getInstance()->sheetPath)[getLevel()];
    // Such a worksheet could never end, since it has no last piece to put in. This draw is only a
    // test; startWorksheet makes its own.
    std::erase_if(worksheets_, [](const WorksheetData& worksheet) { return worksheet.drawMotifs().empty(); });
    setTotalProblems(int(worksheets_.size()));
    worksheets_.empty() ? controlGameComplete(kBeforeTheEnd) : startWorksheet();
}

void OrderedPuzzleScene::handleStart()
{
    // Without worksheets no board was made.
    if (board_) openWorksheet();
}

// --- A worksheet

void OrderedPuzzleScene::startWorksheet()
{
    if (board_) {
        board_->removeFromParent();
        tray_->removeFromParent();
    }
    controlReady();
    const WorksheetData& worksheet = worksheets_[worksheetIndex_];
    // Drawn once for both: a second draw could choose others, and the tray would hold pieces whose
    // slots are already filled.
    std::vector<std::string> motifs = worksheet.drawMotifs();
    piecesLeft_ = motifs.size();
    board_ = place(gameLayer_, GameBoard::create(worksheet.board, motifs), kBoard);
    board_->hideSlots();
    tray_ = place(gameLayer_, DeckBase::create(worksheet.board, motifs), kTray);
    tray_->onTouched = [this](WoodPiece* piece) { touchPiece(piece); };
    tray_->onMoved = [this](WoodPiece* piece) { movePiece(piece); };
}

void OrderedPuzzleScene::openWorksheet()
{
    board_->fadeSlotsTo(255);
    tray_->fill();
}

void OrderedPuzzleScene::touchPiece(const WoodPiece* piece)
{
    speaksWhenTouched(getSkin(), piece->getMotif()) ? speak(piece->getMotif()) : playSound("card_touch.mp3");
}

void OrderedPuzzleScene::movePiece(WoodPiece* piece)
{
    std::string motif = piece->getMotif();
    // Never null, because drawMotifs keeps only motifs that the board has.
    WoodSlot* slot = board_->getSlot(motif);
    if (!slot->isNear(piece)) return;
    board_->reorderChild(slot, 0);
    // The piece's place is read before the tray lets go of it.
    slot->pullPieceIllusion(piece->convertToWorldSpace(getMiddle(piece)));
    tray_->removeWoodPiece(piece);

    bool isLast = --piecesLeft_ == 0;
    if (isLast) keepRightAnswer();

    if (!isSecondVersion()) {
        refillTray();
        if (isLast) handleCorrectAnswer();
        return;
    }
    bool speaks = speaksWhenIn(getSkin(), motif);
    if (speaks) runAfter(this, 0.6f, [motif] { speak(motif); });
    // With a voice at 0.6, the tray fills at 0.5 + 0.4 = 0.9 and the worksheet ends at 1.0.
    // Without one, these come at 0.4 and 0.5. isLast is copied, so it still speaks of this piece
    // by then.
    runAction(act::sequence(
        {act::delay(speaks ? 0.5f : 0), act::call([this] { refillTray(); }), act::delay(0.5f), act::call([=, this] {
             if (isLast) handleCorrectAnswer();
         })}));
}

void OrderedPuzzleScene::refillTray()
{
    // After the last piece, the next worksheet is more than 2 seconds away, so this still reaches
    // the old tray.
    scheduleOnce([this](float) { tray_->fill(); }, 0.4f, "refill");
}

// --- All pieces are in

void OrderedPuzzleScene::handleCorrectAnswer()
{
    controlSolve();
    if (worksheetIndex_ + 1 == worksheets_.size()) return controlGameComplete(kBeforeTheEnd);
    runAfter(this, 0.5f, [this] { handleNext(); });
}

void OrderedPuzzleScene::handleNext()
{
    constexpr float kPraise = 1, kBetweenBoards = 0.8f;
    // The fade takes 0.2 seconds and is over well before the board is replaced at 1.8.
    runAfter(this, kPraise, [this] { board_->fadeSlotsTo(0); });
    runAfter(this, kPraise + kBetweenBoards, [this] {
        // startWorksheet reads the index, and openWorksheet needs the new board and tray, so the
        // order is fixed.
        ++worksheetIndex_;
        startWorksheet();
        openWorksheet();
    });
}

} // namespace HalvoGameCommon::woodenpuzzles
