#include "games/number/fruit_stand/written_sum.h"

#include "ui/place.h"

namespace VavarEdov
{

static constexpr char kBlank[] = "VavarEdov/Aslot.png", kLitBlank[] = "VavarEdov/Aslot_highlight.png";
static constexpr char kHint[] = "HintCard";
static constexpr float kFontSize = 128, kHeight = 206, kAfterEquals = 40, kBetweenBlanks = 20, kReach = 180;
static constexpr Color kDigits{98, 238, 76};

static Vec2 getWorldPosition(const Node* node)
{
    return node->getParent()->convertToWorldSpace(node->getPosition());
}

bool WrittenSum::init(const Problem& problem)
{
    constexpr float y = kHeight / 2;
    float x = writeOperands(problem, y);
    Sprite* display = place(this, Sprite::create("VavarEdov/Qarea_bg.png"), {x / 2, y}, anchor::middle, -1);

    x = display->getBoundingBox().maxX() + kAfterEquals;
    x = place(this, Sprite::create("VavarEdov/equals_icon.png"), {x, y}, anchor::left)->getBoundingBox().maxX();
    x += kAfterEquals;
    for (char digit : std::to_string(problem.getAnswer())) {
        auto* blank = Sprite::create(kBlank);
        float width = blank->getContentSize().width;
        place(this, blank, {x + width / 2, y})->setName("blank" + std::to_string(blanks_.size() + 1));
        blanks_.push_back({blank, {digit}, false});
        x += width + kBetweenBlanks;
    }
    setContentSize({x - kBetweenBlanks + display->getBoundingBox().minX(), kHeight}); // the display overhangs
    return true;
}

// Gives their right end.
float WrittenSum::writeOperands(const Problem& problem, float y)
{
    float gap = problem.hasTwoOperands() ? 100 : 50, x = 0;
    auto write = [&](const std::string& text) {
        Label* label = place(this, NumberGames::createNumerals(text, kFontSize, kDigits), {x, y}, anchor::left);
        x += label->getContentSize().width + gap;
    };
    for (int operand : problem.operands) {
        if (x > 0) write(problem.isSubtraction ? "−" : "+");
        write(std::to_string(operand));
    }
    return x - gap;
}

std::vector<WrittenSum::BlankSlot*> WrittenSum::findOpenNear(const NumberCard* card)
{
    auto getDistance = [card](const BlankSlot* blank) {
        return getWorldPosition(blank->picture).distance(getWorldPosition(card));
    };
    std::vector<BlankSlot*> near;
    for (BlankSlot& blank : blanks_)
        if (card && !blank.filled && getDistance(&blank) < kReach) near.push_back(&blank);
    std::ranges::sort(near, {}, getDistance);
    return near;
}

void WrittenSum::highlightNear(const NumberCard* card)
{
    auto near = findOpenNear(card);
    for (BlankSlot& blank : blanks_) blank.picture->setTexture(!near.empty() && near[0] == &blank ? kLitBlank : kBlank);
}

WrittenSum::Verdict WrittenSum::offer(const NumberCard* card)
{
    auto near = findOpenNear(card);
    for (BlankSlot* blank : near) {
        if (blank->digit != card->getNumberString()) continue;
        blank->filled = true;
        addCard(blank->digit, convertToNodeSpace(getWorldPosition(card)))
            ->runAction(ease::backOut(act::moveTo(0.1f, blank->picture->getPosition())));
        return Verdict::right;
    }
    return near.empty() ? Verdict::none : Verdict::wrong;
}

const WrittenSum::BlankSlot* WrittenSum::getOpenBlank() const
{
    auto found = std::ranges::find(blanks_, false, &BlankSlot::filled);
    return found == blanks_.end() ? nullptr : &*found;
}

NumberCard* WrittenSum::addCard(const std::string& digit, Vec2 position)
{
    return place(this, NumberCard::create(digit, "VavarEdov/block_bg_top.png", kCardInk), position);
}

bool WrittenSum::showHint()
{
    constexpr int kFaint = 178;
    hideHint();
    const BlankSlot* blank = getOpenBlank();
    if (!blank) return false;
    NumberCard* card = addCard(blank->digit, blank->picture->getPosition());
    card->setOpacity(kFaint);
    card->setName(kHint);
    return true;
}

void WrittenSum::hideHint()
{
    removeChildByName(kHint);
}

} // namespace VavarEdov
