/*
 * Lays out a row for each picture of the problem, with all its cells made at once but hidden, and
 * two buttons that show one more or one fewer. Both the buttons and showAnswer go through fill,
 * which keeps the count and the visible cells in step. checkAllcorrect compares the counts with
 * those asked for.
 */
#include "practice/subviews/practice_subview_click_grid.h"

#include "audio/game_sound_manager.h"
#include "engine/widgets/button.h"
#include "gamekit/figures/grid_figure.h"
#include "practice/subviews/practice_subview_table.h"
#include "ui/place.h"

void PracticeSubviewClickGrid::displayTableWithClickButton(const PracticeProblemUnit& problem, float roomWidth)
{
    using Table = PracticeSubviewTable;
    constexpr float kPictureHeight = 120;
    // One row that asks for more than 10 gives every row 20 cells.
    bool isLong = std::ranges::any_of(problem.images, [](const auto& image) { return image.repeat > 10; });
    int columns = isLong ? 20 : 10, rows = int(problem.images.size());
    // In a room 1000 wide the grid runs from 250 to 950 and a step is 70, so the add button,
    // picture and remove button stand at 54, 124 and 194.
    float left = 0.25f * roomWidth, width = 0.7f * roomWidth, buttonStep = width / 10;
    auto* grid = HalvoGameCommon::GridFigure::create({width, Table::kRowHeight * float(rows)}, columns, rows,
                                                     Table::kLineWidth, Table::kLineColor);
    place(this, grid, {left, 0}, anchor::topLeft);

    for (const PracticeImageUnitInfo& image : problem.images) {
        size_t index = rows_.size();
        // Rows hang down from the origin: the first has its middle half a row below it, the next
        // one and a half.
        float y = -Table::kRowHeight * (float(index) + 0.5f);
        addButton("add", index, 1, {left - 2.8f * buttonStep, y});
        place(this, getImage(image, {buttonStep, kPictureHeight}), {left - 1.8f * buttonStep, y});
        addButton("remove", index, -1, {left - 0.8f * buttonStep, y});

        // What is asked is held to the cells there are, or the row could never be right. The
        // reference lasts for this turn only, since the next emplace_back may move the rows.
        Row& row = rows_.emplace_back(Row{{}, 0, std::clamp(image.repeat, 0, columns)});
        for (int column = 0; column < columns; ++column) {
            Sprite* cell = getImage(image, {width / float(columns) - Table::kLineWidth, kPictureHeight});
            place(grid, cell, grid->getCellPos(column, int(index)))->setVisible(false);
            row.cells.push_back(cell);
        }
    }
}

void PracticeSubviewClickGrid::addButton(const std::string& name, size_t index, int change, Vec2 position)
{
    auto* button =
        Button::create(getArt("practice_" + name + "_btn.png"), getArt("practice_" + name + "_btn_touch.png"));
    button->setName(name + std::to_string(index));
    // Keeps the index and not a reference: the row does not exist yet when its add button is made,
    // and rows_ may move as it grows.
    button->setClickListener([this, index, change](Widget*) {
        GameSoundManager::shared()->playButtonEffect();
        fill(rows_[index], rows_[index].filled + change);
    });
    place(this, button, position);
}

void PracticeSubviewClickGrid::fill(Row& row, int cells)
{
    // Removing from an empty row or adding to a full one changes nothing.
    row.filled = std::clamp(cells, 0, int(row.cells.size()));
    for (size_t cell = 0; cell < row.cells.size(); ++cell) row.cells[cell]->setVisible(int(cell) < row.filled);
}

bool PracticeSubviewClickGrid::checkAllcorrect() const
{
    // Too many cells are as wrong as too few; without rows the result is true.
    return std::ranges::all_of(rows_, [](const Row& row) { return row.filled == row.asked; });
}

void PracticeSubviewClickGrid::showAnswer()
{
    for (Row& row : rows_) fill(row, row.asked);
}
