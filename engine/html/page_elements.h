#pragma once

#include <litehtml/litehtml.h>

#include "engine/html/page_time.h"

namespace engine
{

// An element that looks at the time whenever the library asks it something. Null: the library's own will do.
litehtml::element::ptr createPageElement(const std::string& tag, const litehtml::document::ptr& document,
                                         PageTime& time);

} // namespace engine
