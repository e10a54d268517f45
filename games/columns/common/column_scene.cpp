/*
 * Takes a column game from set-up through its problems, leaving the layout and the order of the
 * boxes to the subclass. Control turns on asked_: askFor() sets it, a tap on that box opens the
 * pad, and submit() clears it before judging the entry. A blank or wrong entry leads back to the
 * same box, a right one to correctAnswerAnimation(). finish() plays the ending and goes on to
 * nextProblem(), which changes the problem or ends the game.
 */
#include "games/columns/common/column_scene.h"

#include "app/halvo_game_controller.h"
#include "gamekit/figures/onlooker.h"
#include "gamekit/right_answer.h"
#include "gamekit/simple_jot_plane.h"
#include "gamekit/simple_util.h"
#include "games/columns/common/column_effects.h"
#include "ui/place.h"

namespace HalvoGameCommon::StackedOperation
{

static constexpr float kPadMargin = 68, kAroundTheSheet = 24;
static constexpr Vec2 kOnlooker{220, 50}; // in the page's corner

namespace
{
// A tap beside a box leaves no dot, which would read as a decimal point.
class ColumnScribbles : public SimpleJotPlane
{
    void tapAt(Vec2) override {}
};
} // namespace

// The setting "signRight" may name a table of a country's ways.
static bool readSignRight()
{
    // The sign stays on the left if the setting, its file or the row is absent. Of several such
    // rows the last one counts.
    std::string table = getSetting("signRight");
    if (table.empty() || !Files::getInstance()->exists(table)) return false;
    bool isRight = false;
    for (const auto& row : SimpleUtil::readTSV(Files::getInstance()->getString(table)))
        if (row.size() > 1 && row[0] == "signrightfunction") isRight = SimpleUtil::iCompare(row[1], "ON");
    return isRight;
}

// --- Set-up

bool ColumnScene::initWithBackground(const std::string& picture)
{
    constexpr Color kPencil{218, 96, 96}; // stands out from the page and the blackboard alike
    if (!HalvoGameScene::init()) return false;
    loadBank("stackedoperation.bank");
    isSignRight_ = readSignRight();
    Size window = getContentSize();
    auto* background = SimpleUtil::createSpriteFill(getImagePath(picture), window);
    background->setAnchorPoint({0.5f, 0.5f});
    background->setPosition(window / 2);
    addChild(background);

    scratch_ = make<ColumnScribbles>();
    scratch_->setup(window, kPencil);
    addChild(scratch_);

    holder_ = addGameRoot();
    onlooker_ = place(holder_, Onlooker::create(int(getLevel())), kOnlooker);
    auto* listener = TouchListener::create();
    // A touch taken by onTouchBegan() goes no further; a refused one is left to the listeners
    // behind, which leaves room for scribbling.
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* finger) { return onTouchBegan(finger->getLocation()); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, holder_);

    pad_ = HalvoNumberPadMini::create(window);
    pad_->_onTextChanged = [this](const std::string& typed) { return asked_ ? asked_->showTyped(typed) : ""; };
    // Closing the pad submits too, so whatever has been typed by then is judged as an answer.
    pad_->_onConfirm = pad_->_onDismiss = [this](const std::string& typed) { submit(typed); };
    addChild(pad_);
    return true;
}

void ColumnScene::prepareStart()
{
    problems_ = loadProblems();
    setTotalProblems(int(problems_.size()));
    // With an empty list getProblem() has nothing to refer to, and handleStart() ends the game
    // instead.
    if (!problems_.empty()) setProblem();
}

void ColumnScene::handleStart()
{
    if (problems_.empty()) return controlGameComplete();
    startProblem();
}

// --- A problem

ColumnSheet::Look ColumnScene::getLook(const std::string& sign) const
{
    return {.sign = sign, .isSignRight = isSignRight_};
}

void ColumnScene::setSheet(ColumnSheet* sheet)
{
    if (sheet_) sheet_->removeFromParent();
    sheet_ = sheet;
    column_ = 0;
    Size room = holder_->getContentSize();
    room.height -= float(HalvoGameController::getInstance()->getTitleBarHeight());
    // With the sign on the left the sheet has one cell more than its numbers need, so half a cell
    // to the left brings the digits themselves to the middle.
    sheet_->setPosition((room.width + (sheet_->isSignRight() ? kCell : -kCell)) / 2, room.height / 2);
    // Shrinks a tall sheet but doesn't enlarge a low one: 700 of room for a height of 1000 gives
    // (700 - 48) / 1000 = 0.652.
    sheet_->setScale(std::min(1.f, (room.height - 2 * kAroundTheSheet) / sheet_->getContentSize().height));
    holder_->addChild(sheet_);
}

void ColumnScene::startProblem()
{
    runAfter(this, 0.5f, [this] {
        controlReady(int(problem_) + 1);
        showProblemAnimation();
    });
}

// --- Typing

void ColumnScene::askFor(StackedAnswerObject* box)
{
    box->setVisible(true);
    box->setState(AnswerState::focused);
    playEffect("se_crash.mp3");
    waitForTap(box);
}

void ColumnScene::waitForTap(StackedAnswerObject* box)
{
    // Also the way back after a blank or wrong entry, without the sound and the focus that
    // askFor() gives.
    asked_ = box;
    box->getBox()->setPulsing(true);
}

bool ColumnScene::onTouchBegan(Vec2 point)
{
    // The order matters: an open pad bars touches here, and asked_ may be null until the next
    // check has handed such touches to the subclass.
    if (isTyping()) return false;
    if (!asked_) return touch(point);
    if (!asked_->getBoundingBox().contains(sheet_->convertToNodeSpace(point))) return false;
    asked_->getBox()->setPulsing(false);
    showNumberPad();
    playEffect("se_block_touch.mp3");
    return true;
}

void ColumnScene::showNumberPad()
{
    openPad(asked_->getBoundingBox(), false);
}

// Beside the ones, whatever the column; with the sign there, to the left of the target.
void ColumnScene::openPad(Rect targetInSheet, bool topsInLine)
{
    using enum HalvoNumberPadMini::Direction;
    // Goes from the sheet through world space to the pad, as the two have different parents and
    // the sheet may be scaled.
    Affine toPad = pad_->getNodeToWorldTransform().inverse() * sheet_->getNodeToWorldTransform();
    Rect target = toPad.bounds(targetInSheet), window({}, getContentSize());
    pad_->_text = "";
    if (sheet_->isSignRight()) {
        pad_->setMargin(kPadMargin);
        return pad_->show(target, window, topsInLine ? LEFT_TOP : LEFT_BOTTOM);
    }
    // Measuring from the edge of the ones keeps the pad in one place. If the target ends at 300
    // and the ones at 700, the margin is 700 - 300 + 68 = 468.
    pad_->setMargin((toPad * Vec2(sheet_->getRightEdge(0), 0)).x - target.maxX() + kPadMargin);
    pad_->show(target, window, topsInLine ? RIGHT_TOP : RIGHT_BOTTOM);
}

void ColumnScene::submit(const std::string& typed)
{
    // Cleared at once, so a second call for the same entry finds null and returns.
    StackedAnswerObject* box = std::exchange(asked_, nullptr);
    if (!box) return;
    if (typed.empty())
        runAfter(this, 0, [this, box] { waitForTap(box); }); // or the touch that closed the pad might open it
    else if (SimpleUtil::stoi(typed) != box->getNumber()) {
        onlooker_->wonder();
        box->wrongAnswerAnimation([this, box] { waitForTap(box); });
    } else {
        // back() needs at least one result box by now, even when the box just answered is a
        // different one.
        if (box == sheet_->result.back()) keepRightAnswer();
        correctAnswerAnimation();
    }
}

// --- The end

void ColumnScene::finish()
{
    constexpr float kBefore = 0.5f, kPerRow = 1, kAfter = 0.5f;
    // The rows pop at 0.5, 1.5 and 2.5 seconds, the problem is reported solved at 3.5, and the
    // next one follows at 4.
    float time = kBefore;
    onlooker_->cheer();
    for (auto row : {ColumnSheet::kFirst, ColumnSheet::kSecond, ColumnSheet::kResult}) {
        runAfter(this, time, [this, row] {
            sheet_->popRow(row);
            playEffect("se_dot_line2.mp3");
        });
        time += kPerRow;
    }
    runAfter(this, time, [this] { controlSolve(int(problem_) + 1); });
    runAfter(this, time + kAfter, [this] { nextProblem(); });
}

void ColumnScene::nextProblem()
{
    scratch_->clear();
    // Compared before counting up, so problem_ stays a valid index after the last problem.
    if (problem_ + 1 == problems_.size()) return controlGameComplete();
    fadeOutProblem();
    // Slightly longer than the fade of 0.2 seconds, so the old sheet is gone from sight before
    // setProblem() replaces it.
    runAfter(this, 0.22f, [this] {
        ++problem_;
        setProblem();
        startProblem();
    });
}

void ColumnScene::fadeOutProblem()
{
    sheet_->runAction(ease::sineOut(act::fadeOut(0.2f)));
}

} // namespace HalvoGameCommon::StackedOperation
