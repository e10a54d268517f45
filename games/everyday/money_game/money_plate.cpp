#include "games/everyday/money_game/money_plate.h"

#include "engine/physics/physics_body.h"
#include "engine/widgets/button.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace MoneyGame
{

static const std::string kArts = kFolder + "CommonArts/CoinSort_";
static const std::string kNormal = kArts + "receipt_button_normal.png", kHint = kArts + "receipt_button_hint.png";
static constexpr Color kTargetInk{87, 57, 1}, kCurrentInk{191, 81, 29};
static constexpr Rect kRed{55, 76, 1790, 600};
static constexpr float kSlide = 0.25f;

void makeObstacle(Node* node)
{
    auto* body = PhysicsBody::createBox(node->getContentSize(), {10, 0.1f, 15});
    body->setDynamic(false);
    body->attachTo(node);
}

bool MoneyPlate::init(Task task)
{
    Sprite* plate = addPicture("image_plate_red");
    setContentSize(plate->getContentSize());
    plate->setPosition(getMiddle(this));
    if (task == Task::amountCard)
        addAmountCard();
    else
        addReceipt();
    return true;
}

Sprite* MoneyPlate::addPicture(const std::string& name)
{
    return place(this, Sprite::create(kArts + name + ".png"), {});
}

void MoneyPlate::addAmountCard()
{
    card_ = addPicture("image_amount-card");
    card_->setPosition(Vec2(getContentSize()) - Vec2(card_->getContentSize()) + Vec2(0, 10));
    counter_ = addPicture("image_amount-BG_for-red");
    counter_->setPosition(Vec2(counter_->getContentSize()) + Vec2(40, 120));
    makeObstacle(card_);
    makeObstacle(counter_);
}

void MoneyPlate::addReceipt()
{
    const Vec2 corner = getContentSize();
    Sprite* till = addPicture("receipt_button_BG");
    Size size = till->getContentSize();
    till->setPosition(corner - Vec2(size.width + 50, size.height / 2 + 50));
    button_ = place(till, Button::create(kNormal, kArts + "receipt_button_touch.png", kArts + "receipt_button_off.png"),
                    {size.width / 2, size.height * 0.32f});
    button_->setName("check");
    button_->setTouchEventListener([this](Widget*, TouchEvent event) {
        if (event == TouchEvent::began) onCheck();
    });
    receipt_ = addPicture(LanguageManager::getInstance()->isZh() ? "image_receipt_zh" : "image_receipt");
    receiptPlace_ = corner - getMiddle(receipt_) - Vec2(125, 0);
    receipt_->setPosition(receiptPlace_);
    setCheckButton(false);
    makeObstacle(receipt_);
    makeObstacle(button_);
}

Vec2 MoneyPlate::findRoom(const TouchableMoney* coin) const
{
    const Vec2 corner = getBoundingBox().origin;
    auto fit = [&](Vec2 place) { return coin->fitInto({corner + kRed.origin, kRed.size}, place); };
    Vec2 room = fit(coin->getPosition());
    for (const Node* card : getChildren()) {
        const Size size = coin->getFace()->getContentSize();
        const Rect box = card->getBoundingBox();
        const Rect taken(corner + box.origin - getMiddle(coin->getFace()),
                         {box.size.width + size.width, box.size.height + size.height});
        if (!taken.contains(room)) continue;
        std::vector<Vec2> edges{
            {taken.minX(), room.y}, {taken.maxX(), room.y}, {room.x, taken.minY()}, {room.x, taken.maxY()}};
        std::erase_if(edges, [&](Vec2 edge) { return fit(edge) != edge; }); // for the plate's own picture none is left
        if (!edges.empty()) room = std::ranges::min(edges, {}, [&](Vec2 edge) { return edge.distance(room); });
    }
    return room;
}

static void write(Node* on, const std::string& text, float size, Color color, Vec2 position)
{
    on->removeAllChildren();
    place(on,
          VeskLabel::createLabelToFitWidth(text, size, {on->getContentSize().width * 0.8f, 0},
                                           VeskFontManager::getInstance()->getVeskFontName(), color, Align::center),
          position);
}

void MoneyPlate::showTarget(const std::string& amount)
{
    if (card_) return write(card_, amount, 120, kTargetInk, getMiddle(card_) - Vec2(10, 0));
    Size size = receipt_->getContentSize();
    write(receipt_, amount, 120, kTargetInk, {size.width / 2 + 20, size.height * 0.1f});
    receipt_->runAction(act::moveBy(kSlide, {0, 0.63f * size.height}));
}

void MoneyPlate::showCurrent(const std::string& amount)
{
    if (counter_) write(counter_, amount, 60, kCurrentInk, getMiddle(counter_));
}

void MoneyPlate::setCheckButton(bool enabled, bool beckons)
{
    if (!button_) return;
    button_->loadTextureNormal(beckons ? kHint : kNormal);
    button_->setEnabled(enabled);
}

void MoneyPlate::clear()
{
    for (Sprite* sheet : {card_, counter_, receipt_})
        if (sheet) sheet->removeAllChildren();
    if (receipt_) receipt_->runAction(act::moveTo(kSlide, receiptPlace_));
    setCheckButton(false);
}

} // namespace MoneyGame
