#pragma once

#include <litehtml/litehtml.h>

namespace engine
{

// Cells stand in rows, these in groups, these in tables.
enum class TableRank { none, cell, row, group, table };

inline TableRank getTableRank(litehtml::style_display display)
{
    switch (display) {
    case litehtml::display_table:
    case litehtml::display_inline_table:
        return TableRank::table;
    case litehtml::display_table_header_group:
    case litehtml::display_table_row_group:
    case litehtml::display_table_footer_group:
        return TableRank::group;
    case litehtml::display_table_row:
        return TableRank::row;
    case litehtml::display_table_cell:
        return TableRank::cell;
    default:
        return TableRank::none;
    }
}

} // namespace engine
