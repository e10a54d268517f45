#include "foundation/mail_sender.h"

#include "foundation/app_settings.h"
#include "foundation/device_info.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_device_data_cc.h"
#include "host/host.h"

void MailSender::sendEmail(const std::string& recipient, const std::string& subject, const std::string& body,
                           std::function<void()> failed)
{
    Host::getInstance()->sendEmail(recipient, subject, body, getAppText("Select Application"), std::move(failed));
}

void MailSender::sendContactEmail(std::function<void()> failed)
{
    std::string body = getAppText("app version") + ": " + DeviceInfo::getAppVersion() + "\n" + //
                       getAppText("OS Version") + ": " + DeviceInfo::getOSVersion() + "\n" +   //
                       getAppText("device") + ": " + DeviceInfo::getDeviceName() + " ()\n" +   //
                       getAppText("Support Key") + ": " + VeskDeviceDataCC::getInstance()->supportKey + "\n\n" +
                       getAppText("[contact]issue") + ":\n" + getAppText("[contact]direction");
    sendEmail(getAppSetting("support_email"), getAppText("[contact]title"), body, std::move(failed));
}
