#include "ui/popups/general_popup.h"

#include "engine/services/key_value_store.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_settings.h"
#include "foundation/browser.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/popups/message_panel.h"

// The two buttons of a question.
static constexpr Vec2 kLeft{332, 133}, kRight{723, 133};

GeneralPopup* GeneralPopup::create(Node* parent)
{
    return make<GeneralPopup>(parent);
}

bool GeneralPopup::init(Node* parent)
{
    return VeskPopupViewCC::init(parent, Director::getInstance()->getWinSize());
}

void GeneralPopup::showPanel(MessagePanel* newPanel)
{
    if (panel_) panel_->removeFromParent();
    panel_ = newPanel;
    addChild(panel_);
}

void GeneralPopup::setState(State newState)
{
    state_ = newState;
    switch (state_) {
    case NoInternet:
        showPanel(MessagePanel::createNotice("alert_internet_connection_title", "alert_internet_connection_desc"));
        panel_->addOkButton([this] { dismiss(true); });
        break;
    case MailNotSent:
        showPanel(MessagePanel::createNotice("Please check your email", "[description]warning cannot send email_retry",
                                             getAppSetting("support_email")));
        panel_->addOkButton([this] { dismiss(true); });
        break;
    case UpdateOffer:
        return drawUpdateOffer();
    case TermsRequiredNotice:
        return drawTermsRequiredNotice();
    case TermsOfService:
    case PrivacyPolicy:
        return drawDocument();
    case ServiceMigrationNotice:
        return drawMigrationNotice();
    case MovieGuide:
        return drawMovieGuide();
    case PasswordRules:
        return drawPasswordRules();
    default:
        showPanel(MessagePanel::create({1720, 1436}));
    }
}

void GeneralPopup::agree()
{
    Ref<GeneralPopup> keep(this);
    if (auto callback = std::exchange(completionCallback, nullptr)) callback();
    if (Director::getInstance()->isOnStack(getScene())) dismiss(false); // else it leaves with its scene
}

void GeneralPopup::drawUpdateOffer()
{
    constexpr int kRequired = 2;
    auto* store = KeyValueStore::getInstance();
    showPanel(MessagePanel::create({1054, 820}));
    float middle = panel_->getContentSize().width / 2;
    panel_->addWarningSign();
    panel_->addText(store->getString("updateDescription"), MessagePanel::getMessageStyle(54, 1.67f, 884), {middle, 390},
                    310);
    auto* cancel =
        panel_->addButton("[button]CANCEL", MessagePanel::getCancelStyle(), kLeft, [this] { dismiss(false); });
    auto* update = panel_->addButton("[button]OK", MessagePanel::getConfirmStyle(), kRight,
                                     [store] { Browser::openBrowser(store->getString("updateURL")); });
    if (store->getInt("updateFlag") != kRequired) return;
    cancel->setVisible(false);
    update->setPositionX(middle);
}

void GeneralPopup::drawTermsRequiredNotice()
{
    constexpr Size kRule{920, 6};
    showPanel(MessagePanel::create({1054, 752}));
    float middle = panel_->getContentSize().width / 2;
    auto heading = MessagePanel::getTitleStyle(80);
    heading.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    panel_->addText(getAppText("提示"), heading, {middle, 605});
    auto style = MessagePanel::getMessageStyle(44, 1.41f, kRule.width);
    style.textColor = palette::orange;
    panel_->addText(getAppText("同意用户条款后才能正常使用产品。\n如需退出请使用Android系统操作要求退出。"), style,
                    {middle, 399}, 300);
    auto* rule = ColorLayer::create(MessagePanel::kRule, kRule);
    rule->setPosition(middle - kRule.width / 2, 227);
    panel_->addChild(rule);
    panel_->addButton("我知道了", MessagePanel::getConfirmStyle(), {middle, 133}, [this] { agree(); });
}

void GeneralPopup::drawMovieGuide()
{
    showPanel(MessagePanel::create({1054, 820}));
    Size size = panel_->getContentSize();
    panel_->addText(getAppText("[title]movie_guide"), MessagePanel::getTitleStyle(60),
                    {size.width / 2, size.height - 150});
    std::string message = getAppText("[msg]movie_desc_1") + "\n" + getAppText("[msg]movie_desc_2") + "\n{" +
                          getAppText("[msg]movie_desc_3") + "}";
    VeskUtil::replaceAll(message, "mm:ss", "01:38");
    auto style = MessagePanel::getMessageStyle(44, 1.67f, 913.2f);
    style.highlightColor = palette::orange;
    panel_->addText(message, style, {size.width / 2, 390}, 360);
    panel_->addButton("[button]CANCEL", MessagePanel::getCancelStyle(), kLeft, [this] {
        AppKVSManager::sawQuickstartGuide();
        dismiss(false);
    });
    panel_->addButton("[button]OK", MessagePanel::getConfirmStyle(), kRight, [this] {
        AppKVSManager::sawQuickstartGuide();
        agree();
    });
}

void GeneralPopup::drawPasswordRules()
{
    showPanel(MessagePanel::create({1154, 752}));
    float middle = panel_->getContentSize().width / 2;
    panel_->addText(getAppText("Warning"), MessagePanel::getTitleStyle(80), {middle, 601});
    std::string rules = getAppText("[msg]password_rules_guide_1");
    VeskUtil::replaceAll(rules, "%d", "6");
    auto style = MessagePanel::getMessageStyle(54, 1.44f, 800);
    style.textColor = palette::orange;
    panel_->addText(rules, style, {middle, 412}, 290);
    panel_->addRule();
    panel_->addOkButton([this] { dismiss(false); })->setPreferedSize({471, 116});
}
