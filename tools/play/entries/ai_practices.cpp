#include "aipractice/earlier/ai_practice_menu_card.h"
#include "aipractice/earlier/ai_practice_menu_info_popup.h"
#include "aipractice/earlier/ai_practice_scene.h"
#include "aipractice/menu/ai_practice_menu_card_v2.h"
#include "app/app_controller.h"
#include "tools/play/entries.h"
#include "ui/place.h"
#include "users/user_manager_cc.h"

static void needChild()
{
    auto* users = UserManagerCC::getInstance();
    if (!users->getCurrentUserInfo()) users->createDefaultUser();
}

// The level of basic practice is the server's.
static GameEntry offer(const std::string& name, AIPracticeType type, AIOperationType operation, std::vector<int> levels)
{
    auto start = [=](int level) {
        needChild();
        if (type == AIPracticeType::timed) {
            AIPracticeManager::getInstance()->addBasicCompleted(operation);
            AIPracticeManager::getInstance()->setTimedPracticeLevel(operation, level);
        }
        AppController::getInstance()->setCurrentGameMode(GameModeEnum::aiPractice);
        AppController::getInstance()->startAIPractice(type, int(operation));
    };
    return {name, levels, start, operation == AIOperationType::addSub};
}

static const MoreGames practices([] {
    using enum AIPracticeType;
    using enum AIOperationType;
    return std::vector{offer("AIBasicAddSub", basic, addSub, {1}),
                       offer("AIBasicMultiplication", basic, multiplication, {1}),
                       offer("AIBasicDivision", basic, division, {1}),
                       offer("AITimedAddSub", timed, addSub, {1, 10}),
                       offer("AITimedMultiplication", timed, multiplication, {7}),
                       offer("AITimedDivision", timed, division, {9})};
});

static Node* createEarlierMenu()
{
    needChild();
    return AIPracticeScene::createScene();
}

static AIPracticeMenuInfoPopup* showInfo(AIPracticeType type)
{
    auto* popup = AIPracticeMenuInfoPopup::create(nullptr, type);
    popup->show(nullptr, true);
    return popup;
}

// The cards of both menus; a tap on one shows its popup.
static Node* createMoreToCome()
{
    auto* page = ColorLayer::create({255, 233, 184});
    auto* earlier = make<AIPracticeMenuCard>();
    earlier->initWithMenuInfo(AIPracticeType::basic, AIOperationType::addSub);
    Vec2 spot = getMiddle(page) - Vec2(420, 0);
    for (AIPracticeCardBase* card : std::initializer_list<AIPracticeCardBase*>{
             earlier, AIPracticeMenuCardV2::create(AIPracticeType::basic, AIOperationType::addSub)}) {
        place(page, card, spot)->createPreparingCard();
        card->onMenuInfoPressed = [](auto, auto) { showInfo(AIPracticeType::timed)->createPreparingInfo(); };
        spot.x += 840;
    }
    return createSceneWith(page, "AIPracticeMoreToCome");
}

static const MoreScenes scenes({{"AIPracticeScene", createEarlierMenu},
                                {"AIPracticeMenuInfoPopup", [] { return showInfo(AIPracticeType::basic); }},
                                {"AIPracticeMoreToCome", createMoreToCome}});
