#include "aipractice/earlier/ai_practice_menu_card.h"

void AIPracticeMenuCard::initWithMenuInfo(AIPracticeType type, AIOperationType operation)
{
    constexpr Look kLook{.background = "ai_button_mode_bg_normal",
                         .height = 1038,
                         .titleY = 911,
                         .markY = 603,
                         .ringsY = 330,
                         .footerY = -170,
                         .gaugeEndsRound = true,
                         .secondsToOpen = 0.3f,
                         .countingColor = Color(65, 156, 237)};
    auto* manager = AIPracticeManager::getInstance();
    practiceType = type;
    operationType = operation;
    bool isNew = manager->getBasicCompletedNum(operation) < 1 || manager->getTimedPracticeLevel(operation) < 1 ||
                 isFirstCompletion(operation);
    build(kLook, isTimed() ? "Timed Practice" : "Basic Practice", true, isTimed() && isNew);
}

bool AIPracticeMenuCard::isFirstCompletion(AIOperationType operation)
{
    auto* manager = AIPracticeManager::getInstance();
    return manager->playInfo.completed && manager->playInfo.practiceType == AIPracticeType::basic &&
           manager->getBasicCompletedNum(operation) == 1;
}
