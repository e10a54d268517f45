#include "menus/home/debug_tts_popup.h"

#include <algorithm>

#include "audio/tts_manager.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/speech/speaker_button.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_button_cc.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"
#include "ui/text/vesk_edit_box.h"
#include "ui/text/vesk_label_v2.h"

// From the top of the list down.
static constexpr float kControlsY = -150, kSpeakY = -450, kPhrasesY = -650, kMargin = 100;

DebugTTSPopup* DebugTTSPopup::create(Node* parent)
{
    return make<DebugTTSPopup>(parent);
}

bool DebugTTSPopup::init(Node* parent)
{
    Size window = Director::getInstance()->getWinSize();
    if (!VeskPopupViewCC::init(parent, window)) return false;
    auto* scroll = ScrollView::create();
    scroll->setContentSize(window);
    addChild(scroll);
    speaker_ = HalvoGameCommon::SpeakerButton::create("", "");
    speaker_->setPosition(-300, -300); // only heard
    addChild(speaker_);

    auto* content = Node::create();
    addControls(content);
    float height = std::max(window.height, addPhrases(content));
    content->setPosition(0, height);
    scroll->addChild(content);
    scroll->setInnerContainerSize({window.width, height});
    return true;
}

void DebugTTSPopup::speak(const std::string& text)
{
    speaker_->setTTSInfo(text);
    speaker_->play();
}

void DebugTTSPopup::addControls(Node* content)
{
    const auto* fonts = VeskFontManager::getInstance();
    float width = getContentSize().width;

    auto* reading = VeskButtonCC::createButton();
    auto showReading = [=, this] {
        reading->setTitle(cardinal_ ? "Cardinal ON" : "Cardinal OFF", fonts->getVeskRegularFontName(), 50,
                          palette::paper);
    };
    showReading();
    reading->setAnchorPoint({0, 0.5f});
    reading->setPosition(50, kControlsY);
    reading->addPressedBlock([=, this] {
        cardinal_ = !cardinal_;
        showReading();
    });
    content->addChild(reading);

    VeskEditBox::Property field;
    field.normalImage = "onboarding201910/button-input-normal.png";
    field.activeImage = "onboarding201910/button-input-selected.png";
    auto* box = VeskEditBox::create();
    box->initWithInfo("", field);
    place(content, box, {width / 2, kControlsY});

    VeskPushButton::Property style;
    style.normalImage = "onboarding201910/button-confirm-yellow-normal.png";
    style.activeImage = "onboarding201910/button-confirm-yellow-touched.png";
    style.fontName = fonts->getOpenSansExtraBoldFontName();
    auto* speech = VeskPushButton::create();
    speech->drawWithProperty("SPEECH", style, [=, this](const std::string&) {
        std::string text = box->getString();
        speak(cardinal_ ? HalvoGameCommon::TTSManager::getInstance()->convertToSSMLCardinal(text) : text);
    });
    speech->setPosition(width / 2, kSpeakY);
    content->addChild(speech);

    style = {};
    style.normalImage = "menu_ui/parents_userinfo-depth03_button_close.png";
    auto* close = VeskPushButton::create();
    close->drawWithProperty("", style, [this](const std::string&) { dismiss(false); });
    close->setName("close");
    close->setPosition(width - kMargin, kControlsY);
    content->addChild(close);
}

float DebugTTSPopup::addPhrases(Node* content)
{
    VeskLabelV2::Property style;
    style.fontSize = 40;
    style.textColor = Color::white;
    std::string language = LanguageManager::getInstance()->getAppLanguageCode();
    Vec2 pen(kMargin, kPhrasesY);
    for (auto& row : VeskUtil::readCSV(Files::getInstance()->getString("data/tts.csv"))) {
        if (row[0] != language) continue;
        row.resize(3);
        auto* label = createLabel(row[1], style);
        auto [width, height] = label->getContentSize();
        place(content, label, pen, anchor::left);
        place(content, createTouchArea({width, 2 * height}, [this, spoken = row[2]] { speak(spoken); }), pen,
              anchor::left);
        pen.x += width + 50;
        if (pen.x > getContentSize().width - kMargin) pen = {kMargin, pen.y - 2 * height};
    }
    return -pen.y + kMargin;
}
