#pragma once

#include "games/data/common/chart_scene.h"

namespace HalvoGameCommon::DataSort
{

class FruitObject;

// Sort and Count: the child drags things from a heap into the columns of a chart, each kind into its own, and answers
// questions about it.
class DataSortScene : public ChartScene
{
public:
    bool init() override;
    void handleStart() override;

    Rect getDropArea(size_t column) const { return fields_[column].dropArea; }

private:
    struct TableField {
        int count = 0;
        Sprite* guide = nullptr; // shows while something is held over the column
        Rect dropArea;           // with the icon below
        Vec2 foot;
    };

    size_t loadProblems() override;
    void setProblem() override;
    void addTable();
    void addFruit(size_t kind);
    Rect getFruitArea() const;
    std::vector<Vec2> getLoosePlaces(const FruitObject* except) const;
    Size getCellSize() const;
    Vec2 getNextSlot(size_t column) const;

    bool pickUp(FruitObject* fruit);
    void checkBucket(const FruitObject* fruit); // null: nothing is held
    void dropFruit(FruitObject* fruit);
    void placeFruit(FruitObject* fruit);
    bool isTableFull() const;

    void awaitFirstDrag();
    void stageGuideForNewbie();

    void addDeveloperViews();
    void skipStage(Button* button);

    std::vector<TableField> fields_;
    std::vector<FruitObject*> fruits_;
    Node* heap_ = nullptr;
    Node* tutorial_ = nullptr; // until the first thing of level 1 is in its column
    int front_ = 0;
};

} // namespace HalvoGameCommon::DataSort
