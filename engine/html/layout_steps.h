#pragma once

#include <algorithm>

#include "engine/html/table_rank.h"

namespace engine
{

// How many steps Debian 14's layout library takes at most to lay out a page. It can't be stopped at that, and lays out
// many an element several times, each time with all that it holds.
class LayoutSteps
{
public:
    double count(const litehtml::element& page)
    {
        Line line;
        return count(page, line);
    }

private:
    struct Line {
        double placed = 0; // so much is placed anew at each float,
        double open = 0;   // which also doubles what is kept of elements that began further up
    };

    double count(const litehtml::element& element, Line& around)
    {
        const litehtml::css_properties& style = element.css();
        bool isInline = style.get_display() == litehtml::display_inline && !element.is_float();
        Line own;
        Line& line = isInline ? around : own;
        double steps = 1 + floats_ * floats_ / 30; // room is looked for between them
        double tags = 0, blocksBefore = blocks_, floatsAround = floats_;
        if (element.is_block_formatting_context()) floats_ = 0;
        for (const litehtml::element::ptr& child : element.children()) {
            litehtml::style_display display = child->css().get_display();
            TableRank rank = getTableRank(display);
            bool beginsTable = rank != TableRank::none && rank >= getTableRank(style.get_display());
            double its = count(*child, line) * (beginsTable ? 6 : 1); // one is put around lonely rows and cells
            steps += its;
            if (!child->is_text()) steps += tags++ / 2; // list items and lonely cells are looked for among all
            if (child->is_float()) {
                ++floats_;
                steps += line.placed + line.open;
                line.open *= 2;
            } else if (child->is_block_box()) {
                ++blocks_;
                line = {};
            } else if (display != litehtml::display_inline) {
                line.placed += its;
                if (isInline && !child->is_white_space()) line.open = std::max(line.open, 1.);
            }
        }
        if (element.is_block_formatting_context()) floats_ = floatsAround;
        if (isInline) steps += (blocks_ - blocksBefore) * double(element.children().size()); // it is cut at each

        bool isMeasured = element.is_float() || style.get_position() >= litehtml::element_position_absolute ||
                          style.get_display() == litehtml::display_inline_block;
        bool isLimited = !style.get_max_width().is_predefined() || !style.get_min_width().is_predefined();
        return steps * (isMeasured ? 3 : 1) * (isLimited ? 2 : 1);
    }

    double floats_ = 0, blocks_ = 0;
};

} // namespace engine
