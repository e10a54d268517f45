#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>
#include <vector>

#include "engine/base/object.h"

namespace engine
{
class HttpRequest;
} // namespace engine

class ConnectionBlocker;

// The one client of the server's API.
class NetworkManagerCC
{
public:
    // With the reply's data; on failure its "errorCode" says why. Never inside the call.
    using Completion = std::function<void(bool succeeded, Json::Value& data)>;
    // In place of the completion, when the user has given up on the blocker. The server may
    // have done what was asked all the same.
    using Cancelled = std::function<void()>;
    using Text = const std::string&;

    static NetworkManagerCC* getInstance();

    void setServerAddress(const std::string& root) { serverAddress_ = root; }
    std::string getServerAddress() const { return serverAddress_; } // ends in "/"
    // Posts the fields and those that every request has. Where the blocker or the spinner is
    // wanted, touches wait for the reply.
    void sendRequest(const std::string& path, Json::Value& request, Completion completion, bool blocker = false,
                     bool spinner = false, Cancelled cancelled = {});
    // The first of the roots whose reply holds the text.
    void getNearestEndpoint(const std::vector<std::string>& roots, const std::string& path,
                            const std::string& expectedText,
                            std::function<void(bool found, const std::string& root)> completion);

    // Gives up on what the blocker waits for, as its button does.
    void cancelBlocking();
    // With the app: nothing that is under way gets an answer.
    void shutdown();

    // Whether the children's changed records have reached the server.
    enum class SyncStatus { none = 0, sent = 1, confirmed = 2 };
    SyncStatus getSyncStatus() const;
    void setSyncStatus(SyncStatus status);

    // --- Requests. Those that can be cancelled show the blocker.

    // Accounts by e-mail address
    void accountCheck(Text email, Text accountType, Completion, Cancelled = {});
    void accountSignup(Text email, Text password, bool marketingAgreement, Completion, Cancelled = {});
    void accountSignIn(Text email, Text password, Text accountType, Completion, Cancelled = {});
    void accountRequestPin(Text email, Completion);
    void accountSigninWithPin(Text email, Text pin, Completion);
    void accountChangeEmail(Text accountId, Text newEmail, Text password, Completion);
    void accountConnectEmail(Text email, Completion);

    // Passwords
    void checkPasswordRequirement(Text password, Completion, Cancelled = {});
    void accountUpdatePassword(Text email, Text password, Text accountType, Completion, Cancelled = {});
    void accountChangePassword(Text password, Text newPassword, Completion);
    void accountChangePasswordLater(Completion, Cancelled = {});
    void accountChangePasswordWithPin(Text email, Text pin, Text newPassword, Completion);
    void accountResetPassword(Text email, Completion);

    // Accounts by phone number
    void accountCheckPhoneNumber(Text phoneNumber, Completion);
    void accountRequestSMS(Text phoneNumber, Completion); // "CA36", inside the call, when the last one is too young
    void accountVerifySMS(Text phoneNumber, Text verifyCode, Completion);
    void accountSigninPhoneNumber(Text phoneNumber, Text password, Completion);
    void accountSigninPhoneNumberWithSMS(Text phoneNumber, Text verifyCode, Completion);
    void accountSignupPhoneNumberWithSMS(Text phoneNumber, Text password, bool marketingAgreement, Completion);
    void accountConnectPhoneNumber(Text phoneNumber, Text verifyCode, Completion);
    void servicePhoneSMSSend(Text accountId, Text phoneNumber, Completion, Cancelled = {});
    void servicePhoneAuth(Text accountId, Text phoneNumber, Text code, Completion, Cancelled = {});

    // Accounts of other providers
    void accountSignInKakao(Text kakaoId, Text email, Text phoneNumber, Text accessToken, Completion, Cancelled = {});
    void accountSignInGoogle(Text googleId, Text email, bool marketingAgreement, Completion, Cancelled = {});
    void accountSignInApple(Text appleId, Text email, Text identityToken, Text authorizationCode,
                            bool marketingAgreement, Completion, Cancelled = {});
    void accountConnectKakao(Text kakaoUserId, Text accessToken, Completion);

    // Any account
    void accountCheckID(Text accountId, bool spinner, Completion);
    void accountCheckDeregisterAvailable(Completion);
    void accountRequestDeregisterPin(Completion);
    void accountDeregisterAccountWithPin(Text email, Text pin, Completion);

    // Children. Screens go through SyncManagerCC and HistoryManager, which look after the records.
    void userCreate(const Json::Value& record, Completion, Cancelled = {});
    void userDelete(Text accountId, Text userId, Completion, Cancelled = {});
    void userSync(Text accountId, Text userId, Completion, Cancelled = {});
    void userUpload(Text accountId, Text groupId, const Json::Value& records, Completion);
    void userDownload(Text accountId, Text groupId, const Json::Value& records, Completion, Cancelled = {});
    void userCheckSyncStatus(Text accountId, Completion, Cancelled = {});
    void userMigration(const std::vector<std::string>& keptIds, const std::vector<std::string>& deletedIds, Completion,
                       Cancelled = {});
    void userGetProfiles(Text accountId, Completion);
    void userGetGameStats(Text userId, float timezoneOffset, Text lastUpdateDate, int historyMode, bool historyCount,
                          Completion, Cancelled = {});
    void setHistory(Text accountId, Text userId, const Json::Value& games, Completion, bool getHistory = false);
    void getHistory(Text userId, Completion);

    // Schools
    void classroomSiteInfo(Text siteCode, Completion);
    void classroomClassSignin(Text siteCode, Text classCode, Text password, Completion);
    void classroomClassPincodeDavadade(Text siteCode, Text classId, Text classCode, Text pincode, Completion);
    void classroomClassSigninWithRemoteAccessCode(Text code, Completion);
    void accountSignInRemoteAccess(Text userCode, Completion);
    void cartClassCode(Text email, Text classCode, Completion);

    // Services
    void serviceTime(Completion);
    void ttsSynthesize(Text text, Text bucketPath, Completion); // has it spoken into the store at that address
    void getAIBasicPracticeProblem(Text accountId, Text userId, Text mode, Text problemId, Text answer,
                                   bool checkAnswerOnly, Completion);
    void getAITimedPracticeProblem(Text accountId, Text userId, Text mode, int level, Completion);

    // --- For those who look after the app
    void logExtra(const std::string& label, const Json::Value& reference);
    void logError(const std::string& label, const Json::Value& reference);
    void logAction(const std::string& mainCode, const std::string& subCode);

private:
    using Fields = std::initializer_list<std::pair<const char*, Json::Value>>;
    struct Blocking {
        engine::Ref<engine::HttpRequest> request;
        Cancelled cancelled;
    };

    NetworkManagerCC();
    static Json::Value toJson(Fields fields);
    static std::string getAccountId(); // "" while nobody is signed in
    void post(Text path, Fields fields, Completion completion);
    void postWithSpinner(Text path, Fields fields, Completion completion);
    void postWithBlocker(Text path, Fields fields, Completion completion, Cancelled cancelled);

    void block(engine::HttpRequest* request, Cancelled cancelled);
    void unblock(const engine::HttpRequest* request);
    void removeBlocker();

    std::string serverAddress_;
    engine::Ref<ConnectionBlocker> blocker_;
    std::vector<Blocking> blocking_; // the blocker waits for them
};
