#include "profiles/learning_options.h"

#include "engine/widgets/scroll_view.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/fyi_view.h"
#include "ui/text/vesk_label.h"
#include "ui/vesk_layer.h"

std::vector<LearningOption> getOfferedOptions()
{
    using Options = ProfileDraft::Options;
    const auto* language = LanguageManager::getInstance();
    std::vector<LearningOption> options;
    if (language->isUsingAlphabet()) options.push_back({"dyslexic", "Dyslexic Font", &Options::dyslexicFont});
    options.push_back({"keypad", "Keypad Mode", &Options::numpad});
    options.push_back({"leftHanded", "Left-handed Mode", &Options::leftHanded});
    options.push_back({"help", "Help Button", &Options::help});
    if (language->isEnglish()) options.push_back({"metric", "Metric System Only", &Options::metricOnly});
    return options;
}

static constexpr Size kList{1160, 1000};

// Above `bottom`; gives where the next one begins.
static float addExplanation(Node* list, float bottom, const std::string& picture, const std::string& title,
                            const std::string& description)
{
    constexpr float kGap = 20, kTitleHeight = 60;
    const auto* fonts = VeskFontManager::getInstance();
    auto* image = Sprite::create(picture);
    auto [imageWidth, imageHeight] = image->getContentSize();
    float x = imageWidth + 28, width = kList.width - imageWidth - 68;
    auto* heading = VeskLabel::createLabelToFitWidth(title, 40, {width, kTitleHeight}, fonts->getVeskSemiBoldFontName(),
                                                     palette::blue);
    auto* text = VeskLabel::createLabelMultiline(description, 32, {width, imageHeight - kTitleHeight - kGap},
                                                 fonts->getVeskRegularFontName(), palette::blue);

    float top = bottom + 50 + std::max(imageHeight, kTitleHeight + text->getContentSize().height + 2 * kGap);
    place(list, image, {0, top}, anchor::topLeft);
    place(list, heading, {x, top - kGap}, anchor::topLeft);
    place(list, text, {x, top - kTitleHeight - 2 * kGap}, anchor::topLeft);
    return top - kGap;
}

void showOptionsInfo(VeskLayer* screen)
{
    auto* list = ScrollView::create();
    list->setContentSize(kList);
    float height = 0;
    auto add = [&](const std::string& picture, const std::string& titleKey, const std::string& descriptionKey) {
        height = addExplanation(list, height, picture, getAppText(titleKey), getAppText(descriptionKey));
    };
    if (LanguageManager::getInstance()->isUsingAlphabet())
        add("user/info_image_dyslexic.png", "Dyslexic Font", "dyslexic_font_desc");
    add("user/info_image_keypad.png", "Number key pad", "number_key_pad_desc");
    add("user/info_image_lefthand.png", "Left handed", "left_handed_desc");
    add("user/info_image_help.png", "Help Button", "help_button_desc");

    auto* popup = FYIView::create(screen, getAppText("Accessibility Options"), list);
    list->setInnerContainerSize({kList.width, height + 40});
    popup->show(screen, true);
}
