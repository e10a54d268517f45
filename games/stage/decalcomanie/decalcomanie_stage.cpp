#include "games/stage/decalcomanie/decalcomanie_stage.h"

#include <algorithm>

#include "engine/scene/one_finger_listener.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Decalcomanie
{

// From the middle of the stage's lower edge
static constexpr Vec2 kAxisFoot{-150, 273}, kFrameFoot{-150, 100}, kRefreshButton{896, 850}, kConfirmButton{896, 445};
static constexpr float kAxisWidth = 10;
enum { kGridZ = 1, kHalfZ, kEffectZ, kAxisZ, kFrameZ, kMarkerZ, kButtonZ };
enum { kMarkerTag = 184931, kHintTag = 4828474, kReminderTag = 1 };

// --- Building

bool Decalcomanie_stage::init(const Problem& problem, Size size)
{
    problem_ = problem;
    setContentSize(size);
    Vec2 foot = Vec2(size.width / 2, 0) + kAxisFoot;
    createBoard(foot);
    Node* markerLayer =
        addGroup(this, {2 * kHalfSize.width + kAxisWidth, kHalfSize.height}, foot, anchor::bottom, kMarkerZ);
    createHalf(ePlace::left, foot, markerLayer);
    createHalf(ePlace::right, foot, markerLayer);

    auto addEffect = [&](const std::string& file, bool mirrored) {
        auto* effect = place(this, StageSpine::create(file, kAtlas), foot, anchor::bottom, kEffectZ);
        effect->setScaleX(mirrored ? -1 : 1);
        effect->skeletonNode->setVisible(false);
        return effect;
    };
    starts_ = {addEffect("decal_start.json", false), addEffect("decal_start.json", true)};
    playHere_ = addEffect("decal_playhere.json", problem.place == ePlace::left);
    playHere_->skeletonNode->setName("playHere");
    createButtons();
    return true;
}

void Decalcomanie_stage::createBoard(Vec2 foot)
{
    const Grid& grid = *problem_.pattern.grid;
    bool isRound = grid.shape == Grid::Shape::circle;
    addPicture(this, isRound ? std::string("board_line_") + grid.keyword + ".png" : "board_gray.png", foot,
               anchor::bottom, kGridZ);
    axisLine_ = addPicture(this, "center_white.png", foot, anchor::bottom, kAxisZ);
    axisLine_->setVisible(!isRound);
    dashedAxis_ = addPicture(this, "center_dashed_line.png", foot + Vec2(0, 5), anchor::bottom, kAxisZ);
    dashedAxis_->setOpacity(0);
    addPicture(this, "board.png", Vec2(getMiddle(this).x, 0) + kFrameFoot, anchor::bottom, kFrameZ);
}

void Decalcomanie_stage::createHalf(ePlace half, Vec2 foot, Node* markerLayer)
{
    Vec2 corner = foot + Vec2(half == ePlace::left ? -kHalfSize.width - kAxisWidth / 2 : kAxisWidth / 2, 0);
    Node* window = place(this, ClippingRectangleNode::create({{}, kHalfSize}), corner, anchor::bottomLeft, kHalfZ);
    const Grid& grid = *problem_.pattern.grid;
    bool isAnswer = half == problem_.place;
    for (int y = 1; y <= grid.rows; ++y)
        for (int x = 1; x <= grid.columns; ++x) {
            auto* block =
                place(window, make<Decalcomanie_block>(grid, Cell{x, y}, half), grid.getPosition({x, y}, half));
            if (isAnswer) block->makeAnswer(markerLayer);
            (isAnswer ? answerBlocks_ : patternBlocks_).push_back(block);
        }
}

void Decalcomanie_stage::createButtons()
{
    auto add = [this](const std::string& name, Vec2 corner) {
        std::string stem = "btn_" + name;
        auto* button = StageButton::create({stem + "_normal.png", stem + "_tap.png", stem + "_disabled.png"});
        button->setName(name + "Button");
        return place(this, button, Vec2(getMiddle(this).x, 0) + corner, anchor::bottomLeft, kButtonZ);
    };
    refreshButton_ = add("refresh", kRefreshButton);
    refreshButton_->onClick = [this] { refresh(); };
    confirmButton_ = add("confirm", kConfirmButton);
    confirmButton_->onClick = [this] { checkCompleted(); };
    enableButtons(false);
}

// --- The start

void Decalcomanie_stage::start_game()
{
    const char* animation = problem_.pattern.grid->animation;
    starts_[0]->showOnce(animation);
    starts_[1]->showOnce(animation, [this] { startTouch(); });
    playEffect("sfx_decal_start.mp3");
    runAfter(this, 0.5f, [this] { showProblemBlocks(); });
}

void Decalcomanie_stage::showProblemBlocks()
{
    for (Decalcomanie_block* block : patternBlocks_) {
        int number = problem_.pattern.getColorNumber(block->cell);
        block->changeBlockColor(number, problem_.pattern.getColor(number));
    }
    runAfter(this, 0.2f, [] { playEffect("sfx_decal_problem.mp3"); });
}

void Decalcomanie_stage::startTouch()
{
    isOpen_ = true;
    axisLine_->setVisible(true);
    dashedAxis_->runAction(act::fadeIn(0.5f));
    playHere([this] { remindLater(); });

    // A cell has one finger at a time, or a second one beside it would paint it on.
    for (Decalcomanie_block* block : answerBlocks_) {
        auto* listener = Stagecraft::addOneFingerListener(block);
        listener->setSwallowTouches(true);
        listener->onTouchBegan = [this, block](Touch* touch) {
            if (!isOpen_ || !block->isTouched(touch->getLocation())) return false;
            tap(block);
            return true;
        };
    }
}

void Decalcomanie_stage::playHere(std::function<void()> then)
{
    playHere_->showOnce(problem_.pattern.grid->animation, std::move(then));
    playEffect("sfx_decal_playhere.mp3");
}

void Decalcomanie_stage::endPlayHere()
{
    stopActionByTag(kReminderTag);
    playHere_->skeletonNode->clearTracks();
    playHere_->skeletonNode->setVisible(false);
}

void Decalcomanie_stage::remindLater()
{
    restartTimer(this, kReminderTag, 3, [this] { playHere(); });
}

// --- Painting

bool Decalcomanie_stage::isRight(const Decalcomanie_block* block) const
{
    return block->getColorNumber() == problem_.pattern.getColorNumber(block->cell);
}

void Decalcomanie_stage::tap(Decalcomanie_block* block)
{
    playEffect("sfx_decal_tap.mp3");
    endPlayHere();
    std::optional<int> brush;
    if (lastTouchedBlock_ && lastTouchedBlock_ != block) brush = lastTouchedBlock_->getColorNumber();
    int number = paint(block->getColorNumber(), brush, int(problem_.pattern.groups.size()));
    block->changeBlockColor(number, problem_.pattern.getColor(number));
    block->showTouchedAnimation();
    lastTouchedBlock_ = block;
    if (isRight(block)) block->setIncorrect(false);

    stopHints();
    enableButtons(true);
}

void Decalcomanie_stage::enableButtons(bool enabled)
{
    refreshButton_->setButtonEnabled(enabled);
    confirmButton_->setButtonEnabled(enabled);
}

void Decalcomanie_stage::endTry()
{
    enableButtons(false);
    stopActionByTag(kMarkerTag);
    lastTouchedBlock_ = nullptr;
}

void Decalcomanie_stage::refresh()
{
    endTry();
    for (Decalcomanie_block* block : answerBlocks_) {
        block->changeBlockColor(0, Color::white);
        block->setIncorrect(false);
    }
    remindLater();
    playEffect("sfx_decal_reset.mp3");
}

// --- Judging

void Decalcomanie_stage::checkCompleted()
{
    endTry();
    playEffect("sfx_decal_submit.mp3");
    for (Decalcomanie_block* block : answerBlocks_) block->setIncorrect(!isRight(block));
    if (std::ranges::all_of(answerBlocks_, [this](auto* block) { return isRight(block); })) {
        isOpen_ = false;
        onSolve();
        return runAfter(this, 1, onNext);
    }
    restartTimer(this, kMarkerTag, 3, [this] {
        for (Decalcomanie_block* block : answerBlocks_) block->showMarkers(false);
    });
    repeatEvery(this, kHintTag, 5, [this] { showHint(); });
    onMiss();
}

void Decalcomanie_stage::showHint()
{
    for (Decalcomanie_block* block : answerBlocks_) block->showHint(true);
    hintSoundId_ = startEffect("sfx_decal_hint.mp3");
}

void Decalcomanie_stage::stopHints()
{
    stopActionByTag(kHintTag);
    for (Decalcomanie_block* block : answerBlocks_) block->showHint(false);
    stopEffect(hintSoundId_);
}

} // namespace HalvoGameCommon::Decalcomanie
