// The account popup's notices: a sign, a title, a sentence and a way on.

#include "foundation/localization_manager.h"
#include "net/account_manager_cc.h"
#include "profiles/account/account_popup.h"
#include "profiles/account/account_styles.h"
#include "ui/text/escape_braces.h"

static constexpr Size kPanel{1420, 966};
static constexpr float kIconY = 809, kTitleY = 613, kMessageY = 433, kButtonY = 185, kTextWidth = 1200;
static constexpr float kLeftButtonX = 400, kRightButtonX = 1020, kMessageRoom = 260;

void AccountPopup::drawNotice()
{
    static const std::map<Type, std::pair<const char*, const char*>> keys = {
        {NoConnection, {"alert_internet_connection_title", "alert_internet_connection_desc"}},
        {AccountMissing, {"Account not found", "All_App_ErrorMsg_CA99"}},
        {EmailInUse, {"[signin]msg_email_duplicated", "[signin]msg_email_guide1"}},
        {PhoneNotRegistered, {"[signin]msg_phone_not_registered", "[signin]msg_email_guide2"}},
        {PinSent, {"[signin]msg_email_sent", "[signin]msg_email_confirm"}},
    };
    auto [titleKey, messageKey] = keys.at(type_);
    std::string message = getAppText(messageKey);
    if (type_ == PinSent) message = escapeBraces(AccountManagerCC::getInstance()->getEmail()) + "\n" + message;
    VeskLabelV2::Property centred = accountStyles::paragraph(54, kTextWidth);
    centred.alignment = 1;

    drawPanel(kPanel);
    place(panel_, Sprite::create(type_ == PinSent ? "ui/icon-check.png" : "ui/icon-notice.png"),
          {panelCenterX_, kIconY});
    addText(getAppText(titleKey), accountStyles::line(80, kTextWidth, palette::orange), kTitleY);
    addParagraph(message, centred, kMessageY, kMessageRoom);

    if (type_ == EmailInUse) {
        addButton("later", "[button]not now", accountStyles::greyButton(), {kLeftButtonX, kButtonY},
                  [this] { finish("none"); });
        addButton("changeEmail", "[signin]email_change_button", accountStyles::blueButton(), {kRightButtonX, kButtonY},
                  goTo(EmailRequired));
        return;
    }
    addButton("noticeOk", "[button]OK", accountStyles::blueButton(), {panelCenterX_, kButtonY}, [this] {
        if (type_ == PinSent) return draw(PinPassword);
        type_ == AccountMissing ? finish("") : removeFromParent();
    });
}
