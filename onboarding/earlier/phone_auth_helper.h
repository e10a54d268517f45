#pragma once

#include <string>

// Has the device send a verification code. Its answer only goes into the server's log.
class PhoneAuthHelper
{
public:
    static bool sendSMS(const std::string& zone, const std::string& phone); // false: this device can't
};
