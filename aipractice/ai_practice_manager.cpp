#include "aipractice/ai_practice_manager.h"

AIPracticeManager* AIPracticeManager::getInstance()
{
    static AIPracticeManager manager;
    return &manager;
}
