#pragma once

#include <string>

// Opens a mail in the device's mail program.
class MailSender
{
public:
    // False: no mail program opened.
    static bool sendEmail(const std::string& recipient, const std::string& subject, const std::string& body);
    static bool sendContactEmail(); // to the support, with what it needs to know of the device
};
