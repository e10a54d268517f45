#include "levelfinder/leveltest/figures.h"

#include "foundation/vesk_util.h"
#include "gamekit/figures/column_sum.h"
#include "gamekit/figures/places.h"
#include "levelfinder/leveltest/leveltest_art.h"
#include "levelfinder/leveltest/question_area.h"
#include "ui/place.h"

namespace LevelTest
{

using Problem = leveltest_problemunit_info;
using Object = leveltest_object_info;

static bool has(const std::string& text, const char* part)
{
    return text.find(part) != std::string::npos;
}

// As large as there is room for
static void placeBelowQuestion(QuestionArea* area, Node* figure, float largest)
{
    constexpr float kMargin = 50;
    if (figure->getChildren().empty()) return;
    Rect drawn = figure->getChildren()[0]->getBoundingBox();
    for (const Node* part : figure->getChildren()) drawn = drawn.unite(part->getBoundingBox());
    auto [width, height] = area->size;
    float scale = std::min(
        {largest, (width - 2 * kMargin) / drawn.size.width, (height - area->band - 2 * kMargin) / drawn.size.height});
    figure->setScale(scale);
    place(area, figure, Vec2(0, -area->band / 2) - drawn.center() * scale);
}

// --- Numbers and pictures

static void displayNumbers(QuestionArea* area, const Problem& problem)
{
    bool isNarrow = problem.usesKeypad();
    float size = adaptToFont(isNarrow ? 120 : 200), gap = 40, count = float(problem.mains.size());
    size_t lastOfRow = isNarrow ? 5 : 10;
    float left = -(count * size + (count - 1) * gap) / 2;
    Vec2 spot(left, 0);
    for (size_t i = 0; i < problem.mains.size(); ++i) {
        const Object& object = problem.mains[i];
        std::string text = object.name == "blank" ? "( )" : std::to_string(object.numberValue);
        if (i + 1 < problem.mains.size()) text += ", ";
        Size box(1.8f * size, 1.5f * size);
        place(area, createText(text, size, box, kQuestionColor), spot - Vec2(box.width / 2, 0), anchor::left)
            ->setVisible(object.isShow);
        float step = (object.numberValue > 9 || object.name == "blank" ? 1.4f : 1.2f) * size + gap;
        spot = i == lastOfRow ? Vec2(left, -step) : spot + Vec2(step, 0);
    }
}

struct ImageRows {
    int length;
    float gap;
};

static ImageRows getRows(const Problem& problem)
{
    return problem.usesKeypad() ? ImageRows{5, 2} : ImageRows{10, 15};
}

static bool isScattered(const Problem& problem)
{
    return problem.mains[0].displayFormat == "random";
}

static std::vector<Vec2> getImagePlaces(QuestionArea* area, const Problem& problem, int count, Size image)
{
    auto [width, height] = area->size;
    if (isScattered(problem))
        return scatter({-0.3f * width, kOptionBand - height / 2 + 10, 0.8f * width, height - area->band - kOptionBand},
                       image, count);
    auto [length, gap] = getRows(problem);
    auto places = HalvoGameCommon::placeInRows(
        count, {.step = {image.width + gap, image.height + gap}, .length = std::min(count, length)});
    float shift = area->figureY - places[0].y;
    for (Vec2& spot : places) spot.y += shift;
    return places;
}

// Few are shown larger.
static float getMagnification(QuestionArea* area, const Problem& problem, int count, Size image)
{
    constexpr float kMost = 1.6f, kMargin = 60;
    if (isScattered(problem)) return 1;
    auto [length, gap] = getRows(problem);
    int rows = (count + length - 1) / length;
    float foot = (problem.usesKeypad() ? kMargin : kOptionBand) - area->size.height / 2;
    float across = 0.9f * area->size.width / (float(std::min(count, length)) * (image.width + gap));
    float down = (area->figureY - foot) / ((float(rows) - 0.5f) * (image.height + gap));
    return std::max(1.f, std::min({across, down, kMost}));
}

// Those for which a scatter has no room are left out.
static void displayImages(QuestionArea* area, const Problem& problem)
{
    std::vector<Node*> images;
    for (const Object& object : problem.mains)
        for (int i = 0; i < object.numberValue; ++i)
            images.emplace_back(createImage(object))->setVisible(object.isShow);
    if (images.empty()) return;
    int count = int(images.size());
    float magnification = getMagnification(area, problem, count, images[0]->getBoundingBox().size);
    for (Node* image : images) {
        image->setScaleX(magnification * image->getScaleX());
        image->setScaleY(magnification * image->getScaleY());
    }
    auto places = getImagePlaces(area, problem, count, images[0]->getBoundingBox().size);
    for (size_t i = 0; i < std::min(images.size(), places.size()); ++i) place(area, images[i], places[i]);
}

// --- Dots

static void displayDots(QuestionArea* area, const Problem& problem)
{
    constexpr float kStep = kTenBox.height + 7, kLargest = 2.6f;
    Node* dots = Node::create();
    float top = 0;
    for (const Object& object : problem.mains) {
        if (object.displayTarget == "dot_10")
            for (int i = 0; i < object.numberValue / 10; ++i, top -= kStep)
                place(dots, createTenBox(), {0, top}, anchor::top);
        else
            for (int i = 0; i < object.numberValue; ++i)
                place(dots, createDot(), {35 - kTenBox.width / 2 + 50 * float(i), top - kStep / 2});
    }
    placeBelowQuestion(area, dots, kLargest);
}

static void displayArrayImages(QuestionArea* area, const Problem& problem)
{
    constexpr Vec2 kStep{90, 75};
    const Object& first = problem.mains[0];
    int rows = first.maxColumn > 0 ? first.numberValue / first.maxColumn : 0;
    Vec2 start(15 - (kStep.x * float(first.maxColumn) + 193) / 2, -45);
    for (const Object& object : problem.mains)
        for (int row = 0; row < rows; ++row, start.y += kStep.y)
            for (int i = 0; i < object.maxColumn; ++i) place(area, createDot(30), start + Vec2(kStep.x * float(i), 0));
}

// A number's dots stand below it, in pairs.
static void displayOperation(QuestionArea* area, const Problem& problem)
{
    constexpr float kWordGap = 36, kDotStep = 85, kDotsTop = -130, kLargest = 2;
    constexpr Color kGreen{104, 194, 49}, kBlue{55, 153, 240};
    Node* row = Node::create();
    float x = 0;
    auto write = [&](const std::string& text, bool isShow) {
        Node* label = place(row, createText(text, adaptToFont(120), {1000, 0}, kQuestionColor), {x, 0}, anchor::left);
        label->setVisible(isShow);
        x = label->getBoundingBox().maxX() + kWordGap;
        return label->getBoundingBox().midX();
    };
    for (const Object& object : problem.mains) {
        if (!object.mathSymbol.empty()) write(object.mathSymbol, object.isShow);
        float middle = write(object.name == "blank" ? "(  )" : std::to_string(object.numberValue), object.isShow);
        if (object.displayTarget != "image+number") continue;
        Color color = has(object.name, "green") ? kGreen : has(object.name, "blue") ? kBlue : kDotColor;
        for (int i = 0; i < object.numberValue; ++i) {
            float side = HalvoGameCommon::spread(i % 2, std::min(object.numberValue, 2), kDotStep);
            place(row, createDot(40, color), {middle + side, kDotsTop - kDotStep * float(i / 2)});
        }
    }
    placeBelowQuestion(area, row, kLargest);
}

// --- Blocks

static void addBlock(Node* figure, int index, Vec2 corner)
{
    place(figure, Sprite::create(getArt(index % 2 ? "block_2" : "block_1")), corner, anchor::bottomLeft)
        ->setName("block");
}

static void addRods(Node* figure, int count, Vec2 foot)
{
    constexpr float kOverlap = 10, kGap = 10;
    Size block = getArtSize("block_1");
    for (int rod = 0; rod < count; ++rod)
        for (int i = 0; i < 10; ++i)
            addBlock(figure, i, foot + Vec2(float(rod) * (block.width + kGap), float(i) * (block.height - kOverlap)));
}

// The hundreds above the tens, and the ones beside these, in fives
static void displayPlaceValue(QuestionArea* area, const Problem& problem)
{
    constexpr float kGap = 40, kLargest = 1.6f;
    constexpr int kHundredsARow = 3, kOnesAColumn = 5;
    int number = std::max(VeskUtil::stoi(problem.problemDescription), 0), tens = number / 10 % 10;
    Size hundred = getArtSize("hundred");
    Vec2 step = Vec2(getArtSize("block_1")) + Vec2(10, 10);
    Node* blocks = Node::create();
    addRods(blocks, tens, {});
    float left = tens > 0 ? step.x * float(tens) + kGap : 0, above = number % 100 > 0 ? hundred.height + kGap : 0;
    for (int i = 0; i < number % 10; ++i)
        addBlock(blocks, i, {left + step.x * float(i / kOnesAColumn), step.y * float(i % kOnesAColumn)});
    for (int i = 0; i < number / 100; ++i) {
        Vec2 cell(float(i % kHundredsARow), float(i / kHundredsARow));
        place(blocks, Sprite::create(getArt("hundred")),
              {cell.x * (hundred.width + kGap), above + cell.y * (hundred.height + kGap)}, anchor::bottomLeft)
            ->setName("hundred");
    }
    placeBelowQuestion(area, blocks, kLargest);
}

// --- Written sums

static Node* writeDigit(const std::string& text)
{
    return createText(text, 200, {200, 0}, kDescriptionColor, 0);
}

static void displayRightImage(QuestionArea* area, const Problem& problem)
{
    constexpr float kPlace = 200, kTensPlace = 122.5f, kLongestRule = 950, kOnesStep = 58;
    auto [width, height] = area->size;
    Size block = getArtSize("block_1");
    float left = -block.width - 380, rod = 10 * block.height - 90;
    for (size_t row : {0, 1}) {
        const Object& object = problem.mains[row];
        int tens = object.numberValue / 10, ones = object.numberValue % 10;
        Vec2 spot(left, height / 2 - rod - block.height - float(row) * (rod + 100));
        auto write = [&](const std::string& text, float step) {
            place(area, writeDigit(text), spot, anchor::bottomLeft);
            spot.x += step;
        };
        write(row ? object.mathSymbol : "", kPlace);
        write(tens ? std::to_string(tens) : "", kTensPlace);
        write(std::to_string(ones), kPlace);
        addRods(area, tens, spot);
        spot.x += float(tens) * (block.width + 2.5f) + 47.5f;
        for (int i = 0; i < ones; ++i) addBlock(area, i, spot + Vec2(0, kOnesStep * float(i)));
    }
    Node* rule = ColorLayer::create(kDescriptionColor, {std::min(0.7f * width, kLongestRule), 20});
    place(area, rule, {left - 50, 50 - height / 2}, anchor::bottomLeft, 1);
}

static void displayVerticalOperation(QuestionArea* area, const Problem& problem)
{
    constexpr Size kRule{510, 20};
    auto* rule = Node::create();
    rule->setContentSize(kRule);
    rule->addChild(ColorLayer::create(kDescriptionColor, kRule));
    auto* sum = HalvoGameCommon::ColumnSum::create(
        {std::to_string(problem.mains[0].numberValue), std::to_string(problem.mains[1].numberValue)},
        problem.mains[1].mathSymbol,
        {.write = writeDigit, .rule = rule, .ones = {140, 215}, .step = {112, 300}, .signX = -260, .answerY = 0});
    place(area, sum, {kRule.width / 2 - area->size.width / 6, 0.1f * area->size.height - 390});
}

void drawFigure(QuestionArea* area, const Problem& problem)
{
    using enum LevelTestFormat;
    if (problem.format == keypadPlaceValue) return displayPlaceValue(area, problem);
    if (problem.mains.empty()) return;
    switch (problem.format) {
    case keypad:
    case multiple:
    case multipleOperation:
        return has(problem.mains[0].displayTarget, "image") ? displayImages(area, problem)
                                                            : displayNumbers(area, problem);
    case keypadDots:
        return displayDots(area, problem);
    case keypadOperation:
        return displayOperation(area, problem);
    case multipleImage:
        return displayArrayImages(area, problem);
    case keypadRightImage:
        if (problem.mains.size() > 1) displayRightImage(area, problem);
        return;
    case keypadVerticalOp:
        if (problem.mains.size() > 1) displayVerticalOperation(area, problem);
        return;
    default:
        return;
    }
}

} // namespace LevelTest
