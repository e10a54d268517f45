#include "engine/widgets/scroll_view.h"
#include "foundation/app_settings.h"
#include "foundation/browser.h"
#include "foundation/language_manager.h"
#include "foundation/mail_sender.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/icon_link.h"
#include "ui/buttons/text_link.h"
#include "ui/place.h"
#include "ui/popups/general_popup.h"
#include "ui/popups/message_panel.h"
#include "ui/text/line_label.h"

namespace
{

struct Notice {
    const char *title, *beforeInstall, *beforeSupport, *afterSupport, *last, *menu, *key, *close;
};

const Notice kKorean{
    "서비스 이전 안내",
    "Vesk Math: School Edition은 2020년11월 30일에 서비스 이전됩니다.\n\n"
    "지금까지 Vesk Math: School Edition을 이용해 주셔서 감사합니다.\n"
    "Vesk Math에서 이 앱과 동일한 기능이 제공되고 있기 때문에 아쉽지만 저희는 이 앱이 아닌 Vesk Math를 통해 서비스를 "
    "통합하기로 하였습니다.\n"
    "보다 좋은 서비스를 제공하기 위함이오니 깊은 양해를 부탁드립니다.\n\n"
    "아래 과정을 통해 Vesk Math에서 동일한 기능을 이용할 수 있습니다.\n\n"
    "1.{Vesk Math를 설치}합니다.\n"
    "2.Parents mode에서 상단 중앙에 있는 classroom 메뉴로 사인인 합니다.\n\n",
    "\n3.문의처 : {",
    "}\n4.School Edition의 Support Key는 잘 메모해 두시기 바랍니다. 서비스 지원을 위해 서포트키를 요청할 수 있습니다. "
    "서포트키는 Parents mode에서 우측 상단에 있습니다.\n\n",
    "\n",
    "교실 메뉴",
    "서포트 키",
    "확인",
};

const Notice kEnglish{
    "Notice of Service Migration",
    "We will migrate the Vesk Math: School Edition app on November 30, 2020.\n\n"
    "Thank you for using Vesk Math: School Edition. To streamline our development and service, we have decided to "
    "offer Vesk Math for the Classroom only through the Vesk Math app. This will provide you with the same curriculum "
    "as Vesk Math: School Edition. We hope you understand.\n\n"
    "All Vesk Math: School Edition app already downloaded on your devices will continue to work; however, they will "
    "no longer get future updates. Accordingly, we recommend you  take the following steps in order to have access to "
    "future updates.\n\n"
    "1. {Install Vesk Math app} to the classroom device(s).\n"
    "2. Go to the Parents page and tap on the classroom menu (found near upper right corner). Sign in with the same "
    "teacher account you used with Vesk Math: School Edition.\n\n",
    "\n3. If you have questions, please email the following information to\n{",
    "}\nVesk Math: School Edition app support key, found on the upper right hand corner of the Teacher page in the "
    "Vesk Math: School Edition app.\n\n",
    "\nThe email address of the Teacher Dashboard account you used with Vesk Math: School Edition app, which can also "
    "be seen on the Teacher page under “My Account”\n",
    "Classroom Menu",
    "Support Key",
    "Confirm",
};

// Texts and pictures, the first at the top.
class Blocks
{
public:
    explicit Blocks(VeskLabelV2::Property style) : style_(std::move(style)) {}

    void addText(const std::string& text, std::function<void()> openLink = {})
    {
        auto* label = createLabel(text, style_);
        blocks_.push_back(label);
        if (openLink) TextLink::addToRun(label, 0, std::move(openLink));
    }

    // With a frame round what the caption names, and a line between them.
    void addScreenshot(const std::string& file, Vec2 frame, float lineScale, const std::string& caption,
                       Vec2 captionPlace)
    {
        auto* picture = Sprite::create(file);
        auto* box = Sprite::create("miscellaneous/image-guide-box-red.png");
        box->setPosition(frame);
        picture->addChild(box);
        auto* line = Sprite::create("miscellaneous/image-guide-line-red.png");
        line->setAnchorPoint({0, 0.5f});
        line->setPosition(box->getContentSize().width, box->getContentSize().height / 2);
        line->setScaleX(lineScale);
        box->addChild(line);

        auto style = style_;
        style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
        place(picture, createLabel(caption, style), Vec2(picture->getContentSize()) + captionPlace, anchor::left);
        blocks_.push_back(picture);
    }

    void fill(ScrollView* view) const
    {
        constexpr float kPictureX = 149;
        float height = 0;
        for (const auto& block : blocks_) height += block->getContentSize().height;
        view->setInnerContainerSize({view->getContentSize().width, height});
        for (const auto& block : blocks_) {
            height -= block->getContentSize().height;
            place(view, block.get(), {dynamic_cast<Sprite*>(block.get()) ? kPictureX : 0, height}, anchor::bottomLeft);
        }
    }

private:
    VeskLabelV2::Property style_;
    std::vector<Ref<Node>> blocks_;
};

} // namespace

void GeneralPopup::drawMigrationNotice()
{
    bool korean = LanguageManager::getInstance()->isKo();
    const Notice& notice = korean ? kKorean : kEnglish;
    showPanel(MessagePanel::create({1948, 1436}));
    panel_->addText(notice.title, MessagePanel::getTitleStyle(80), {105, 1258})->setAnchorPoint({0, 0.5f});

    auto style = MessagePanel::getMessageStyle(44, 1.49f, 1700);
    style.alignment = 0;
    style.underlineHighlight = true;
    Blocks blocks(style);
    blocks.addText(notice.beforeInstall, [] { Browser::openBrowser(getAppSetting("store_page")); });
    blocks.addScreenshot("miscellaneous/ss1.png", {515, 577}, 1, notice.menu, {40, -30});
    blocks.addText(notice.beforeSupport + getAppSetting("support_email") + notice.afterSupport,
                   [] { MailSender::sendContactEmail(); });
    blocks.addScreenshot("miscellaneous/ss2.png", {745, 583}, 0.25f, notice.key, {73, -25});
    blocks.addText(notice.last);
    auto* view = ScrollView::create();
    view->setContentSize({1738, 862});
    view->setPosition(105, 236);
    panel_->addChild(view);
    blocks.fill(view);

    auto* rule = ColorLayer::create(palette::blue, {1748, 6});
    rule->setPosition(100, 198);
    panel_->addChild(rule);
    auto closeStyle = MessagePanel::getTitleStyle(56);
    closeStyle.underlineAll = true;
    auto* link = IconLink::create(Sprite::create("china/button-terms-popup-close-normal.png"), notice.close, closeStyle,
                                  [this] { dismiss(true); });
    link->setPosition(korean ? 1659 : 1559, 112);
    panel_->addChild(link);
}
