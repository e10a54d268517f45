#include "host/test_host.h"

#include <cstdio>

std::string TestHost::getRandomUUID()
{
    char text[37];
    std::snprintf(text, sizeof text, "%08x-0000-4000-8000-%012x", seed_, ++ids_);
    return text;
}

void TestHost::sendEmail(const std::string& to, const std::string& subject, const std::string& body, const std::string&,
                         std::function<void()> failed)
{
    mailProgram ? mails.push_back({to, subject, body}) : failed();
}

bool TestHost::signIn(SignInProvider provider, std::function<void(const std::string&)> done)
{
    if (signInResult.empty()) return false;
    signIns.push_back(provider);
    done(signInResult);
    return true;
}

bool TestHost::sendPhoneCode(const std::string& zone, const std::string& phone,
                             std::function<void(const std::string&)> done)
{
    if (phoneCodeAnswer.empty()) return false;
    phoneCodes.push_back(zone + " " + phone);
    done(phoneCodeAnswer);
    return true;
}
