// The cards of ParentsUserDetailScene: the games above, the monsters below.

#include "app/vesk_game_info_cc.h"
#include "foundation/format_text.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_analytics.h"
#include "parents/common/looks.h"
#include "parents/common/server_history.h"
#include "parents/report/parents_user_detail_scene.h"
#include "ui/pie_progress_view.h"
#include "users/user_manager_cc.h"

using namespace parents;

static constexpr float kTitleRow = 114, kInset = 10;
static constexpr float kBand = 362; // on a card's left, with its title
static constexpr float kItemPitch = 350;
static constexpr Size kCount{434, 235};
static constexpr Color kRule{224, 226, 228};

struct ParentsUserDetailScene::CardLook {
    HistoryPopupView2::Tab tab;
    const char *picture, *titleKey, *descriptionKey, *event;
    Color button;
};

Node* ParentsUserDetailScene::addCard(const CardLook& look)
{
    constexpr float kLeft = 59, kButtonTop = 156;
    bool isUpper = look.tab == HistoryPopupView2::Games;
    Size panel = backgroundPanel->getContentSize();
    Size size(panel.width - 2 * kInset, (panel.height - kTitleRow - 60) * (isUpper ? 0.6f : 0.4f));
    Node* card =
        place(backgroundPanel, createStretched(look.picture, size),
              {kInset, isUpper ? panel.height - kTitleRow - kInset - size.height : kInset}, anchor::bottomLeft);

    place(card, Sprite::create("menu_ui/parents_image_element01.png"), {-2, size.height - 5}, anchor::top);
    place(card, createLine(getAppText(look.titleKey), {bold, 40}, {280, 50}), {kLeft, size.height - 96},
          anchor::bottomLeft);
    Label* description = createParagraph(getAppText(look.descriptionKey), {regular, 24, Color::black}, 255);
    place(card, description, {kLeft, size.height - 116}, anchor::topLeft);
    description->setScale(
        std::min(1.f, (description->getPositionY() - kButtonTop - kInset) / description->getContentSize().height));

    auto showDetail = [this, look] {
        if (look.event) VeskAnalytics::trackEvent(look.event);
        showHistory(look.tab, true);
    };
    ButtonLook button{6, 2, look.button, Color::white, Color::white, {extraBold, 40, Color::white}};
    place(card, createButton(getAppText("[parents]detail"), {256, 80}, button, showDetail), {181, 116})
        ->setName(isUpper ? "gameDetail" : "monsterDetail");
    return card;
}

// A picture with a title and a line below, which hang down from the place.
static void addItem(Node* card, Vec2 topLeft, const std::string& picture, const std::string& title,
                    const std::string& subtitle)
{
    constexpr float kScale = 0.7f, kWidth = 280, kTitleHeight = 100, kTitleSize = 34;
    place(card, createThumbnail(picture), topLeft, anchor::topLeft)->setScale(kScale);

    Label* label = createParagraph(title, {regular, kTitleSize}, kWidth);
    if (float room = kTitleHeight / label->getContentSize().height; room < 1)
        label = createParagraph(title, {regular, kTitleSize * std::max(room, 0.7f)}, kWidth);
    place(card, label, topLeft - Vec2(0, 220), anchor::topLeft);
    place(card, createLine(subtitle, {regular, 28, kFaint}, {kWidth, 35}),
          {topLeft.x, label->getBoundingBox().minY() - 10}, anchor::topLeft);
}

// The last item is the first one to begin less than `room` before the strip's end.
static size_t countItems(float stripWidth, float room)
{
    return size_t(std::max(0.f, std::floor((stripWidth - room) / kItemPitch) + 2));
}

// --- Games

static void addCount(Node* card, int column, float textX, const std::string& first, const std::string& second,
                     int count, Color color)
{
    Node* box = place(card, createBox(kCount), {kBand + kCount.width * float(column), card->getContentSize().height},
                      anchor::topLeft);
    box->setName("count" + std::to_string(column + 1));
    Node* number = place(box, createLine(std::to_string(count), {regular, 60, color}, {250, 100}),
                         {kCount.width - 50, 50}, anchor::bottomRight);
    place(box, createLine(first, {bold, 30}, {kCount.width - textX, 50}), {textX, kCount.height - 60}, anchor::topLeft);
    place(box, createParagraph(second, {bold, 30}, number->getBoundingBox().minX() - textX - 20),
          {textX, kCount.height - 100}, anchor::topLeft);
}

static void addCounts(Node* card, const ServerHistory& history)
{
    auto addPlayed = [card](int column, float textX, const std::string& period, int count) {
        std::string first = getAppText("[parents]problem_solved"), second = period;
        if (LanguageManager::getInstance()->isZh()) std::swap(first, second);
        addCount(card, column, textX, first, second, count, palette::blue);
    };
    addPlayed(0, 63, fillText(getAppText("[parents]problem_num_in_hour"), {"24"}), history.gamesInDay);
    addPlayed(1, 42, fillText(getAppText("[parents]problem_num_in_day"), {"7"}), history.gamesInWeek);
    addCount(card, 2, 44, getAppText("[parents]problem_recommended"),
             fillText(getAppText("[parents]problem_recommended_in_week"), {"7"}),
             ChildReportData::kRecommendedGamesAWeek, {187, 187, 187});

    auto [width, height] = card->getContentSize();
    addRectangle(card, kRule, {kBand + kCount.width - 1, height - 175, 2, 115});
    place(card, Sprite::create("menu_ui/dotline.png"), {kBand + 2 * kCount.width, height - 60}, anchor::top);
    addRectangle(card, kRule, {kBand, height - kCount.height, width - kBand - 2, 2});
}

void ParentsUserDetailScene::createProblemProgressView()
{
    Node* card = addCard({HistoryPopupView2::Games,
                          "menu_ui/parents_image_bg02.png",
                          "[parents]problem_title",
                          "[parents]problem_desc",
                          "vmReportProgress",
                          {254, 197, 62}});
    ServerHistory history = ServerHistory::read();
    addCounts(card, history);

    Size strip(card->getContentSize().width - kBand, card->getContentSize().height - kCount.height);
    Vec2 corner(kBand + 63, strip.height - 40);
    place(card, createLine(getAppText("[parents]problem_recent"), {bold, 30}, {600, 50}), corner, anchor::topLeft);
    for (size_t i = 0; i < std::min(history.games.size(), countItems(strip.width, 580)); ++i) {
        const ServerHistory::Game& game = history.games[i];
        addItem(card, corner + Vec2(kItemPitch * float(i), -50), game.info->freeChoiceThumbnail, game.info->title,
                UserManagerCC::localizedTimeGap(game.lastTime) + " / " + getAppText("[parents]level") +
                    std::to_string(game.level));
    }
    if (!history.games.empty()) return;
    Node* message = place(card, createLine(getAppText("[parents]no_history"), {regular, 34}, {strip.width - 70, 0}),
                          Vec2(strip) / 2 + Vec2(kBand + 40, 0));
    place(message, Sprite::create("menu_ui/little_monster.png"), {-20, getMiddle(message).y}, anchor::right);
}

// --- Monsters

void ParentsUserDetailScene::addMonsterCard(const CardLook& look, Color color, size_t most)
{
    constexpr float kStripX = 709;
    Node* card = addCard(look);
    auto [width, height] = card->getContentSize();

    auto* pie =
        PieProgressView::create({210, 210}, 30, float(reportData.levelPercent) / 100, color.withAlpha(51), color);
    place(card, pie, {kBand + 169, height - 151});
    place(pie, createLine(reportData.monsterTitle, {regular, 32}, {330, 0}), {105, -10}, anchor::top);
    place(pie, createLine(reportData.monsterProgress, {regular, 26, kFaint}, {330, 0}), {105, -60}, anchor::top);

    addRectangle(card, kRule, {kStripX - 14, height - 258, 2, 198});
    size_t count = std::min({reportData.recentMonsters.size(), most, countItems(width - kStripX, 720)});
    for (size_t i = 0; i < count; ++i) {
        const ChildReportData::Monster& monster = reportData.recentMonsters[i];
        addItem(card, {kStripX + 66 + kItemPitch * float(i), height - 60}, monster.picture, monster.name,
                monster.timeText);
    }
}

void ParentsUserDetailScene::createMonsterProgressView()
{
    addMonsterCard({HistoryPopupView2::Monsters,
                    "menu_ui/parents_image_bg03.png",
                    "[parents]assess_title",
                    "[parents]assess_desc",
                    "vmReportMonster",
                    {169, 144, 252}},
                   {134, 100, 237}, SIZE_MAX);
}

void ParentsUserDetailScene::createChallengeProgressView()
{
    constexpr int kFirstLevel = 7;
    if (reportData.level < kFirstLevel) return;
    addMonsterCard({HistoryPopupView2::Monsters,
                    "menu_ui/parents_image_bg04.png",
                    "[parents]challenges",
                    "[parents]challenge_detail",
                    nullptr,
                    {102, 178, 255}},
                   {63, 148, 234}, 5);
}
