/*
 * Ends a unit without its game, stores and uploads the progress, and makes small text buttons.
 * These are separate steps: ending a unit here does not call the upload.
 */
#include "daily/shortcuts.h"

#include "daily/daily_v2_manager.h"
#include "foundation/vesk_font_manager.h"
#include "tables/monster_collection_cc.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/place.h"
#include "ui/text/line_label.h"
#include "users/sync_manager_cc.h"
#include "users/user_manager_cc.h"
#include "users/vesk_game_state_cc.h"

namespace Daily
{

// Makes up the result a game would have brought: 5 perfect answers for a capture, 0 for a miss.
// The monster id is copied first, because the calls below work on the plan that owns the current
// unit. A monster missing from the collection is still recorded, with an empty assessment id.
void endUnitUnplayed(bool captured)
{
    constexpr int kQuizProblems = 5;
    auto* plan = DailyV2Manager::getInstance();
    const std::string monsterId = plan->currentUnit.monsterId;
    const auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(monsterId);
    VeskGameStateCC* state = VeskGameStateCC::create();
    state->perfectCount = captured ? kQuizProblems : 0;

    UserManagerCC::getInstance()->captureMonster(monsterId, state, monster ? monster->assessmentId : "");
    plan->setMonsterResult(monsterId, captured);
    plan->unitCleared(captured);
}

void uploadProgress()
{
    // The local save comes first, then the upload is started.
    UserManagerCC::getInstance()->saveCurrentUserInfo(true);
    SyncManagerCC::getInstance()->userUpload();
}

Node* createDebugButton(const std::string& title, Color color, std::function<void()> pressed)
{
    Node* label = createLineLabel(title, 40, color, 0, VeskFontManager::getInstance()->getVeskSemiBoldFontName());
    // The touch area is a child of the label and exactly its size, so it moves with the label.
    place(label, createTouchArea(label->getContentSize(), std::move(pressed)), getMiddle(label));
    return label;
}

} // namespace Daily
