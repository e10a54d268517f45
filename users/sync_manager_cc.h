#pragma once

#include <functional>
#include <string>

class UserInfoCC;

// Keeps the children's records the same here and on the server. Nothing is tried again: what
// hasn't arrived stays marked and goes with the next upload or download.
class SyncManagerCC
{
public:
    // The error is a text to show, in the app's language.
    using Completion = std::function<void(bool succeeded, const std::string& error)>;
    // In place of the completion, when the user has given up on the blocker.
    using Cancelled = std::function<void()>;

    static SyncManagerCC* getInstance();

    // Sends what has changed. The only one without the blocker.
    void userUpload(Completion completion = {});
    // Sends what has changed and takes over the account's children. Its error is the bare code.
    void userDownload(Completion completion, Cancelled cancelled = {});

    // Gives a new child an id and a place in the account; the caller registers it then.
    void userCreate(UserInfoCC* child, Completion completion, Cancelled cancelled = {});
    // Binds a child of this device to the account; the caller saves it then.
    void userSync(UserInfoCC* child, Completion completion, Cancelled cancelled = {});
    // On the server only. It succeeds too when the server doesn't know the child.
    void userDelete(const std::string& userId, Completion completion, Cancelled cancelled = {});
    // Adds the games that were played on other devices to the child's history.
    void userGetGameStats(UserInfoCC* child, Completion completion, Cancelled cancelled = {});
    void userCheckSyncStatus(Completion completion);

    // What the account's children have played here and the server lacks.
    static bool isUploadDue();

private:
    SyncManagerCC() = default;
};
