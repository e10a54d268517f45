#include "host/test_host.h"

#include <cstdio>

std::string TestHost::getRandomUUID()
{
    char text[37];
    std::snprintf(text, sizeof text, "%08x-0000-4000-8000-%012x", seed_, ++ids_);
    return text;
}

bool TestHost::sendEmail(const std::string& to, const std::string& subject, const std::string& body, const std::string&)
{
    if (mailProgram) mails.push_back({to, subject, body});
    return mailProgram;
}
