#pragma once

#include "games/data/common/chart_scene.h"

namespace HalvoGameCommon::DataMark
{

// Picture Chart: a few lines tell how many there are of each kind. The child marks that in a chart, dot by dot, and
// answers questions about it.
class DataMarkScene : public ChartScene
{
public:
    bool init() override;

    int getMarks(size_t column) const { return fields_[column].count; }
    bool isTableLocked() const;

private:
    struct TableField {
        int count = 0;
        std::vector<Sprite*> dots; // from the bottom
        std::vector<Label*> lines; // that tell of it
    };

    size_t loadProblems() override;
    void setProblem() override;
    void addTable();
    void addColumn(Vec2 firstDot, bool narrow);
    void addLines();
    Button* addButton(Node* half, const std::string& picture, const std::string& name, Vec2 position,
                      std::function<void()> press);

    void mark(size_t column, int change);
    void confirm();
    void wrongShakeEffect();

    std::vector<TableField> fields_;
    std::vector<Button*> stepButtons_;
    Button* confirm_ = nullptr;
};

} // namespace HalvoGameCommon::DataMark
