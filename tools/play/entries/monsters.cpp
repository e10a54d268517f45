#include "app/app_controller.h"
#include "app/game_controller.h"
#include "rewards/earlier/monster_card.h"
#include "rewards/monster_quiz_complete_scene.h"
#include "rewards/monsters/monster_on_map.h"
#include "tables/monster_collection_cc.h"
#include "tools/play/entries.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "users/user_manager_cc.h"

static VeskGameStateCC* playQuiz(int solved)
{
    constexpr int kProblems = 5;
    auto* responder = GameController::getInstance()->responder;
    VeskGameStateCC* state = responder->gameState;
    state->clear();
    state->setTotalProblem(kProblems);
    for (int i = 0; i < kProblems; ++i) {
        state->onReady();
        i < solved ? state->onCorrect() : state->onMiss();
        state->onNextProblem();
    }
    return state;
}

static MonsterInformationCC* meet(const std::string& id, bool caught)
{
    auto* monster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(id);
    UserManagerCC::getInstance()->captureMonster(id, playQuiz(caught ? 5 : 0), monster->assessmentId);
    return monster;
}

static Node* showCapturePopup()
{
    AppController::getInstance()->currentMonster = meet("A.M.2", true);
    createCapturePopup()->show(nullptr, true);
    return nullptr;
}

static Node* createCards()
{
    auto* hidden = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC("D.M.1");
    auto* row = Node::create();
    for (auto* monster : {meet("A.M.2", true), meet("M.M.5", true), meet("C.M.1", false), hidden}) {
        auto* card = MonsterCard::create(monster);
        card->setName(monster->monsterId);
        card->setPosition(250 + 400 * float(row->getChildren().size()), 900);
        row->addChild(card);
    }
    return row;
}

// Hides, pops up and goes away, each in its own way.
static Node* createMonstersOnMap()
{
    auto* row = ColorLayer::create({183, 229, 123});
    for (auto leave :
         {&MonsterOnMap::animateCaptured, &MonsterOnMap::animateFleeForDailyAdventure, &MonsterOnMap::animateFlee}) {
        auto* monster = MonsterOnMap::create();
        monster->setCategory("operation");
        monster->setPosition(500 + 500 * float(row->getChildren().size()), 500);
        monster->animateHiding();
        auto showMark = [=] { monster->setPast(leave == &MonsterOnMap::animateCaptured); };
        monster->runAction(act::sequence({act::delay(2), act::call([=] { monster->animatePopup({}); }), act::delay(3),
                                          act::call([=] { (monster->*leave)(showMark); })}));
        row->addChild(monster);
    }
    return row;
}

static Node* createQuizStars()
{
    playQuiz(3);
    auto* result = make<MonsterQuizCompleteScene>();
    result->collectStars();
    return result;
}

static const MoreScenes scenes({{"CapturePopup", showCapturePopup},
                                {"MonsterCards", createCards},
                                {"MonstersOnMap", createMonstersOnMap},
                                {"MonsterQuizStars", createQuizStars}});
