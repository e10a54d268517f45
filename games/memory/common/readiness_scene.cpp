#include "games/memory/common/readiness_scene.h"

#include "engine/services/key_value_store.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "games/memory/common/readiness_sheets.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

namespace Memory
{

static constexpr int kPlatform = 2;

static int countPlay(const std::string& game)
{
    auto* store = KeyValueStore::getInstance();
    std::string key = "LearningReadinessGamePlayCount" + game + "_" + UserManagerCC::getInstance()->currentUserId;
    int count = store->getInt(key) + 1;
    store->setInt(key, count);
    store->flush();
    return count;
}

bool ReadinessScene::initReadiness(const std::string& name, const std::vector<std::string>& sheets)
{
    if (!Layer::init()) return false;
    setContentSize(Director::getInstance()->getWinSize());
    name_ = name;
    playTimer_ = PlayTimerCC::create();

    const auto* children = UserManagerCC::getInstance();
    const UserInfoCC* child = children->getCurrentUserInfo();
    const UserRawInfoCC user = child ? child->user : UserRawInfoCC();
    std::string month = (user.birthMonth < 10 ? "0" : "") + std::to_string(user.birthMonth);
    playFields_ = {{"key", Value(children->generateUserUUID())},
                   {"platform", Value(kPlatform)},
                   {"level", Value(user.dailyInfo.dailyLevel)},
                   {"playCount", Value(countPlay(name))},
                   {"config", Value(getSheetHash(sheets))},
                   {"birth", Value(std::to_string(user.birthYear) + month)},
                   {"country", Value(VeskDeviceDataCC::getInstance()->localeCountry)}};
    return true;
}

void ReadinessScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = parameters["level"].asInt();
    playFields_["gameStage"] = Value(level_);
}

void ReadinessScene::handleStart()
{
    auto problems = loadProblems(level_);
    flow_ = AttemptFlow(problems);
    if (beginWithProblems(problems.size())) logReset();
}

void ReadinessScene::handlePause()
{
    playTimer_->pause();
    onGameLogEvent(Result::paused);
    wasPaused_ = true;
}

void ReadinessScene::handleResume()
{
    playTimer_->resume();
}

void ReadinessScene::handleQuit()
{
    onGameLogEvent(Result::quit);
    cleanup();
}

// --- Attempts

void ReadinessScene::beginAttempt()
{
    if (!log_) return; // a level without problems ends by itself
    if (flow_.isFinished()) return responder()->onGameComplete();
    setProblem();
    responder()->onReady();
}

void ReadinessScene::endAttempt(Result result)
{
    onGameLogEvent(result);
    if (result == Result::solved) {
        responder()->onSolve();
        responder()->gameState->onPassLearningReadinessLevel();
        flow_.solve();
    } else if (flow_.miss()) {
        responder()->onMiss();
        responder()->onNextProblem();
    }
    if (!flow_.isFinished()) logReset();
}

// --- The log

void ReadinessScene::logReset()
{
    log_ = sPlayLog{playFields_, ""};
    log_->fields["problem"] = Value(int(flow_.getIndex()) + 1);
    describeProblem(*log_);
}

void ReadinessScene::onGameLogEvent(Result result)
{
    if (wasPaused_ || !log_ || std::exchange(log_->sent, true)) return;
    log_->fields["record"] = Value(log_->record);
    log_->fields["result"] = Value(int(result));
    VeskAnalytics::trackEvent("gameCompleteExtra" + name_, log_->fields, false);
}

void ReadinessScene::addToRecord(const std::string& entry)
{
    if (log_) extendRecord(log_->record.empty() ? entry : "-" + entry);
}

void ReadinessScene::extendRecord(const std::string& text)
{
    if (log_) log_->record += text;
}

void ReadinessScene::restartPlayTimer()
{
    playTimer_->start();
}

std::string ReadinessScene::getMilliseconds()
{
    double seconds = playTimer_->pause();
    playTimer_->resume();
    return std::to_string(std::lround(seconds * 1000));
}

} // namespace Memory
