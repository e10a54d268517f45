#pragma once

#include <functional>
#include <string>

// Opens a mail in the device's mail program.
class MailSender
{
public:
    // `failed`: no mail program opened. It may come seconds later.
    static void sendEmail(const std::string& recipient, const std::string& subject, const std::string& body,
                          std::function<void()> failed);
    // To the support, with what it needs to know of the device
    static void sendContactEmail(std::function<void()> failed = [] {});
};
