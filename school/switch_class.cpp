#include "school/switch_class.h"

#include <json/value.h>

#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "net/network_manager_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/message_panel.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_edit_box.h"

SwitchClass* SwitchClass::create(const ClassroomManager::Classroom& classroom, std::function<void()> switched)
{
    return make<SwitchClass>(classroom, std::move(switched));
}

bool SwitchClass::init(const ClassroomManager::Classroom& chosen, std::function<void()> switched)
{
    if (!GeneralPopupV2::init()) return false;
    classroom_ = chosen;
    callback = std::move(switched);
    addForm();
    return true;
}

void SwitchClass::addForm()
{
    constexpr float kGap = 20, kButtonY = 64;
    addDim(216);
    auto* box = MessagePanel::create({1440, 990});
    addChild(box);
    Size size = box->getContentSize();

    VeskPushButton::Property button;
    button.normalImage = "ui/button4_normal.png";
    button.activeImage = "ui/button4_active.png";
    box->addButton("", button, {size.width - 135, size.height - 138}, [this] { removeFromParent(); });

    auto title = MessagePanel::getTitleStyle(80);
    box->addText(getAppText("[newclass]switch_class"), title, {80, 852})->setAnchorPoint({0, 0.5f});

    VeskEditBox::Property pin;
    pin.fontName = title.fontName;
    pin.fontSize = 80;
    pin.textColor = pin.activeTextColor = palette::blue;
    pin.placeholderColor = palette::hint;
    pin.normalImage = "School/input-comn-l.png";
    pin.textHAlignment = 1;
    pin.width = 1264;
    pinEditBox_ = VeskEditBox::create();
    pinEditBox_->initWithInfo(getAppText("[newclass]switch_class_pincode"), pin);
    pinEditBox_->setName("pin");
    pinEditBox_->setNumericEnabled();
    place(box, pinEditBox_, {size.width / 2, 543}, anchor::bottom);

    box->addText(getAppText("[newclass]selectclass_switch_password"),
                 MessagePanel::getMessageStyle(56, 1.5f, size.width * 0.8f), {size.width / 2, 385}, 270);

    button.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    button.fontSize = 64;
    button.preferredWidth = 358;
    button.preferredHeight = 136;
    button.fontColor = palette::grey;
    button.normalImage = "ui/button12_normal.png";
    button.activeImage = "ui/button12_active.png";
    box->addButton("[button]CANCEL", button, {size.width / 2 - kGap, kButtonY}, [this] { removeFromParent(); })
        ->setAnchorPoint({1, 0});
    button.fontColor = palette::blue;
    button.normalImage = "ui/button11_normal.png";
    button.activeImage = "ui/button11_active.png";
    box->addButton("[button]OK", button, {size.width / 2 + kGap, kButtonY}, [this] { enter(); })
        ->setAnchorPoint({0, 0});
}

// What the server answers after the popup has gone counts no more.
void SwitchClass::enter()
{
    if (waiting_) return;
    std::string pin = pinEditBox_->getString();
    if (pin.empty()) return alert(getAppText("[newclass]selectclass_switch_title"), {});
    waiting_ = true;
    NetworkManagerCC::getInstance()->classroomClassPincodeDavadade(
        ClassroomManager::getInstance()->getCurrentSiteCode(), std::to_string(classroom_.classId), classroom_.code, pin,
        [keep = Ref<SwitchClass>(this)](bool succeeded, Json::Value& data) {
            keep->waiting_ = false;
            if (!keep->isRunning()) return;
            if (!succeeded) return getErrorMessageAndAlert(fields::getText(data, "errorCode"));
            keep->loadProfiles(fields::getText(data, "accountId"));
        });
}

void SwitchClass::loadProfiles(const std::string& accountId)
{
    waiting_ = true;
    NetworkManagerCC::getInstance()->userGetProfiles(
        accountId, [keep = Ref<SwitchClass>(this), accountId](bool succeeded, Json::Value& data) {
            keep->waiting_ = false;
            if (!keep->isRunning()) return;
            if (!succeeded) return getErrorMessageAndAlert(fields::getText(data, "errorCode"));
            ClassroomManager::getInstance()->setCurrentClassroomCode(keep->classroom_.code, accountId);
            ClassroomManager::getInstance()->syncProfile(data);
            if (auto next = keep->callback) next();
        });
}
