#include "foundation/mail_sender.h"

#include "foundation/app_settings.h"
#include "foundation/device_info.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "host/host.h"

bool MailSender::sendEmail(const std::string& recipient, const std::string& subject, const std::string& body)
{
    return Host::getInstance()->sendEmail(recipient, subject, body, getAppText("Select Application"));
}

bool MailSender::sendContactEmail()
{
    std::string body = getAppText("app version") + ": " + DeviceInfo::getAppVersion() + "\n" + //
                       getAppText("OS Version") + ": " + DeviceInfo::getOSVersion() + "\n" +   //
                       getAppText("device") + ": " + DeviceInfo::getDeviceName() + " ()\n" +   //
                       getAppText("Support Key") + ": " + VeskDeviceDataCC::getInstance()->supportKey + "\n\n" +
                       getAppText("[contact]issue") + ":\n" + getAppText("[contact]direction");
    return sendEmail(getAppSetting("support_email"), getAppText("[contact]title"), body);
}
