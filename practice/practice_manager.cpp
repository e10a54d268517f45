#include "practice/practice_manager.h"

PracticeManager* PracticeManager::getInstance()
{
    static PracticeManager manager;
    return &manager;
}
