#include "games/grocery/word_grocery/play_log.h"

#include <cmath>

#include "foundation/app_kvs_manager.h"
#include "foundation/vesk_analytics.h"
#include "users/user_manager_cc.h"

namespace DezoRurozir2
{

static void append(std::string& text, char joint, const std::string& more)
{
    if (!text.empty() && !more.empty()) text += joint;
    text += more;
}

void PlayLog::beginGame(int level, const std::string& language)
{
    game_ = {{"key", Value(UserManagerCC::getInstance()->generateUserUUID())},
             {"language", Value(language)},
             {"gameStage", Value(level)}};
}

void PlayLog::beginProblem(size_t number, const std::string& goodsSpec)
{
    number_ = std::to_string(number);
    goodsSpec_ = goodsSpec;
    readings_.clear();
    answers_.clear();
    timer_->start();
}

void PlayLog::addEndOfReading()
{
    if (readings_.find('S') == std::string::npos) add(readings_, 'S');
}

void PlayLog::add(std::string& events, char kind)
{
    append(events, '^', kind + std::to_string(std::lround(1000 * timer_->pause())));
    timer_->resume();
}

void PlayLog::endProblem()
{
    if (number_.empty()) return;
    append(ttsRecord_, '-', number_);
    append(ttsRecord_, '&', readings_);
    append(record_, '-', number_ + '&' + goodsSpec_);
    append(record_, '&', answers_);
    number_.clear();
}

void PlayLog::send(bool isComplete)
{
    if (std::exchange(isSent_, true) || AppKVSManager::isAutomatedTestingEnabled()) return;
    endProblem();
    game_["ttsRecord"] = Value(ttsRecord_);
    game_["record"] = Value(record_);
    game_["result"] = Value(isComplete ? 0 : -1);
    VeskAnalytics::trackEvent("gameCompleteExtraDezoRurozir", game_);
}

} // namespace DezoRurozir2
