#pragma once

#include <functional>
#include <string>

// Keeps the children's records the same here and on the server.
class SyncManagerCC
{
public:
    using Completion = std::function<void(bool succeeded, const std::string& error)>;

    static SyncManagerCC* getInstance();
    void userUpload(Completion completion = {});

private:
    SyncManagerCC() = default;
};
