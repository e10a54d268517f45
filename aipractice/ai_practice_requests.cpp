// How AIPracticeManager asks the server for problems.

#include <json/value.h>

#include "aipractice/ai_practice_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"

std::string AIPracticeManager::getModeString(AIOperationType operation)
{
    constexpr const char* kModes[] = {"V1", "V1-1", "V1-2"};
    // The modes follow the order of the enum; `all` lies past the end and gives an empty string.
    return size_t(operation) < std::size(kModes) ? kModes[size_t(operation)] : "";
}

AIPracticeManager::Reply AIPracticeManager::whileThisGameRuns(Reply reply) const
{
    // The id is copied when the request is made and compared when the reply arrives. A new game, a
    // reset or a change of child has replaced or cleared it by then, and the reply is dropped
    // without a word to the caller.
    return [game = playInfo.playLogId, reply](bool succeeded, const Json::Value& data) {
        const AIPracticeManager* now = getInstance();
        bool runs = now->playing || now->playInfo.completed; // its books may be closed before the last reply
        if (runs && now->playInfo.playLogId == game) reply(succeeded, data);
    };
}

void AIPracticeManager::requestBasicPracticeReady(Reply reply)
{
    // The first request has no problem to answer yet, so both texts are empty.
    sendRequestBasicPractice("", "", false, reply);
}

void AIPracticeManager::requestBasicNextProblem(const std::string& problemId, const std::string& answer, Reply reply)
{
    sendRequestBasicPractice(problemId, answer, false, reply);
}

void AIPracticeManager::requestBasicPracticeComplete(const std::string& problemId, const std::string& answer,
                                                     Reply reply)
{
    // Differs from the request for a next problem by the true alone, which asks for a check of the
    // last answer.
    sendRequestBasicPractice(problemId, answer, true, reply);
}

void AIPracticeManager::sendRequestBasicPractice(const std::string& problemId, const std::string& answer,
                                                 bool checkAnswerOnly, Reply reply)
{
    // Returns without calling reply, so a caller must not count on hearing back.
    if (getUserId().empty()) return;
    NetworkManagerCC::getInstance()->getAIBasicPracticeProblem(
        AccountManagerCC::getInstance()->getAccountId(), getUserId(), getModeString(playInfo.operationType), problemId,
        answer, checkAnswerOnly, whileThisGameRuns(reply));
}

void AIPracticeManager::requestTimedPracticeReady(Reply reply)
{
    // As above, no child means no request and no reply.
    if (getUserId().empty()) return;
    NetworkManagerCC::getInstance()->getAITimedPracticeProblem(
        AccountManagerCC::getInstance()->getAccountId(), getUserId(), getModeString(playInfo.operationType),
        getTimedPracticeLevel(playInfo.operationType), whileThisGameRuns(reply));
}
