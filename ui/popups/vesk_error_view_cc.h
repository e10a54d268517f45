#pragma once

#include <string>

// What went wrong with an account, as a dialog of the device.
class VeskErrorViewCC
{
public:
    static void showAlertWithErrorCode(const std::string& code); // the server's
    static void showCustomAlertWithErrorString(const std::string& message);
};
