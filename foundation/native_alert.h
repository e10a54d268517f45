#pragma once

#include <functional>
#include <string>

// The device's own dialog, for news that need no decision.
class NativeAlert
{
public:
    enum class ButtonType { cancelButton = -1, otherButton = 0, returnButton = 1 };

    static void show(const std::string& title, const std::string& message, const std::string& button);
    static void showError(const std::string& textKey);
    // An empty title is no button.
    static void showWithCallback(const std::string& title, const std::string& message, const std::string& cancelTitle,
                                 const std::string& returnTitle, const std::string& otherTitle, int tag,
                                 std::function<void(int tag, ButtonType button)> dismissed);
};
