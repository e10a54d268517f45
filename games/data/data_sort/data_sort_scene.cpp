#include "games/data/data_sort/data_sort_scene.h"

#include <algorithm>

#include "engine/widgets/button.h"
#include "gamekit/figures/places.h"
#include "gamekit/guides/click_hand.h"
#include "gamekit/kit_game.h"
#include "gamekit/param_manager.h"
#include "games/data/data_sort/data_sort_problems.h"
#include "games/data/data_sort/fruit_object.h"
#include "games/data/data_sort/heap.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::DataSort
{

static const KitGame<DataSortScene> dataSort("DataSort");

static Rect inset(Rect rect, float by)
{
    return {rect.minX() + by, rect.minY() + by, rect.size.width - 2 * by, rect.size.height - 2 * by};
}

// --- Set-up

bool DataSortScene::init()
{
    constexpr Color kDeepBlue{11, 110, 140};
    if (!ChartScene::init({.background = {48, 179, 219},
                           .title = kDeepBlue,
                           .solved = {16, 148, 189},
                           .ruledOut = kDeepBlue,
                           .sideImage = "data_a_image_bg.png",
                           .buttonImage = "data_a_button_general",
                           .panelTop = 267,
                           .questionGap = 130,
                           .choiceGap = 30}))
        return false;
    loadBank("datasort.bank");
    return true;
}

size_t DataSortScene::loadProblems()
{
    problems_ = drawProblems(getLevel());
    return problems_.size();
}

void DataSortScene::handleStart()
{
    awaitFirstDrag();
}

// --- A problem

void DataSortScene::setProblem()
{
    constexpr int kOverAll = 100;
    fields_.clear();
    fruits_.clear();
    addHalves();
    addTable();
    heap_ = place(root_, Node::create(), {});
    for (size_t kind = 0; kind < fields_.size(); ++kind)
        for (int i = 0; i < getProblem().graphItems[kind].count; ++i) addFruit(kind);
    tutorial_ =
        getLevel() == 1 && getIndex() == 0 ? place(root_, Node::create(), {}, anchor::bottomLeft, kOverAll) : nullptr;
    if (ParamManager::getInstance()->debugEnabled) addDeveloperViews();
}

void DataSortScene::addTable()
{
    constexpr float kMostAbove = 328, kBelowTitle = 16, kFirstColumn = 203, kGuideLift = 17, kGuideRim = 30;
    const size_t columns = getProblem().graphItems.size();
    const int rows = getProblem().rowCount;
    const std::string shape = columns == 2 ? "2x5" : rows <= 5 ? "3x5" : rows <= 7 ? "3x7" : "3x10";
    const float below = rows > 5 ? 138 : 318, titleShift = rows > 7 ? 46.5f : 35;

    auto* picture = Sprite::create(getImagePath("data_a_image_table_" + shape + ".png"));
    float top = std::max(below + picture->getContentSize().height, getContentSize().height - kMostAbove);
    Rect table = place(tableHalf_, picture, {getMiddle(tableHalf_).x, top}, anchor::top)->getBoundingBox();
    addTitle({table.midX() + titleShift, top + kBelowTitle});

    for (size_t i = 0; i < columns; ++i) {
        float x = table.minX() + kFirstColumn + getCellSize().width * float(i);
        Rect icon = addIcon(i, {x, table.minY()}, anchor::top)->getBoundingBox();
        auto* guide = Sprite::create(
            getImagePath(rows == 5 ? "data_a_image_smart_guide_5.png" : "data_a_image_smart_guide_7.png"));
        guide->setName("guide");
        guide->setVisible(false);
        Rect box = place(tableHalf_, guide, {x, table.midY() + kGuideLift})->getBoundingBox();
        Rect column{x - getCellSize().width / 2, icon.minY(), getCellSize().width, table.maxY() - icon.minY()};
        for (Rect* area : {&box, &column}) area->origin += tableHalf_->getPosition();
        fields_.push_back({0, guide, column, {box.midX(), box.minY() + kGuideRim}});
    }
}

void DataSortScene::addFruit(size_t kind)
{
    constexpr float kTitleBar = 96;
    auto* fruit = FruitObject::create(getImagePath(getProblem().graphItems[kind].objectImage), kind);
    const Size own = fruit->getContentSize(), half = sideHalf_->getContentSize();
    Rect heap{sideHalf_->getPosition() + own, {half.width - 2 * own.width, half.height - kTitleBar - 2 * own.height}};
    fruit->setHome(drawFreePlace(heap, getLoosePlaces(fruit), own.width));
    fruit->onPicking = [this, fruit] { return pickUp(fruit); };
    fruit->onMoved = [this, fruit] { checkBucket(fruit); };
    fruit->onDropped = [this, fruit] { dropFruit(fruit); };
    fruit->onCancelled = [this, fruit] {
        checkBucket(nullptr);
        fruit->lower();
        awaitFirstDrag();
    };
    heap_->addChild(fruit);
    fruits_.push_back(fruit);
}

Rect DataSortScene::getFruitArea() const
{
    return inset(sideHalf_->getBoundingBox(), 117);
}

std::vector<Vec2> DataSortScene::getLoosePlaces(const FruitObject* except) const
{
    std::vector<Vec2> places;
    for (const FruitObject* fruit : fruits_)
        if (fruit != except && !fruit->isPlaced()) places.push_back(fruit->getPosition());
    return places;
}

Size DataSortScene::getCellSize() const
{
    return {254, getProblem().rowCount > 7 ? 112.f : 160.f};
}

Vec2 DataSortScene::getNextSlot(size_t column) const
{
    return fields_[column].foot + Vec2(0, (float(fields_[column].count) + 0.5f) * getCellSize().height);
}

// --- Sorting

bool DataSortScene::pickUp(FruitObject* fruit)
{
    if (fruit->isPlaced()) return false;
    if (tutorial_) {
        tutorial_->stopAllActions();
        tutorial_->removeAllChildren();
    }
    fruit->setLocalZOrder(++front_);
    playEffect("sfx_crayonpickup.mp3");
    fruit->lift();
    return true;
}

void DataSortScene::checkBucket(const FruitObject* fruit)
{
    for (const TableField& field : fields_) {
        field.guide->stopAllActions(); // it may still blink for the last one
        field.guide->setVisible(fruit && field.dropArea.contains(fruit->getPosition()));
    }
}

void DataSortScene::dropFruit(FruitObject* fruit)
{
    constexpr float kBlink = 0.2f;
    checkBucket(nullptr);
    const TableField& field = fields_[fruit->getKind()];
    if (field.dropArea.contains(fruit->getPosition())) {
        placeFruit(fruit);
        playEffect("sfx_crayondrop.mp3");
        Action* blink = act::sequence({act::hide(), act::delay(kBlink), act::show(), act::delay(kBlink)});
        field.guide->runAction(act::sequence({act::repeat(blink, 2), act::hide()}));
        if (isTableFull() && isOpen()) runAfter(root_, 5 * kBlink, [this] { showNextProblems(); });
    } else if (getFruitArea().contains(fruit->getPosition())) {
        fruit->settle(getDropPos(fruit->getPosition(), getLoosePlaces(fruit), getFruitArea()));
    } else {
        playEffect("sfx_crayonwrong.mp3");
        fruit->goHome();
    }
    awaitFirstDrag();
}

void DataSortScene::placeFruit(FruitObject* fruit)
{
    fruit->placeIn(getNextSlot(fruit->getKind()), getCellSize());
    ++fields_[fruit->getKind()].count;
    if (tutorial_) std::exchange(tutorial_, nullptr)->removeFromParent();
}

bool DataSortScene::isTableFull() const
{
    return std::ranges::all_of(fruits_, &FruitObject::isPlaced);
}

// --- The first drag is shown

void DataSortScene::awaitFirstDrag()
{
    if (!tutorial_) return;
    tutorial_->stopAllActions();
    runAfter(tutorial_, 3, [this] { stageGuideForNewbie(); });
}

void DataSortScene::stageGuideForNewbie()
{
    // Who follows the hand must take what it means, so that is laid on top.
    FruitObject* fruit = fruits_.front();
    fruit->setLocalZOrder(++front_);
    auto* hand = ClickHand::create();
    hand->setName("tutorialHand");
    tutorial_->addChild(hand);
    hand->showDrag(fruit->getPosition(), getNextSlot(fruit->getKind()));
}

// --- For developers

void DataSortScene::addDeveloperViews()
{
    const float right = getContentSize().width - 50;
    auto* button = Button::create();
    button->setTitleText("Move All Objects");
    button->setTitleFontSize(50);
    button->setClickListener([this, button](Widget*) { skipStage(button); });
    place(root_, button, {right, 100}, anchor::bottomRight, 1);
    std::string progress = std::to_string(getIndex() + 1) + "/" + std::to_string(getTotal());
    place(root_, write(progress, 60, Color::white), {right, 200}, anchor::bottomRight);
}

void DataSortScene::skipStage(Button* button)
{
    if (!isTableFull()) {
        for (FruitObject* fruit : fruits_)
            if (!fruit->isPlaced()) placeFruit(fruit);
        button->setTitleText("Next Question");
        return showNextProblems();
    }
    if (std::ranges::all_of(questions_, &ProblemSubNode::isSolved)) return;
    for (ProblemSubNode* question : questions_) question->forceCorrect();
    runAfter(root_, 2, [this] { showNextProblems(); });
}

} // namespace HalvoGameCommon::DataSort
