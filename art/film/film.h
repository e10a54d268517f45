#pragma once

#include <string>
#include <vector>

#include "engine/scene/node.h"

// A picture with rows of nodes, as large as they can be shown side by side.
class Film
{
public:
    void addRow(std::string title) { rows_.push_back({std::move(title), {}}); }
    void add(engine::Node* moment, const engine::Rect& box); // to the last row
    void save(const std::string& path) const;

private:
    struct Row {
        std::string title;
        std::vector<engine::Ref<engine::Node>> moments;
    };
    void drawRow(engine::Node* stage, const Row& row, float y) const;
    engine::Size cell() const;

    std::vector<Row> rows_;
    engine::Rect box_; // around all moments
    bool isEmpty_ = true;
};
