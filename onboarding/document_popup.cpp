#include "onboarding/document_popup.h"

#include "engine/widgets/scroll_view.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "onboarding/styles.h"
#include "ui/phone_scale.h"
#include "ui/rounded_rect.h"

namespace Onboarding201910
{

static constexpr Size kView{1600, 750}, kButton{500, 116};
static constexpr float kPartOfWindow = 0.9f, kRadius = 140, kTitleY = 1201, kButtonY = 144;
static constexpr float kTextSize = 36, kTextWidth = 1550, kTextMargin = 20;

static std::string readDocument(const std::string& document)
{
    const LanguageManager* language = LanguageManager::getInstance();
    std::string code = language->isKo() ? "ko" : language->isJa() ? "ja" : "en";
    return Files::getInstance()->getString(getPicture("txt-" + document + "_" + code + ".txt"));
}

static ScrollView* createTextView(const std::string& text)
{
    auto* view = ScrollView::create();
    view->setContentSize(kView);
    view->setScrollBarAutoHide(false);
    VeskLabelV2::Property style = styles::text(kTextSize * getPhoneScale(kView), Color::black);
    style.highlightFontName = VeskFontManager::getInstance()->getVeskExtraBoldFontName();
    style.lineSpacing = 1.3f;
    style.size.width = kTextWidth;
    Node* label = addText(view, text, style, {}, anchor::topLeft);
    view->setInnerContainerSize({kView.width, label->getContentSize().height + 2 * kTextMargin});
    label->setPositionY(view->getInnerContainerSize().height - kTextMargin);
    return view;
}

DocumentPopup* DocumentPopup::create(Node* parent, const std::string& titleKey, const std::string& document)
{
    return make<DocumentPopup>(parent, titleKey, document);
}

bool DocumentPopup::init(Node* parent, const std::string& titleKey, const std::string& document)
{
    Size window = Director::getInstance()->getWinSize();
    if (!VeskPopupViewCC::init(parent, window)) return false;
    setName("document");
    Node* panel = place(this, RoundedRect::create(window * kPartOfWindow, kRadius, Color::white), getMiddle(this));
    Vec2 middle = getMiddle(panel);
    addText(panel, getAppText(titleKey), styles::line(100, kView.width), {middle.x - kView.width / 2, kTitleY},
            anchor::left);
    auto style = styles::pictureButton("button-confirm-normal.png", "button-confirm-touching.png", 50, palette::blue,
                                       Color::white);
    VeskPushButton* button = addButton(panel, "read", getAppText("[onboard]confirm"), style,
                                       {middle.x + kView.width / 2, kButtonY}, [this] { dismiss(false); });
    button->setPreferedSize(kButton);
    button->setAnchorPoint(anchor::right);

    place(panel, createTextView(readDocument(document)), middle);
    return true;
}

} // namespace Onboarding201910
