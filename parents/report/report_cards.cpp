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
// An item's texts are laid out 280 wide, which leaves 70 free before the next item begins.
static constexpr float kItemPitch = 350;
static constexpr float kCountWidth = 434;
static constexpr Color kRule{224, 226, 228};

namespace
{

// A phone's enlarged panel is lower than a tablet's. "Drops" go down from the top of what holds the thing.
struct Heights {
    // What the two cards leave free of the panel's height below the title row. The insets at top
    // and bottom take 20 of it, so the gap between the cards is 40 on a tablet and 14 on a phone.
    float besideCards;
    float titleDrop, buttonY;
    float counts, countDrop;
    float headingDrop;
    float pictureScale, itemTitleDrop, itemTitle;
    float monstersDrop, pieDrop;
};

const Heights& getHeights()
{
    // The values are matched to the fields by position, so moving or adding a field means changing
    // both lists.
    static constexpr Heights tablet{60, 96, 116, 235, 60, 40, 0.7f, 220, 100, 60, 151};
    static constexpr Heights phone{34, 76, 62, 140, 30, 18, 0.6f, 190, 50, 24, 124};
    return getPageScale() > 1 ? phone : tablet;
}

} // namespace

// The tab decides more than what the button opens: Games makes it the upper card with the button
// name gameDetail, another tab the lower card with monsterDetail. The event may be null, and then
// a tap isn't tracked.
struct ParentsUserDetailScene::CardLook {
    HistoryPopupView2::Tab tab;
    const char *picture, *titleKey, *descriptionKey, *event;
    Color button;
};

// Builds what the cards have in common and gives back the card for the callers to fill. Needs
// backgroundPanel_ to exist, as sizes and places come from it.
Node* ParentsUserDetailScene::addCard(const CardLook& look)
{
    constexpr float kLeft = 59;
    constexpr Size kButton{256, 80};
    const Heights& h = getHeights();
    bool isUpper = look.tab == HistoryPopupView2::Games;
    Size panel = backgroundPanel_->getContentSize();
    // On a tablet with a panel 1174 high, 1174 - 114 - 60 leaves 1000: the games get 600 and the
    // monsters 400.
    Size size(panel.width - 2 * kInset, (panel.height - kTitleRow - h.besideCards) * (isUpper ? 0.6f : 0.4f));
    Node* card =
        place(backgroundPanel_, createStretched(look.picture, size),
              {kInset, isUpper ? panel.height - kTitleRow - kInset - size.height : kInset}, anchor::bottomLeft);

    place(card, Sprite::create("menu_ui/parents_image_element01.png"), {-2, size.height - 5}, anchor::top);
    place(card, createLine(getAppText(look.titleKey), {bold, 40}, {280, 50}), {kLeft, size.height - h.titleDrop},
          anchor::bottomLeft);
    Label* description = createParagraph(getAppText(look.descriptionKey), {regular, 24, Color::black}, 255);
    place(card, description, {kLeft, size.height - h.titleDrop - 20}, anchor::topLeft);
    // The description hangs from its top, so this is the height from there to the button's upper
    // edge, less a margin of 10. A longer text is scaled down to fit; a shorter one isn't
    // enlarged.
    float room = description->getPositionY() - h.buttonY - kButton.height / 2 - kInset;
    description->setScale(std::min(1.f, room / description->getContentSize().height));

    // Takes look by value, since the callers pass a temporary that is gone by the time of a tap.
    auto showDetail = [this, look] {
        if (look.event) VeskAnalytics::trackEvent(look.event);
        showHistory(look.tab, true);
    };
    ButtonLook button{6, 2, look.button, Color::white, Color::white, {extraBold, 40, Color::white}};
    place(card, createButton(getAppText("[parents]detail"), kButton, button, showDetail), {181, h.buttonY})
        ->setName(isUpper ? "gameDetail" : "monsterDetail");
    return card;
}

// A picture with a title and a line below, which hang down from the place.
static void addItem(Node* card, Vec2 topLeft, const std::string& picture, const std::string& title,
                    const std::string& subtitle)
{
    constexpr float kWidth = 280, kTitleSize = 34;
    const Heights& h = getHeights();
    place(card, createThumbnail(picture), topLeft, anchor::topLeft)->setScale(h.pictureScale);

    Label* label = createParagraph(title, {regular, kTitleSize}, kWidth);
    // A title that is too high is laid out again in smaller type, but not below 0.7 of the size.
    // On a phone, 50 for a title 80 high gives 0.625, so it is set at 0.7 * 34 = 23.8.
    if (float room = h.itemTitle / label->getContentSize().height; room < 1)
        label = createParagraph(title, {regular, kTitleSize * std::max(room, 0.7f)}, kWidth);
    place(card, label, topLeft - Vec2(0, h.itemTitleDrop), anchor::topLeft);
    // Hangs from the title's real lower edge, so it moves down with a title of several lines.
    place(card, createLine(subtitle, {regular, 28, kFaint}, {kWidth, 35}),
          {topLeft.x, label->getBoundingBox().minY() - 10}, anchor::topLeft);
}

// The last item is the first one to begin less than `room` before the strip's end.
static size_t countItems(float stripWidth, float room)
{
    // A strip 1600 wide with a room of 580 gives floor(1020 / 350) + 2 = 4 items, at 0, 350, 700
    // and 1050; the last begins 550 before the end. The max keeps a negative number, from a very
    // narrow strip, out of the cast to an unsigned type.
    return size_t(std::max(0.f, std::floor((stripWidth - room) / kItemPitch) + 2));
}

// --- Games

static void addCount(Node* card, int column, float textX, const std::string& first, const std::string& second,
                     int count, Color color)
{
    const Heights& h = getHeights();
    float top = h.counts - h.countDrop;
    Node* box = place(card, createBox({kCountWidth, h.counts}),
                      {kBand + kCountWidth * float(column), card->getContentSize().height}, anchor::topLeft);
    box->setName("count" + std::to_string(column + 1));
    Node* number = place(box, createLine(std::to_string(count), {regular, 60, color}, {250, 100}),
                         {kCountWidth - 50, h.countDrop - 10}, anchor::bottomRight);
    // The number is placed first because its width decides what is left for the two lines: from
    // textX to 10 before its left edge.
    float room = number->getBoundingBox().minX() - textX - 10;
    Node* lines[] = {createLine(first, {bold, 30}, {room, 50}), createLine(second, {bold, 30}, {room, 50})};
    // Each line was fitted to the room by itself; the smaller scale for both keeps them the same
    // size.
    float scale = std::min(lines[0]->getScale(), lines[1]->getScale());
    for (Node* line : lines) {
        line->setScale(scale);
        place(box, line, {textX, top}, anchor::topLeft);
        top -= 40;
    }
}

static void addCounts(Node* card, const ServerHistory& history)
{
    constexpr float kRuleHeight = 115;
    auto addPlayed = [card](int column, float textX, const std::string& period, int count) {
        std::string first = getAppText("[parents]problem_solved"), second = period;
        // In Chinese the period comes before the phrase for solved problems, elsewhere after it.
        if (LanguageManager::getInstance()->isZh()) std::swap(first, second);
        addCount(card, column, textX, first, second, count, palette::blue);
    };
    addPlayed(0, 63, fillText(getAppText("[parents]problem_num_in_hour"), {"24"}), history.gamesInDay);
    addPlayed(1, 42, fillText(getAppText("[parents]problem_num_in_day"), {"7"}), history.gamesInWeek);
    addCount(card, 2, 44, getAppText("[parents]problem_recommended"),
             fillText(getAppText("[parents]problem_recommended_in_week"), {"7"}),
             ChildReportData::kRecommendedGamesAWeek, kFaint);

    auto [width, height] = card->getContentSize();
    float counts = getHeights().counts, middle = height - counts / 2;
    addRectangle(card, kRule, {kBand + kCountWidth - 1, middle - kRuleHeight / 2, 2, kRuleHeight});
    place(card, Sprite::create("menu_ui/dotline.png"), {kBand + 2 * kCountWidth, middle});
    addRectangle(card, kRule, {kBand, height - counts, width - kBand - 2, 2});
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

    Size strip(card->getContentSize().width - kBand, card->getContentSize().height - getHeights().counts);
    Vec2 corner(kBand + 63, strip.height - getHeights().headingDrop);
    place(card, createLine(getAppText("[parents]problem_recent"), {bold, 30}, {600, 50}), corner, anchor::topLeft);
    for (size_t i = 0; i < std::min(history.games.size(), countItems(strip.width, 580)); ++i) {
        const ServerHistory::Game& game = history.games[i];
        addItem(card, corner + Vec2(kItemPitch * float(i), -50), game.info->freeChoiceThumbnail, game.info->title,
                UserManagerCC::localizedTimeGap(game.lastTime) + " / " + getAppText("[parents]level") +
                    std::to_string(game.level));
    }
    // Half the strip is its middle measured from its own corner; adding kBand turns this into the
    // card's coordinates.
    if (history.games.empty())
        place(card, createNoGamesMessage(strip.width - 70), Vec2(strip) / 2 + Vec2(kBand + 40, 0));
}

// --- Monsters

void ParentsUserDetailScene::addMonsterCard(const CardLook& look, Color color, size_t most)
{
    constexpr float kStripX = 709;
    Node* card = addCard(look);
    auto [width, height] = card->getContentSize();

    auto* pie =
        PieProgressView::create({210, 210}, 30, float(reportData_.levelPercent) / 100, color.withAlpha(51), color);
    place(card, pie, {kBand + 169, height - getHeights().pieDrop});
    // Placed in the pie's own coordinates: 105 is the middle of its 210, and the negative heights
    // put the texts below it.
    place(pie, createLine(reportData_.monsterTitle, {regular, 32}, {330, 0}), {105, -10}, anchor::top);
    place(pie, createLine(reportData_.monsterProgress, {regular, 26, kFaint}, {330, 0}), {105, -60}, anchor::top);

    float top = height - getHeights().monstersDrop;
    addRectangle(card, kRule, {kStripX - 14, top - 198, 2, 198});
    // A card 2028 wide leaves 1319 for the strip, and (1319 - 720) / 350 gives 1 + 2 = 3 items,
    // fewer if the list is shorter or the caller's limit lower.
    size_t count = std::min({reportData_.recentMonsters.size(), most, countItems(width - kStripX, 720)});
    for (size_t i = 0; i < count; ++i) {
        const ChildReportData::Monster& monster = reportData_.recentMonsters[i];
        addItem(card, {kStripX + 66 + kItemPitch * float(i), top}, monster.picture, monster.name, monster.timeText);
    }
}

void ParentsUserDetailScene::createMonsterProgressView()
{
    // SIZE_MAX sets no limit of its own, so the list and the width alone decide how many monsters
    // show.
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
    // Below level 7 nothing is added and the monsters' card stays in view.
    if (reportData_.level < kFirstLevel) return;
    // The same tab gives this card the size and place of the monsters' card, so it covers that one
    // only if it is added after it.
    addMonsterCard({HistoryPopupView2::Monsters,
                    "menu_ui/parents_image_bg04.png",
                    "[parents]challenges",
                    "[parents]challenge_detail",
                    nullptr,
                    {102, 178, 255}},
                   {63, 148, 234}, 5);
}
