#pragma once

#include <map>
#include <string>

// An account as the server describes it.
struct AccountRawInfoCC {
    std::string accountId, email;
    std::string accountType; // personal, phone, kakao, google, apple, school or classroom
    std::map<std::string, std::string> reference = {};
};
