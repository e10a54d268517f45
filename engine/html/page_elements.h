#pragma once

#include <litehtml/litehtml.h>

#include "engine/html/page_time.h"

namespace engine
{

// An element that looks at the time whenever the library asks it something. Null: the library's own will do.
litehtml::element::ptr createPageElement(const std::string& tag, const litehtml::string_map& attributes,
                                         const litehtml::document::ptr& document, PageTime& time);

// About how many elements are laid out before one looks at the time again. The tables that the library itself puts
// around lonely rows and cells never do, and each lays out thrice what it holds.
double countUntimed(const litehtml::element& element, double times = 1);

} // namespace engine
