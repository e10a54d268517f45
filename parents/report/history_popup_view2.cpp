/*
 * Builds one sheet with two tabs and a page for each, games and monsters; both pages exist from
 * the start and setTab only switches which is visible. Rows share the same helpers and column
 * positions. Monster rows are made at once, while game rows come in up to two batches from games_,
 * with rowCount_ marking how far they have got. The row buttons hand over to the report scene,
 * which starts the game.
 */
#include "parents/report/history_popup_view2.h"

#include "app/vesk_game_info_cc.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/vesk_analytics.h"
#include "parents/common/looks.h"
#include "parents/report/parents_user_detail_scene.h"
#include "tables/monster_information_cc.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/rounded_button.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/rounded_rect.h"

#include "users/user_manager_cc.h"

using namespace parents;

// These are measures on the unscaled sheet. The row pitch is the row height plus 2, so
// neighbouring rows never overlap.
static constexpr Size kPopup{1930, 1442}, kTab{600, 112}, kHeader{kPopup.width, 84}, kRow{kPopup.width, 140};
static constexpr float kRadius = 30, kRowPitch = 142, kLegendHeight = 112, kRowY = kRow.height / 2;
static constexpr float kDotX = 60, kPictureX = 100, kPictureWidth = 132, kNameX = kPictureX + kPictureWidth + 30;
// The columns' middles
static constexpr float kWhatX = 166, kLevelX = 752, kTriesX = 990, kWonX = 1186, kLostX = 1386, kLastX = 1592,
                       kGoX = 1786;
static constexpr Color kGameColor{255, 198, 41}, kGameTitles{120, 70, 30};
static constexpr Color kMonsterColor{169, 141, 255}, kMonsterTitles{0, 0, 0, 178};
// Half of full opacity, for monsters not yet met and for go buttons that can't be used.
static constexpr int kPale = 127;

bool HistoryPopupView2::init(ParentsUserDetailScene* report)
{
    // Only the width follows the window. At 1024 wide the scale is 0.5: the popup is 965 by 1442,
    // and the sheet is made 1442 / 0.5 = 2884 high so that it still fills the height after
    // scaling. A narrow window therefore shows more rows, not a shorter popup.
    float scale = Director::getInstance()->getWinSize().width / 2048;
    if (!VeskPopupViewCC::init(report, {kPopup.width * scale, kPopup.height})) return false;
    reportScene_ = report;
    setAllowDismissByTouchingOutside(true);
    // The sheet must exist before the tabs and pages, which take their height from it.
    sheet_ = createBox({kPopup.width, kPopup.height / scale});
    sheet_->setScale(scale);
    addChild(sheet_);

    addCloseButtons();
    addTab(Games, "[parents]problem_title", kGameColor, "vmReportProgresstab");
    addTab(Monsters, "[parents]assess_title", kMonsterColor, "vmReportMonstertab");
    // Neither page is hidden here; showHistory picks one with setTab before it shows the popup.
    createGamePage();
    createMonsterPage();
    return true;
}

// Needs both pages to exist. Any value but Games shows the monsters, so exactly one page is
// visible afterwards.
void HistoryPopupView2::setTab(Tab tab)
{
    currentTab_ = tab;
    gamePage_->setVisible(tab == Games);
    monsterPage_->setVisible(tab != Games);
}

// --- The frame

void HistoryPopupView2::addCloseButtons()
{
    auto leave = [this] {
        VeskAnalytics::trackEvent("vmReportMoreClose");
        dismiss(true);
    };
    // The word also rebuilds the report, while the icon just closes. The rebuild goes first: with
    // the popup still open, onStart keeps the report's new buttons hidden, and closing then brings
    // them back.
    auto refreshAndLeave = [this, leave] {
        reportScene_->onStart();
        leave();
    };
    Node* icon = createImageButton("closeHistory", "menu_ui/parents_userinfo-depth03_button_close.png", leave);
    place(sheet_, icon, Vec2(sheet_->getContentSize()) - Vec2(50, 50), anchor::right);
    place(sheet_, createLink(getAppText("[parents]close"), {regular, 40, Color::white}, refreshAndLeave),
          {icon->getBoundingBox().minX() - 18, icon->getPositionY() + 5}, anchor::right)
        ->setName("closeHistoryText");
}

void HistoryPopupView2::addTab(Tab tab, const std::string& titleKey, Color color, const std::string& event)
{
    auto* button = RoundedButton::create(kTab, kRadius, color);
    button->setName(tab == Games ? "gamesTab" : "monstersTab");
    button->setTitle(getAppText(titleKey), Pen{regular, 60}.getFont(), 60, palette::ink);
    // Filling the bottom corners lets the tab join the page below it without notches.
    button->fillCorner(RoundedRect::bottomLeft);
    button->fillCorner(RoundedRect::bottomRight);
    button->touchUpInsideBlock = [this, tab, event] {
        VeskAnalytics::trackEvent(event);
        setTab(tab);
    };
    place(sheet_, button, {tab == Games ? 0 : kTab.width, sheet_->getContentSize().height}, anchor::topLeft);
}

static void addDot(Node* parent, float y)
{
    place(parent, Sprite::create("menu_ui/orangedot_icon.png"), {kDotX, y}, anchor::left)->setName("dot");
}

// The white sheet under the tabs, with its legend and an empty "header".
Node* HistoryPopupView2::addPage(Color color, const std::string& legendKey)
{
    // The white sheet is shorter than the page area by the header, which sits on top of it as a
    // child beyond its bounds. At scale 1 the area is 1442 - 112 = 1330, the sheet 1246, and the
    // header covers 1246 to 1330.
    Size size(kPopup.width, sheet_->getContentSize().height - kTab.height);
    auto* page = RoundedRect::create({size.width, size.height - kHeader.height}, kRadius, Color::white);
    page->fillCorner(RoundedRect::topLeft);
    page->fillCorner(RoundedRect::topRight);
    sheet_->addChild(page);

    auto* header = RoundedRect::create(kHeader, kRadius, color);
    for (auto corner : {RoundedRect::topLeft, RoundedRect::bottomLeft, RoundedRect::bottomRight})
        header->fillCorner(corner);
    // The page makers find the header again by this name.
    place(page, header, {0, size.height}, anchor::topLeft)->setName("header");

    place(page, Sprite::create("menu_ui/orangedot_icon.png"), {kDotX, kLegendHeight / 2}, anchor::left);
    place(page, createLine(getAppText(legendKey), {regular, 28, {255, 103, 0}}), {kPictureX, kLegendHeight / 2},
          anchor::left);
    return page;
}

// The inner height is reserved for all rows, even those made later, so adding rows never moves the
// ones already there. At scale 1 the list is 1246 - 112 = 1134 high: 7 rows take 994 and stay
// still, 8 take 1136 and scroll.
ScrollView* HistoryPopupView2::addList(Node* page, size_t rows)
{
    Size size(kPopup.width, page->getContentSize().height - kLegendHeight);
    float height = kRowPitch * float(rows);
    auto* list = ScrollView::create();
    list->setContentSize(size);
    list->setInnerContainerSize({size.width, height});
    list->setTouchEnabled(height > size.height);
    return place(page, list, {0, kLegendHeight}, anchor::bottomLeft);
}

static Pen getTitlePen(Color color)
{
    return {regular, 28, color};
}

static void addTitles(Node* header, Color color, std::initializer_list<std::pair<float, const char*>> titles)
{
    for (auto [x, key] : titles)
        place(header, createLine(getAppText(key), getTitlePen(color), {200, 0}), {x, kHeader.height / 2});
}

// --- What all rows have

static Node* addRow(ScrollView* list, size_t index)
{
    // Rows hang from the top of the inner container, whose height must be final by now. With 8
    // rows in 1136, index 0 starts at 994 and index 7 at 0.
    Node* row = place(list, createBox(kRow), {0, list->getInnerContainerSize().height - kRowPitch * float(index + 1)},
                      anchor::bottomLeft);
    addRectangle(row, {221, 223, 225}, {0, 0, kRow.width, 2});
    return row;
}

static Node* addPicture(Node* row, const std::string& file)
{
    Sprite* picture = place(row, createThumbnail(file), {kPictureX, kRowY}, anchor::left);
    // Scaled by width alone, so the height keeps its proportion: a picture 264 wide gets 0.5.
    picture->setScale(kPictureWidth / picture->getContentSize().width);
    return picture;
}

static void addName(Node* row, const std::string& name, float width, Callback tapped)
{
    Node* link = place(row, createLink(name, {regular, 34}, std::move(tapped)), {kNameX, kRowY}, anchor::left);
    // A long name shrinks to fit but a short one is never enlarged: in 440, a name 550 wide gets
    // 0.8 and one 300 wide stays at 1.
    link->setScale(std::min(1.f, width / link->getContentSize().width));
}

static void addCounts(Node* row, int won, int lost)
{
    // Tries are not stored anywhere; they are the sum of the other two columns.
    for (auto [x, count] : {std::pair{kTriesX, won + lost}, {kWonX, won}, {kLostX, lost}})
        place(row, createLine(std::to_string(count), {regular, 60}), {x, kRowY});
}

static void addLastTry(Node* row, const std::string& text)
{
    place(row, createLine(text, {regular, 30, kFaint}, {220, 0}), {kLastX, kRowY});
}

static void addGoButton(Node* row, const std::string& what, bool enabled, Callback tapped)
{
    auto* button = place(row, createImageButton("go-" + what, "menu_ui/go_btn.png", std::move(tapped)), {kGoX, kRowY});
    button->setTouchEnabled(enabled);
    if (!enabled) button->setOpacity(kPale);
}

// --- Games

void HistoryPopupView2::createGamePage()
{
    constexpr size_t kFirstRows = 100;
    gamePage_ = addPage(kGameColor, "[parents]problem_hard");
    Node* header = gamePage_->getChildByName("header");
    addTitles(header, kGameTitles,
              {{kWhatX, "[parents]problem"},
               {kLevelX, "[parents]problem_level"},
               {kTriesX, "[parents]try_num"},
               {kLastX, "[parents]last_try"},
               {kGoX, "[parents]shortcut"}});
    // The won and lost titles are missing from the list above because they come with a help icon
    // that can be tapped.
    addAnswerHelp(header, kWonX - 5, "[parents]success_num", "[parents]right_answer_title",
                  "[parents]right_answer_desc");
    addAnswerHelp(header, kLostX - 5, "[parents]fail_num", "[parents]wrong_answer_title", "[parents]wrong_answer_desc");

    // Kept in a member because later rows are still filled from it while the list scrolls.
    games_ = ServerHistory::read().games;
    ScrollView* list = addList(gamePage_, games_.size());
    list->setName("games");
    if (games_.empty()) place(list, createNoGamesMessage(kRow.width / 2), getMiddle(list));
    addGameRows(list, std::min(games_.size(), kFirstRows));

    // The rest of a long history comes when the parent gets near it.
    float nearEnd = list->getInnerContainerSize().height - kRowPitch * kFirstRows + 1000 / sheet_->getScale();
    // The inner position is negative while content remains below, so -y is the height still hidden
    // underneath. With 150 games at scale 1 the inner height is 21300, the unmade rows take 7100,
    // and the rest is added once less than 8100 is left. The event keeps firing after that, but
    // rowCount_ has then reached the end and nothing is added twice; the same holds for 100 games
    // or fewer.
    list->setEventListener([this, nearEnd](ScrollView* view, ScrollView::Event event) {
        if (event == ScrollView::Event::scrolling && -view->getInnerContainerPosition().y < nearEnd)
            addGameRows(view, games_.size());
    });
}

void HistoryPopupView2::addAnswerHelp(Node* header, float x, const std::string& titleKey,
                                      const std::string& helpTitleKey, const std::string& helpKey)
{
    constexpr float kIconWidth = 35;
    Node* title =
        place(header, createLine(getAppText(titleKey), getTitlePen(kGameTitles), {140, 0}), {x, kHeader.height / 2});
    Rect box = title->getBoundingBox();
    Node* icon =
        place(header, Sprite::create("menu_ui/common_button_FYI.png"), {box.maxX() + 5, box.midY()}, anchor::left);
    icon->setScale(0.5f);
    // Copies the texts, since the tap comes long after the arguments are gone.
    auto explain = [=, this] { showInfo("", getAppText(helpTitleKey), getAppText(helpKey)); };
    // Title and icon share one touch area over the full header height, because the half-size icon
    // alone is a small target.
    place(header, createTouchArea({box.size.width + 5 + kIconWidth, kHeader.height}, explain), {box.minX(), 0},
          anchor::bottomLeft);
}

void HistoryPopupView2::addGameRows(ScrollView* list, size_t upTo)
{
    // Continues where the last batch stopped, so a call with a limit already reached does nothing.
    // Index and games_ order must stay in step, as the index also sets the row's place.
    for (; rowCount_ < upTo; ++rowCount_) fillGameRow(addRow(list, rowCount_), games_[rowCount_]);
}

// Bands are widths, not limits, so they are added up: {5, 4} gives green up to level 5, orange for
// 6 to 9 and pink above.
Color HistoryPopupView2::levelColor2(const VeskGameInfoCC* game, int level)
{
    std::vector<int> bands = game->levelBands;
    // Missing bands become 0, which keeps both reads in range; the table's own list is untouched
    // because this is a copy. With no bands, levels above 0 are all pink.
    bands.resize(2);
    if (level <= bands[0]) return {132, 193, 35};
    return level <= bands[0] + bands[1] ? Color(255, 170, 0) : Color(255, 110, 124);
}

void HistoryPopupView2::fillGameRow(Node* row, const ServerHistory::Game& game)
{
    VeskGameInfoCC* info = game.info;
    auto logGame = [info] {
        VeskAnalytics::trackEvent("vmReportGame", std::map<std::string, std::string>{{"gameName", info->gameName}});
    };
    row->setName("row-" + info->gameName);
    if (game.isHard()) addDot(row, kRowY);
    addPicture(row, info->freeChoiceThumbnail);
    // The name may run from 262 to 50 short of the level column's middle, which is 440 wide.
    addName(row, info->title, kLevelX - 50 - kNameX, [=, this] {
        logGame();
        showInfo(info->freeChoiceThumbnail, info->title, info->description);
    });

    Node* badge = place(row, RoundedRect::create({60, 60}, 30, levelColor2(info, game.level)), {kLevelX, kRowY});
    place(badge, createLine(std::to_string(game.level), {regular, 32, Color::white}), getMiddle(badge));
    addCounts(row, game.successes, game.failures);
    addLastTry(row, UserManagerCC::localizedTimeGap(game.lastTime));

    // A recorded level outside the game's range leaves the row readable but its button dead;
    // totalLevels itself can still be played.
    bool canPlay = info->canPlay() && game.level >= 0 && game.level <= info->totalLevels;
    // Takes the level by itself, so the button does not hold a copy of the whole game record.
    addGoButton(row, info->gameName, canPlay, [=, this, level = game.level] {
        logGame();
        reportScene_->openGame(info, level);
    });
}

// --- Monsters

void HistoryPopupView2::createMonsterPage()
{
    // Set before the check for a child, because setTab uses the page even when it has no list.
    monsterPage_ = addPage(kMonsterColor, "[parents]problem_fail");
    addTitles(monsterPage_->getChildByName("header"), kMonsterTitles,
              {{kWhatX, "[parents]monster_quiz"},
               {kTriesX, "[parents]attempt_num"},
               {kWonX, "[parents]capture_num"},
               {kLostX, "[parents]miss_num"},
               {kLastX, "[parents]last_try"},
               {kGoX, "[parents]shortcut"}});

    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    if (!child) return;
    auto monsters = UserManagerCC::monsterHistory(child);
    ScrollView* list = addList(monsterPage_, monsters.size());
    for (size_t i = 0; i < monsters.size(); ++i) fillMonsterRow(addRow(list, i), monsters[i].first, monsters[i].second);
}

void HistoryPopupView2::fillMonsterRow(Node* row, MonsterInformationCC* monster, const ValueMap& history)
{
    bool hasMet = history.at("hasMet").asBool();
    std::string picture = getMonsterThumbnail(monster->monsterId), name = getAppText(monster->nameKey);
    row->setName("row-" + monster->monsterId);
    // The dot marks a monster that was met but not captured. One never met gets no dot, a pale
    // picture, an icon in place of the last try and a dead button.
    if (hasMet && !history.at("isCaptured").asBool()) addDot(row, kRowY);
    addPicture(row, picture)->setOpacity(hasMet ? 255 : kPale);
    // There is no level column here, so names may run to 262 + 680 = 942, short of the tries at
    // 990.
    addName(row, name, 680, [=, this] { showInfo(picture, name, getAppText(monster->descKey)); });
    addCounts(row, history.at("numSuccess").asInt(), history.at("numFail").asInt());
    if (hasMet)
        addLastTry(row, history.at("lastTry").asString());
    else
        place(row, Sprite::create("menu_ui/blue_icon.png"), {kLastX, kRowY});
    addGoButton(row, monster->monsterId, hasMet, [this, monster] { reportScene_->openMonsterGame(monster); });
}

// --- Explanations

void HistoryPopupView2::showInfo(const std::string& file, const std::string& title, const std::string& description)
{
    // An empty file name means text only, as for the answer help; the box is then narrower and the
    // text starts at its left edge.
    Sprite* picture = file.empty() ? nullptr : createThumbnail(file);
    float width = picture ? 1160 : 800, x = picture ? picture->getContentSize().width + 40 : 0;
    Label* heading = createParagraph(title, {bold, 40, palette::blue}, width - x);
    Label* text = createParagraph(description, {regular, 34, palette::blue}, width - x);
    float textTop = heading->getContentSize().height + 10;
    // The content is as high as the taller side, and at least 200 without a picture. A heading of
    // 50 and a text of 220 need 60 + 220 = 280; beside a picture 300 high it becomes 300.
    // Everything is then placed downwards from that height.
    float height = std::max(picture ? picture->getContentSize().height : 200, textTop + text->getContentSize().height);

    Node* content = createBox({width, height});
    if (picture) place(content, picture, {0, height}, anchor::topLeft);
    place(content, heading, {x, height}, anchor::topLeft);
    place(content, text, {x, height - textTop}, anchor::topLeft);

    auto* popup = VeskPopupViewCC::createInfoPopup(this, content);
    popup->setAllowDismissByTouchingOutside(true);
    popup->show(this, true);
}
