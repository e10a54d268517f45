#include "thinking/thinking_manager.h"

ThinkingManager* ThinkingManager::getInstance()
{
    static ThinkingManager manager;
    return &manager;
}
