/*
 * Fills a panel with one card for each operation while it is shown, and leaves it empty otherwise.
 * init() builds the lasting parts, show() builds new cards in a clipped container and may slide
 * them in, and hide() takes them away again. timedUnlockAnimationPlay() works on the cards that
 * the latest show() made.
 */
#include "aipractice/menu/ai_practice_list_view.h"

#include "aipractice/ai_art.h"
#include "ui/place.h"

bool AIPracticeListView::init(AIPracticeType type)
{
    practiceType_ = type;
    setContentSize(kSize);
    auto createPanel = [type] {
        Node* panel = NineSlice::createCentered(aiArt::getPicture(
            type == AIPracticeType::timed ? "ai_image_menu_tab_yellow_bg" : "ai_image_menu_tab_blue_bg"));
        panel->setContentSize(kSize);
        panel->setAnchorPoint(anchor::bottomLeft);
        return panel;
    };
    addChild(createPanel());
    auto* clip = place(this, ClippingNode::create(createPanel()), {}, anchor::bottomLeft);
    clip->setAlphaThreshold(0.5f);
    container_ = place(clip, Node::create(), {});
    return true;
}

void AIPracticeListView::show(bool animated, std::function<void()> done)
{
    constexpr float kLeft = 41, kAbove = 40, kGap = 39, kSlideShare = 0.25f;
    // Clears what an earlier show() left, its slide included, so that calling show() twice can't
    // double the cards.
    hide();
    setVisible(true);
    Vec2 corner(kLeft, kSize.height - kAbove);
    for (auto operation : {AIOperationType::addSub, AIOperationType::multiplication, AIOperationType::division}) {
        cards.push_back(
            place(container_, AIPracticeMenuCardV2::create(practiceType_, operation), corner, anchor::topLeft));
        corner.x += cards.back()->getContentSize().width + kGap;
    }
    container_->setPositionX(animated ? kSize.width * kSlideShare : 0);
    if (!animated) return done();
    container_->runAction(act::sequence({ease::sineOut(act::moveTo(0.3f, {})), act::call(done)}));
}

void AIPracticeListView::hide()
{
    setVisible(false);
    container_->stopAllActions();
    container_->removeAllChildren();
    cards.clear();
}

void AIPracticeListView::timedUnlockAnimationPlay(std::function<void()> done)
{
    auto finished = [this, done] {
        if (--pendingUnlocks_ > 0) return;
        for (auto* card : cards) card->restartAnimation();
        done();
    };
    // The full number is set before the loop because a card without an animation calls finished()
    // at once. With three cards of which one unlocks, the other two bring it from 3 to 1, and only
    // the end of the animation brings it to 0 and calls done.
    pendingUnlocks_ = cards.size();
    for (auto* card : cards) card->isUnlockAnimationEnabled() ? card->unlock(finished) : finished();
}
