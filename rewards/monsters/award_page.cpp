/*
 * Shows the awards of one kind as a scrolling grid of square cells. init() reads the list once and
 * builds everything from it; show() then scrolls to the award worth seeing first, and hide()
 * slides the page out and ends its life. Taps leave through the callback given to init(), and the
 * owner answers with markSeen() once the award has been opened. Title and cells lie on one sheet
 * that is laid out downwards from its top left corner, so their heights are negative.
 */
#include "rewards/monsters/award_page.h"

#include <algorithm>

#include "engine/animation/skeleton.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/localization_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace Monster
{

using Award = AwardKind::Award;

static constexpr float kLeft = 386, kBarHeight = 165, kSlideSeconds = 0.3f;
static constexpr float kCell = 358, kGap = 32, kStep = kCell + kGap, kFirstRow = 291;
static constexpr Color kPaper{255, 252, 243};

static Vec2 getPlaceOutside()
{
    // Left edge 100 beyond the right side of the window, so nothing of the page shows there, with
    // room for what sticks out on its left.
    return {Director::getInstance()->getWinSize().width + 100, 0};
}

bool AwardPage::init(const AwardKind& kind, float menuY, Chosen chosen)
{
    if (!Node::init()) return false;
    // Only the address is kept, so the kind must outlive the page. The two kinds are function
    // statics and do.
    kind_ = &kind;
    awards_ = kind.getAll();
    chosen_ = std::move(chosen);
    Size window = Director::getInstance()->getWinSize(), size(window.width - kLeft, window.height - kBarHeight);
    setContentSize(size);
    setPosition(kLeft, 0);
    auto* paper = ColorLayer::create(kPaper);
    paper->setContentSize(size);
    addChild(paper);
    place(this, Sprite::create(kind.getPicture("image_collection_list_page_tail")), {0, menuY});

    scroll_ = place(this, ScrollView::create(), {}, {0, 0});
    scroll_->setName("awards");
    scroll_->setContentSize(size);
    sheet_ = Node::create();
    addTitle(sheet_);
    Size covered = addCells(sheet_);
    // A short page hangs from the top, and still takes the touches from the cards beneath.
    float height = std::max(size.height, covered.height + kGap);
    scroll_->setInnerContainerSize({size.width, height});
    // The sheet's origin goes to the top of the inner container, because its children hang below
    // it.
    place(scroll_, sheet_, {(size.width - covered.width) / 2, height});
    return true;
}

void AwardPage::addTitle(Node* sheet)
{
    Node* title = place(sheet, createLineLabel(getAppText(kind_->titleKey), 80, palette::ink), {0, -142}, anchor::left);
    place(sheet, createLineLabel(getAppText(kind_->subtitleKey), 42, palette::ink),
          {title->getContentSize().width + 39, -158}, anchor::left);
}

// Needs awards_ and the content size, and sets cellsPerRow_, which show() divides by. A page 1534
// wide gives (1534 - 136) / 374 = 3.7, so 3 cells per row. Award 4 is then in column 1 of row 1,
// with left = 390 and top = 291 + 390 = 681.
Size AwardPage::addCells(Node* sheet)
{
    constexpr float kMargins = 136;
    cellsPerRow_ = std::max(1, int((getContentSize().width - kMargins) / (kCell + kGap / 2)));
    Size covered;
    for (int i = 0; i < int(awards_.size()); ++i) {
        float left = kStep * float(i % cellsPerRow_), top = kFirstRow + kStep * float(i / cellsPerRow_);
        place(sheet, createCell(awards_[size_t(i)]), {left + kCell / 2, -top - kCell / 2});
        covered = {std::max(covered.width, left + kCell), top + kCell};
    }
    return covered;
}

Node* AwardPage::createCell(const Award& award)
{
    constexpr float kPressSeconds = 0.15f, kPressed = 0.9f, kMarkBeyond = 10;
    auto* cell = Widget::create();
    cell->setName(award.name);
    cell->setContentSize({kCell, kCell});
    place(cell, kind_->createFigure(award), getMiddle(cell))->setName("figure");
    if (award.isNew) {
        Node* mark = place(cell, Sprite::create(kind_->getPicture("image_badge_new_mark")),
                           {kCell + kMarkBeyond, kCell + kMarkBeyond}, {1, 1});
        mark->setName("newMark");
        place(mark, createLineLabel(getAppText("[game_state]new"), 26, kPaper, 180), getMiddle(mark));
    }

    cell->setTouchEnabled(true);
    cell->setTouchEventListener([](Widget* touched, TouchEvent event) {
        // Moves don't change the size. A touch that begins shrinks the cell, and whatever else
        // ends it brings the cell back to full size.
        if (event == TouchEvent::moved) return;
        touched->stopAllActions();
        touched->runAction(ease::sineOut(act::scaleTo(kPressSeconds, event == TouchEvent::began ? kPressed : 1)));
    });
    // chosen_ is looked up at the time of the click, so hide() can silence all cells by replacing
    // it.
    cell->setClickListener([this, name = award.name](Widget*) { chosen_(name); });
    return cell;
}

void AwardPage::show(bool slideIn)
{
    if (slideIn) {
        setPosition(getPlaceOutside());
        runAction(ease::sineOut(act::moveTo(kSlideSeconds, {kLeft, 0})));
    }
    // A new award wins over an earlier one that is merely earned. If none is earned, the page
    // stays where it is.
    auto wanted = std::ranges::find_if(awards_, &Award::isNew);
    if (wanted == awards_.end()) wanted = std::ranges::find_if(awards_, &Award::earned);
    if (wanted == awards_.end()) return;
    // The number of rows is rounded up: 7 awards at 3 per row make (7 + 2) / 3 = 3 rows.
    scrollToRow(int(wanted - awards_.begin()) / cellsPerRow_, (int(awards_.size()) + cellsPerRow_ - 1) / cellsPerRow_);
}

// From 0
void AwardPage::scrollToRow(int row, int rows)
{
    // The first two rows and the last two are reached by a jump to the end nearest them. For the
    // others, `top` is the container's position with the sheet's start in view, and raising it by
    // the row's offset less 20 leaves the row 20 below the upper edge. Row 2 needs 291 + 780 - 20
    // = 1051. The limit of 0 keeps the sheet from rising past its end.
    constexpr float kBelowEdge = 20, kGlideSeconds = 0.8f;
    if (row < 2) return scroll_->jumpToTop();
    if (row >= rows - 2) return scroll_->jumpToBottom();
    float top = getContentSize().height - scroll_->getInnerContainerSize().height;
    float target = std::min(0.f, top + kFirstRow + kStep * float(row) - kBelowEdge);
    // Starts one row too far and glides back. Touches are off meanwhile, so that a drag can't
    // compete with the glide.
    scroll_->setInnerContainerPosition({0, target + kStep});
    scroll_->setTouchEnabled(false);
    scroll_->getInnerContainer()->runAction(act::sequence({ease::cubicOut(act::moveTo(kGlideSeconds, {0, target})),
                                                           act::call([this] { scroll_->setTouchEnabled(true); })}));
}

void AwardPage::hide()
{
    // The cells can still be tapped while the page slides out, so their taps must lead nowhere. A
    // slide in that is still running is stopped, or two moves would pull at the page. The caller
    // must drop its pointer, as the page is removed at the end.
    chosen_ = [](const std::string&) {};
    stopAllActions();
    runAction(act::sequence({ease::sineOut(act::moveTo(kSlideSeconds, getPlaceOutside())), act::removeSelf()}));
}

void AwardPage::markSeen(const std::string& name)
{
    // Cells are found by the award's name. Without a cell or a mark there is nothing to do, so a
    // second call for the same award changes nothing.
    Node* cell = sheet_->getChildByName(name);
    Node* mark = cell ? cell->getChildByName("newMark") : nullptr;
    if (!mark) return;
    mark->removeFromParent();
    static_cast<Skeleton*>(cell->getChildByName("figure"))->setAnimation(1, "new_off", true);
}

} // namespace Monster
