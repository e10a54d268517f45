#include "onboarding/earlier/phone_auth_helper.h"

#include <json/value.h>

#include "host/host.h"
#include "net/network_manager_cc.h"

bool PhoneAuthHelper::sendSMS(const std::string& zone, const std::string& phone)
{
    return Host::getInstance()->sendPhoneCode(zone, phone, [](const std::string& answer) {
        Json::Value reference;
        reference["content"] = answer;
        NetworkManagerCC::getInstance()->logExtra("PhoneAuthResponse", reference);
    });
}
