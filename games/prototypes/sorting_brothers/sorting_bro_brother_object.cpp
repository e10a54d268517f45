/*
 * Animates one customer in his box: init fills his balloon with the wished picture and a number,
 * and each delivery lowers that number until he closes up. take counts down the value that isDone
 * reads, and neither checks the thing nor stops at zero, so the caller must have tested both
 * first.
 */
#include "games/prototypes/sorting_brothers/sorting_bro_brother_object.h"

#include "foundation/format_text.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace SortingBrothers
{

bool SortingBroBrotherObject::init(int position, const Wish& wish, int needed)
{
    constexpr int kLooks = 4;
    // The looks repeat after four: position 4 loads nodeBro0 again.
    if (!EditorFigure::init(kFolder + formatText("nodeBro%d.csb", position % kLooks))) return false;
    wish_ = wish.thing;
    needed_ = needed;
    place(getPart("spriteBalloon/nodeInfo"), Sprite::create(wish.picture), {})->setScale(wish_.small ? kSmall : 1);
    Node* number = getPart("spriteBalloon/nodeLabel");
    label_ = place(number,
                   VeskLabel::createLabel(std::to_string(needed), float(number->getTag()), {},
                                          VeskFontManager::getInstance()->getVeskRoundFontName(true), Color::black),
                   {});
    VeskUtil::setCascadeOpacityEnabledAll(this);
    loop("normal");
    return true;
}

void SortingBroBrotherObject::take(Node* picture)
{
    // This reference keeps the picture alive between its old parent and the new one, as
    // removeFromParent may release the last other hold on it.
    Ref<Node> kept = picture;
    picture->removeFromParent();
    place(getPart("nodeObject"), picture, {}, anchor::bottom)
        ->runAction(act::sequence({act::moveBy(0.1f, {0, -600}), act::removeSelf()}));
    auto* stars = place(getPart("nodeIn"), EditorFigure::create(kFolder + "nodeIn.csb"), {});
    stars->play("animation");
    stars->runAction(act::sequence({act::delay(stars->getSeconds("animation")), act::removeSelf()}));

    label_->setString(std::to_string(--needed_));
    // With two needed, the first thing leaves 1 and he returns to his normal loop; the second
    // leaves 0 and runs the closing animation below.
    if (!isDone()) return play("good", [this] { loop("normal"); });
    getPart("nodeClear")->setVisible(true);
    play("coverup", [this] {
        getPart("spriteBalloon")->setVisible(false);
        loop("complete");
    });
}

void SortingBroBrotherObject::refuse()
{
    play("bad", [this] { loop("normal"); });
}

} // namespace SortingBrothers
