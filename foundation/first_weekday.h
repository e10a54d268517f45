#pragma once

#include "foundation/language_manager.h"

// Of the calendars that children know in the app's language: 0 Sunday, 1 Monday.
inline int getFirstWeekday()
{
    const auto* language = LanguageManager::getInstance();
    return language->isZh() || language->isFr() || language->isDe() || language->isEs() ? 1 : 0;
}
