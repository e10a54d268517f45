/*
 * Shows a popup with a button for each language on offer, two in a row, and asks the app to switch
 * as soon as one is tapped. showOver sizes the popup from the screen and shows it; init draws the
 * frame first and then fits the grid of buttons into the space below the rule.
 */
#include "parents/settings/language_select_popup.h"

#include "app/app_controller.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "net/account_manager_cc.h"
#include "parents/common/looks.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"
#include "ui/vesk_layer.h"

using namespace parents;

static constexpr Size kButton{326, 112};

void LanguageSelectPopup::showOver(VeskLayer* screen)
{
    Size room = screen->getContentSize();
    make<LanguageSelectPopup>(nullptr, Size(room.width / 2, room.height * 0.75f))->show(screen, true);
}

static Node* createLanguageButton(const std::string& code)
{
    int type = LanguageManager::getLanguageType(code);
    bool isCurrent = type == LanguageManager::getInstance()->getCurrentLanguageType();
    auto* button = createImageButton(code, "MyInfo/myinfo_button_normal.png",
                                     [type] { AppController::getInstance()->changeLanguage(type); });
    button->loadTexturePressed("MyInfo/myinfo_button_select.png");
    button->setScale9Enabled(true);
    button->setContentSize(kButton);
    button->setTitle(LanguageManager::getLanguageString(type), "Helvetica", 50, palette::blue); // has all scripts
    button->setTitleHighlightColor(palette::ink);
    // The current language is marked and takes no touches, so a tap can't ask for what is already
    // set.
    button->setSelected(isCurrent);
    button->setTouchEnabled(!isCurrent);
    return button;
}

bool LanguageSelectPopup::init(Node* parent, Size size)
{
    if (!VeskPopupViewCC::init(parent, size)) return false;
    auto [width, height] = size;
    float ruleY = height - 240;
    place(this, createImageButton("close", "menu_ui/common_popup_button_close.png", [this] { close(); }),
          {width - 120, height + 48});
    addChild(RoundedRect::create(size, 140, palette::sky));
    place(this,
          VeskLabel::createLabel(getAppText("Language"), 114, {},
                                 VeskFontManager::getInstance()->getVeskItalicFontName(), Color::white),
          {width / 2, height - 128});
    addRectangle(this, Color::white.withAlpha(128), {80, ruleY, width - 160, 4});

    const auto& codes = LanguageManager::getInstance()->languageCodes;
    // One pitch more than there are rows leaves room at both ends. With 5 languages and the rule
    // at 912, 790 / (3 + 1) = 197.5, and the rows stand 197.5, 395 and 592.5 below 850.
    float pitch = (ruleY - 122) / float((codes.size() + 1) / 2 + 1);
    // A button takes at most 0.9 of the pitch, so neighbouring rows don't touch.
    float scale = std::min(getPageScale(), 0.9f * pitch / kButton.height);
    bool inClassroom = AccountManagerCC::getInstance()->isUsedInClassroom();
    for (size_t i = 0; i < codes.size(); ++i) {
        // In a classroom the other languages get no button. Places go by the index in the full
        // list.
        if (inClassroom && codes[i] != "en" && codes[i] != "ko" && codes[i] != "ja") continue;
        place(this, createLanguageButton(codes[i]),
              {width / 2 + (i % 2 ? 0.6f : -0.6f) * kButton.width * scale, ruleY - 62 - pitch * float(i / 2 + 1)})
            ->setScale(scale);
    }
    return true;
}
