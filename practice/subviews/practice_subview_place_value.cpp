/*
 * Draws numbers as pictures of hundreds, tens and ones, with a sign between the two numbers of a
 * sum. The text is split into numbers, each number becomes up to three groups of blocks, and one
 * routine lines things up both for the groups within a number and for the numbers themselves. The
 * overload that takes a room lays a sum out both ways on trial nodes and keeps the direction that
 * can be shown larger.
 */
#include "practice/subviews/practice_subview_place_value.h"

#include "ui/place.h"

void PracticeSubviewPlaceValue::setValues(const std::string& text, bool horizontal)
{
    // A plus takes precedence over a minus; with neither, the text is read as a list split at
    // commas.
    bool adds = text.find('+') != text.npos, takes = !adds && text.find('-') != text.npos;
    std::vector<int> numbers = getNumbers(text, adds ? "+" : takes ? "-" : ",");
    // This also guards the search for the largest number below, which needs at least one.
    if (numbers.empty()) return;

    std::vector<Node*> items;
    for (int number : numbers) {
        // One item in the list means that the first number has just gone in, so the sign lands
        // between it and the second: "30+4" gives blocks, plus, blocks.
        if (items.size() == 1 && (adds || takes))
            items.push_back(Sprite::create(getArt(adds ? "practice_plus.png" : "practice_minus.png")));
        // Every number is told the hundreds of the largest one, so that flats are drawn at one
        // scale throughout.
        items.push_back(createPlaceValue(number, std::ranges::max(numbers) / 100, horizontal));
    }
    lineUp(items, horizontal, adds || takes ? 60 : 200);
}

void PracticeSubviewPlaceValue::setValues(const std::string& text, Size room)
{
    auto getScale = [&](bool horizontal) {
        auto* blocks = make<PracticeSubviewPlaceValue>();
        blocks->setValues(text, horizontal);
        auto [width, height] = blocks->getDrawnBounds().size;
        return std::min(room.width / width, room.height / height);
    };
    bool isSum = text.find_first_of("+-") != text.npos;
    // A list stays stacked without any trial, and so does a sum when both directions come out
    // equal.
    setValues(text, isSum && getScale(true) > getScale(false));
}

PracticeSubview* PracticeSubviewPlaceValue::createPlaceValue(int number, int mostHundreds, bool horizontal)
{
    std::vector<Node*> groups;
    auto add = [&](int digit, const char* picture, int rowLength, int rows) {
        if (digit > 0) groups.push_back(createPlaceValueGroup(digit, getArt(picture), rowLength, rows));
    };
    // Rounded up to full rows of three: 3 hundreds need one row, 4 need two. A digit of 0 adds no
    // group, so 205 has no rods.
    add(number / 100, "practiceQuiz_hundreds.png", 3, (mostHundreds + 2) / 3);
    add(number / 10 % 10, "practiceQuiz_tens.png", 9, 1);
    add(number % 10, "practiceQuiz_ones.png", 9, 1);
    auto* blocks = make<PracticeSubviewPlaceValue>();
    blocks->lineUp(groups, horizontal, 40);
    return blocks;
}

// So many rows together are as high as one picture.
PracticeSubview* PracticeSubviewPlaceValue::createPlaceValueGroup(int count, const std::string& picture, int rowLength,
                                                                  int rows)
{
    constexpr float kGap = 20;
    auto* group = make<PracticeSubview>();
    for (int i = 0; i < count; ++i) {
        auto* block = Sprite::create(picture);
        auto [width, height] = block->getContentSize();
        place(group, block, {(width + kGap) * float(i % rowLength), -(height + kGap) * float(i / rowLength)});
        // Two rows of pictures 100 high take 2 * 120 - 20 = 220, so the scale is 100 / 220; a
        // single row keeps scale 1.
        group->setScale(height / ((height + kGap) * float(rows) - kGap));
    }
    return group;
}

// Side by side on one floor, with a sign halfway up; or centred below one another.
void PracticeSubviewPlaceValue::lineUp(const std::vector<Node*>& items, bool horizontal, float gap)
{
    float along = 0;
    for (Node* item : items) {
        // Measured before the item is added, so it is the height of what already stands in the
        // row.
        float height = getDrawnBounds().size.height;
        Size size = addAt(item, {horizontal ? along : 0, 0}).size;
        // Signs are the sprites among the items. One 60 high after blocks 200 high is lifted by
        // 70, and one taller than the blocks stays on the floor.
        float lift = dynamic_cast<Sprite*>(item) ? std::max(0.f, height - size.height) / 2 : 0;
        item->setPosition(item->getPosition() +
                          (horizontal ? Vec2(0, lift) : Vec2(-size.width / 2, -along - size.height)));
        along += gap + (horizontal ? size.width : size.height);
    }
}
