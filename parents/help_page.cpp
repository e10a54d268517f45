#include "parents/help_page.h"

#include "foundation/app_settings.h"
#include "foundation/browser.h"
#include "foundation/language_manager.h"
#include "parents/common/looks.h"
#include "ui/buttons/text_link.h"
#include "ui/popups/general_popup_v2.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

using namespace parents;

static constexpr Size kWideCard{1872, 248}, kCard{920, 590};
static constexpr float kWideCardY = 738, kCardY = 116, kCardGap = 32, kTextWidth = 782;
static constexpr Pen kBody{bold, 48}, kNote{regular, 44, {96, 122, 134}};

static Node* createCard(Size size)
{
    return RoundedRect::create(size, 40, {230, 244, 250});
}

static Node* addText(Node* card, const std::string& text, const Pen& pen, Vec2 left, float width = kTextWidth)
{
    auto style = getLineStyle(pen.size, pen.color, 0, pen.getFont());
    style.lineSpacing = 1.5f;
    style.size.width = width;
    return place(card, createLabel(text, style), left, anchor::left);
}

// The setting has an address for each language: "help_page_ko".
static void addWebButton(Node* card, const std::string& titleKey, const std::string& setting, Size size, Vec2 middle)
{
    constexpr ButtonLook kLook{6, 4, palette::yellow, palette::darkInk, palette::ink, kBody};
    std::string address =
        getAppSetting(setting + "_" + LanguageManager::getInstance()->getAppLanguageCode().substr(0, 2));
    auto open = [address] {
        log("open: %s", address.c_str());
        Browser::openBrowser(address);
    };
    place(card, createButton(getAppText(titleKey), size, kLook, open), middle)->setName(setting);
}

static void addCode(Node* card, const std::string& picture)
{
    Node* frame = place(card, RoundedRect::create({236, 236}, 26, Color::white), {620, 64}, anchor::bottomLeft);
    auto* code = place(frame, Sprite::create(picture), getMiddle(frame));
    code->setScale(200 / code->getContentSize().width);
}

static Node* createQuestionsCard()
{
    Node* card = createCard(kWideCard);
    addText(card, getAppText("[parents]help_header"), {bold, 48, palette::blue}, {64, 374}, 0);
    addText(card, getAppText("[parents]help_faq_desc"), kBody, {64, 124}, 0);
    addWebButton(card, "[parents]help_faq_button", "help_page", {392, 104}, {1612, 128});
    place(card, Sprite::create("miscellaneous/parents-help-img.png"), {1428, kWideCard.height}, anchor::bottomLeft);
    return card;
}

static void fillInChinese(Node* chat, Node* follow)
{
    addText(chat, "官方企微客服", kBody, {72, 490});
    addText(chat, "微信扫描二维码，添加官方企微客服，获取更多福利。", kNote, {72, 359});
    addCode(chat, "miscellaneous/img-qrcode.png");
    auto complain = [] {
        GeneralPopupV2::alert(
            "如有涉及未成年人使用相关的投诉或举报，\n请联系官方QQ客服：\n" + getAppSetting("service_number"), {});
    };
    place(chat, TextLink::create("举报/投诉", getLineStyle(32, kNote.color, 0, kNote.getFont()), complain), {72, 87},
          anchor::left);

    addText(follow, "官方微信公众号：柯柯", kBody, {72, 490});
    addText(follow, "扫描二维码，关注官方\n微信公众号。\n获取更多福利活动，\n人工客服1v1支持服务。", kNote, {72, 296});
    addCode(follow, "menu_ui/parents/qr.png");
}

static void fillInKoreanOrJapanese(Node* chat, Node* follow)
{
    Rect text = addText(chat, getAppText("[parents]help_chatsvc_desc"), kBody, {64, 448})->getBoundingBox();
    addText(chat, getAppText("[parents]help_chatsvc_ophour"), kNote, {64, text.minY() - 28})
        ->setAnchorPoint(anchor::topLeft);
    addWebButton(chat, "[parents]help_chatsvc_button", "chat_channel", {372, 106}, {670, 117});

    addText(follow, getAppText("[parents]help_chatsvc_qrscan"), kBody, {64, 448});
    addCode(follow, LanguageManager::getInstance()->isKo() ? "miscellaneous/img-kr-qrcode.png"
                                                           : "miscellaneous/img-jp-qrcode.png");
}

Node* createHelpCards(Size size)
{
    float middle = size.width / 2;
    Node* page = createBox(size);
    place(page, createQuestionsCard(), {middle, kWideCardY}, anchor::bottom);
    Node* chat = place(page, createCard(kCard), {middle - kCardGap / 2, kCardY}, anchor::bottomRight);
    Node* follow = place(page, createCard(kCard), {middle + kCardGap / 2, kCardY}, anchor::bottomLeft);
    if (LanguageManager::getInstance()->isZh())
        fillInChinese(chat, follow);
    else
        fillInKoreanOrJapanese(chat, follow);
    return page;
}

Node* createContactPage(Size size, std::function<void()> write)
{
    constexpr ButtonLook kLook{10, 6, kBarBlue, {16, 112, 174}, kBarBlue, {bold, 60, palette::paper}};
    float middle = size.width / 2;
    Node* page = createBox(size);
    place(page, Sprite::create("menu_ui/parents/image-octopus.png"), {middle, 880});
    place(page, createParagraph(getAppText("[msg]restore_support"), {bold, 60}, 1500, Align::center), {middle, 500});
    place(page, createButton(getAppText("[button]need help? contact us"), {624, 120}, kLook, std::move(write)),
          {middle, 250});
    return page;
}
