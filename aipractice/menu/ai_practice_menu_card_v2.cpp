/*
 * Chooses the look and title of one operation's card and works out from the manager whether it
 * starts locked, then leaves the building to the base class.
 */
#include "aipractice/menu/ai_practice_menu_card_v2.h"

AIPracticeMenuCardV2* AIPracticeMenuCardV2::create(AIPracticeType type, AIOperationType operation)
{
    auto* card = make<AIPracticeMenuCardV2>();
    card->initWithMenuInfo(type, operation);
    return card;
}

void AIPracticeMenuCardV2::initWithMenuInfo(AIPracticeType type, AIOperationType operation)
{
    constexpr Look kLook{.background = "ai_button_card_bg",
                         .height = 968,
                         .titleY = 851,
                         .markY = 572,
                         .ringsY = 325,
                         .footerY = -172,
                         .gaugeEndsRound = false,
                         .secondsToOpen = 1,
                         .lockedText = "Locked",
                         .unlockSound = "sfx_unlocktimed"};
    // Indexed by the operation's value, so the order here must stay that of AIOperationType.
    constexpr const char* kTitles[] = {"[ai]practice_addnsubtract", "[ai]practice_multiplication",
                                       "[ai]practice_division"};
    auto* manager = AIPracticeManager::getInstance();
    practiceType = type;
    operationType = operation;
    unlockAnimationEnabled_ = isTimed() && manager->isUnlockAnimationEnabled(operation);
    // While the unlocking is still to be shown, the card is built locked although its basic game
    // is done, so that there is a lock to open. isTimed() reads practiceType, which must be set
    // before.
    build(kLook, kTitles[size_t(operation)], manager->playInfo.operationType == operation,
          unlockAnimationEnabled_ || (isTimed() && manager->getBasicCompletedNum(operation) < 1));
}
