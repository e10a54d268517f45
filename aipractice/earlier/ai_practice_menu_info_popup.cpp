#include "aipractice/earlier/ai_practice_menu_info_popup.h"

#include "aipractice/ai_art.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/picture_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"

static constexpr Size kSize{1190, 1138};
static constexpr float kRadius = 85;

bool AIPracticeMenuInfoPopup::init(Node* parent, AIPracticeType type)
{
    constexpr float kCloseOverlap = 36;
    if (!VeskPopupViewCC::init(parent, kSize)) return false;
    Node* button = createPictureButton(aiArt::getPicture("ai_button_result_pop_up_close_normal"),
                                       aiArt::getPicture("ai_button_result_pop_up_close_touched"), [this] { close(); });
    place(this, button, {kSize.width, kSize.height - kCloseOverlap}, anchor::bottom)->setName("close");
    addChild(RoundedRect::create(kSize, kRadius, aiArt::kTitleColor));
    if (type == AIPracticeType::basic) createRegularInfo();
    return true;
}

static void addCaptions(Node* page, float x, float width, const std::string& title, const std::string& subtitleKey,
                        Color subtitleColor)
{
    constexpr float kTitleY = 323, kSubtitleY = 416;
    place(page, createLineLabel(title, 80, palette::ink, width), {x, kTitleY});
    place(page, createLineLabel(getAppText(subtitleKey), 40, subtitleColor, width), {x, kSubtitleY});
}

void AIPracticeMenuInfoPopup::createRegularInfo()
{
    constexpr float kMargin = 389, kColumn = 412, kWidestText = 380, kMarkY = 496, kDotY = 704, kDotGap = 12;
    constexpr int kDots = 7;
    auto* levels = place(this, ScrollView::create(), {}, anchor::bottomLeft);
    levels->setName("levels");
    levels->setDirection(ScrollView::Direction::horizontal);
    levels->setScrollBarEnabled(false);
    levels->setContentSize({kSize.width, kSize.height - kRadius});

    float x = kMargin;
    for (int level = 1; level <= AIPracticeManager::kTopLevel; ++level) {
        for (int i = 0; i < kDots && level > 1; ++i) {
            Node* dot = aiArt::createPicture("ai_image_description_pop_up_element_01");
            x = place(levels, dot, {i == 0 ? x : x + kDotGap, kDotY}, anchor::left)->getBoundingBox().maxX();
        }
        std::string title = getAppText("1단계");
        VeskUtil::replace(title, "1", std::to_string(level));
        addCaptions(levels, x + kColumn / 2, kWidestText, title, "기본연습", {82, 197, 255});
        place(levels, aiArt::createPicture(formatText("ai_image_basic_mode_level_mark_%02d_active", level)),
              {x + kColumn / 2, kMarkY}, anchor::bottom);
        x += kColumn;
    }
    levels->setInnerContainerSize({x + kMargin, levels->getContentSize().height});
}

void AIPracticeMenuInfoPopup::createPreparingInfo()
{
    constexpr float kWidestText = 700, kPictureY = 532;
    addCaptions(this, kSize.width / 2, kWidestText, getAppText("업데이트 예정"), "새로운 AI 연산 연습 모드",
                {64, 157, 236});
    place(this, aiArt::createPicture("ai_image_description_pop_up_element_02"), {kSize.width / 2, kPictureY},
          anchor::bottom);
}
