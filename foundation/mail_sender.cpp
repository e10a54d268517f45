#include "foundation/mail_sender.h"

#include "foundation/app_settings.h"
#include "foundation/device_info.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "host/host.h"

static std::string text(const char* key)
{
    return LocalizationManager::getInstance()->getStringForKey(key);
}

bool MailSender::sendEmail(const std::string& recipient, const std::string& subject, const std::string& body)
{
    return Host::getInstance()->sendEmail(recipient, subject, body, text("Select Application"));
}

void MailSender::sendContactEmail()
{
    std::string body = text("app version") + ": " + DeviceInfo::getAppVersion() + "\n" + //
                       text("OS Version") + ": " + DeviceInfo::getOSVersion() + "\n" +   //
                       text("device") + ": " + DeviceInfo::getDeviceName() + " ()\n" +   //
                       text("Support Key") + ": " + VeskDeviceDataCC::getInstance()->supportKey + "\n\n" +
                       text("[contact]issue") + ":\n" + text("[contact]direction");
    sendEmail(getAppSetting("support_email"), text("[contact]title"), body);
}
