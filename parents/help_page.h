#pragma once

#include <functional>

#include "engine/engine.h"

// In Chinese, Japanese and Korean: cards that lead to the answers, the chat and the makers' channel.
Node* createHelpCards(Size page);
// In the other languages: a button for a mail.
Node* createContactPage(Size page, std::function<void()> write);
