#include "foundation/analytics.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/icon_link.h"
#include "ui/buttons/picture_button.h"
#include "ui/place.h"
#include "ui/popups/general_popup.h"
#include "ui/popups/message_panel.h"
#include "ui/text/line_label.h"
#include "ui/vesk_web_view.h"

using Versions = std::vector<std::string>;

// Of the Korean documents, the newest first.
static const Versions kTerms{"20210929", "20160519"};
static const Versions kPolicies{"20231220", "20230801", "20230307", "20210929", "20160519"};

// Lines of plain text keep their ends.
static std::string readDocument(const std::string& file)
{
    std::string html = "<div style=\"font-size: 18px\">";
    for (const std::string& line : VeskUtil::splitWithTrim(Files::getInstance()->getString(file), '\n'))
        html += line.ends_with('>') ? line : line + "<br>";
    return html;
}

void GeneralPopup::drawDocument()
{
    showPanel(MessagePanel::create({1948, 1436}));
    addTab(TermsOfService, "[policy]subscription_tos", 101);
    addTab(PrivacyPolicy, "[policy]subscription_pp", 975);
    showDocument(findDocument());

    VeskPushButton::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = 64;
    style.fontColor = palette::blue;
    style.normalImage = "ui/button11_normal.png";
    style.activeImage = "ui/button11_active.png";
    panel_->addButton(closeMode ? "[onboard]close" : "[button]agree", style, {1669, 148}, [this] {
        Analytics::agreeToPolicy();
        agree();
    });
    if (!closeMode && !LanguageManager::getInstance()->isKo()) addLeaveButton();
}

// The chosen one, too, shows its document anew: that leads back from a page behind a link.
void GeneralPopup::addTab(State document, const std::string& titleKey, float x)
{
    constexpr float kOthersTitleDrop = 5;
    bool chosen = document == state_;
    std::string picture = chosen ? "selected" : "normal";
    auto* tab = place(panel_, Sprite::create("china/button-terms-popup-tap-" + picture + ".png"), {x, 1188},
                      anchor::bottomLeft);
    auto style = MessagePanel::getTitleStyle(80);
    style.size.width = 0.8f * tab->getContentSize().width;
    place(tab, createLabel(getAppText(titleKey), style), getMiddle(tab) - Vec2(0, chosen ? 0 : kOthersTitleDrop));
    tab->addChild(createTouchArea(tab->getContentSize(), [this, document] {
        if (document != state_) selectedVersion_ = "";
        setState(document);
    }));
}

std::string GeneralPopup::findDocument()
{
    std::string file = state_ == TermsOfService ? "document/terms_of_service_" : "document/privacy_policy_";
    const auto* language = LanguageManager::getInstance();
    if (!language->isKo()) return file + (language->isZh() ? "zh" : language->isJa() ? "jp" : "en") + ".html";
    if (state_ == PrivacyPolicy && agreementDocument) return "document/agreement_ko_20230801.html";
    addVersionChooser(state_ == TermsOfService ? kTerms : kPolicies);
    return file + "ko_" + selectedVersion_ + ".html";
}

void GeneralPopup::showDocument(const std::string& file)
{
    log("filapth: %s", file.c_str());
    webView_ = VeskWebView::create({1738, 902}, "", readDocument(file));
    webView_->setPosition(105, 236);
    webView_->setOnDidFinishLoading([this] { webView_->setActivityIndicator(false); });
    webView_->setOnShouldStartLoading([this](Node*, const std::string& url) {
        if (url.find("kids.html") == std::string::npos) return true;
        webView_->loadHTMLString(
            readDocument(LanguageManager::getInstance()->isZh() ? "document/kids_zh.html" : "document/kids.html"));
        return false;
    });
    panel_->addChild(webView_);
}

void GeneralPopup::addLeaveButton()
{
    auto style = MessagePanel::getTitleStyle(56);
    style.textColor = palette::grey;
    auto* link = IconLink::create(Sprite::create("china/button-terms-popup-cancel-normal.png"),
                                  getAppText("不同意并退出App"), style, [] {
                                      VeskAnalytics::dropAll();
                                      Director::getInstance()->end();
                                  });
    link->setPosition(101, 148);
    panel_->addChild(link);
}

// --- Versions

// "2021-09-29"
static std::string formatDate(const std::string& version)
{
    return version.substr(0, 4) + "-" + version.substr(4, 2) + "-" + version.substr(6);
}

static void addRow(Node* parent, int row, const std::string& version, std::function<void()> whenTapped)
{
    constexpr Size kRow{516, 100};
    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = 40;
    style.textColor = palette::blue;
    place(parent, createLabel(formatDate(version), style), {64, (float(row) + 0.5f) * kRow.height}, anchor::left);
    auto* area = createTouchArea(kRow, std::move(whenTapped));
    area->setPosition(0, float(row) * kRow.height);
    parent->addChild(area);
}

void GeneralPopup::addVersionChooser(const Versions& versions)
{
    constexpr Vec2 kPlace{102, 98};
    if (selectedVersion_.empty()) selectedVersion_ = versions[0];
    auto* chosen = Sprite::create("ui/dropdown-base.png");
    auto* list = NineSlice::createCentered("ui/dropdown-bg.png");
    for (Node* node : {static_cast<Node*>(chosen), static_cast<Node*>(list)})
        place(panel_, node, kPlace, anchor::bottomLeft, 1);
    addRow(chosen, 0, selectedVersion_, [chosen, list] {
        chosen->setVisible(false);
        list->setVisible(true);
    });

    list->setVisible(false);
    list->setContentSize({516, 100 * float(versions.size())});
    for (size_t i = 0; i < versions.size(); ++i)
        addRow(list, int(i), versions[i], [this, version = versions[i]] {
            selectedVersion_ = version;
            setState(state_);
        });
    auto* arrow = Sprite::create("ui/dropdown-arrow.png");
    place(list, arrow, {432, 28}, anchor::bottomLeft);
}
