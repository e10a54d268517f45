/*
 * Gives the parts of a problem their common tools: measuring and fitting what is drawn, reading
 * the words of the problem files, and making pictures and labels. A subview adds its children
 * wherever it likes, often through addAt; fitInto then measures them with getDrawnBounds and
 * scales and moves the node as a whole.
 */
#include "practice/subviews/practice_subview.h"

#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

// --- Places

Rect PracticeSubview::getDrawnBounds() const
{
    // Starts without a box, since uniting with an empty one at the origin would stretch the bounds
    // to there.
    std::optional<Rect> bounds;
    for (const Node* child : getChildren()) {
        auto* subview = dynamic_cast<const PracticeSubview*>(child);
        // A nested subview counts by what it draws, brought into this node's coordinates; any
        // other child by its own box.
        Rect box =
            subview ? child->getNodeToParentTransform().bounds(subview->getDrawnBounds()) : child->getBoundingBox();
        bounds = bounds ? bounds->unite(box) : box;
    }
    return bounds.value_or(Rect());
}

void PracticeSubview::fitInto(const Rect& room)
{
    Rect drawn = getDrawnBounds();
    // The tightest of three limits wins: 400 x 100 in a room of 300 x 200 gives min(1.5, 0.75, 2)
    // = 0.75. The floor of 1 keeps an empty drawing from dividing by zero.
    float scale = std::min({getMostScale(), room.size.width / std::max(drawn.size.width, 1.f),
                            room.size.height / std::max(drawn.size.height, 1.f)});
    setScale(scale);
    // The drawing's middle is seldom the node's origin: with it at (100, 50) and scale 0.5, the
    // node goes (50, 25) left of and below the room's middle.
    setPosition(room.center() - drawn.center() * scale);
}

Rect PracticeSubview::addAt(Node* child, Vec2 corner)
{
    auto* subview = dynamic_cast<PracticeSubview*>(child);
    // From position 0 the box's origin tells how far the seen corner lies from the child's
    // position. A plain 80 x 60 sprite held by its middle has it at (-40, -30), so for corner (0,
    // 0) it is put at (40, 30).
    child->setPosition(0, 0);
    Rect box = subview ? child->getNodeToParentTransform().bounds(subview->getDrawnBounds()) : child->getBoundingBox();
    child->setPosition(corner - box.origin);
    addChild(child);
    return {corner, box.size};
}

// --- Words

bool PracticeSubview::check_if_numeric_expression_only(const std::string& text)
{
    // Empty text passes too, as it holds no other character.
    return text.find_first_not_of("0123456789()*+,-./:<=>?Xx \t\r\n") == text.npos;
}

bool PracticeSubview::check_it_is_wording(const std::string& text)
{
    // One of these signs is enough to rule wording out, even among letters: "two-digit" is no
    // wording here.
    return text.find_first_of("+-><=") == text.npos && !check_if_numeric_expression_only(text);
}

int PracticeSubview::getNumber(const std::string& text)
{
    return text.empty() ? 0 : VeskUtil::stoi(text);
}

std::vector<int> PracticeSubview::getNumbers(const std::string& text, const std::string& separators)
{
    constexpr int kMost = 999; // that any figure can show
    std::vector<int> numbers;
    for (const std::string& piece : VeskUtil::splitWithMultipleDelim(text, separators))
        numbers.push_back(std::clamp(getNumber(piece), 0, kMost));
    return numbers;
}

float PracticeSubview::getCodeScale(const std::string& sizeWord)
{
    // "Large" and any unknown word mean full size. The 0 is a mark for "Custom", not a scale to
    // use.
    return sizeWord == "Medium" ? 0.75f : sizeWord == "Small" ? 0.5f : sizeWord == "Custom" ? 0 : 1;
}

Color PracticeSubview::getCodeColor(const std::string& colorWord)
{
    static const std::map<std::string, Color> kColors = {{"Blue", kBlue},
                                                         {"Gray", {128, 128, 128}},
                                                         {"Pink", {242, 94, 144}},
                                                         {"Green", {104, 194, 49}},
                                                         {"Black", kInk},
                                                         {"White", Color::white},
                                                         {"Brown", {166, 93, 93}},
                                                         {"Yellow", {242, 175, 60}},
                                                         {"Orange", {226, 127, 45}},
                                                         {"Purple", {101, 70, 226}},
                                                         {"ForAnswer", kInk}};
    auto found = kColors.find(colorWord);
    // "Red" has no entry of its own and gets its colour here, as does any unknown word.
    return found == kColors.end() ? kRed : found->second;
}

// --- Pictures and letters

Sprite* PracticeSubview::getImage(const PracticeImageUnitInfo& picture)
{
    std::string path = getArt(picture.fileName);
    auto* sprite = Sprite::create(path);
    bool isSolid = picture.category == "3D shape";
    if (isSolid || picture.category == "basic shape") {
        sprite->setColor(getCodeColor(picture.color));
        sprite->setOpacity(kOpacity);
        sprite->setCascadeOpacity(true);
    }
    // The replacement changes path itself, "cube.png" to "cube_line.png", and the sprite made next
    // relies on that. It stands last in the condition so that the path changes only for solids
    // that get lines.
    if (isSolid && path.find("forAnswer") == path.npos && VeskUtil::replace(path, ".png", "_line.png"))
        place(sprite, Sprite::create(path), getMiddle(sprite));

    float scale = getCodeScale(picture.size);
    // "Custom" scales both ways by the width alone: 150 for a picture 300 wide gives 0.5.
    sprite->setScale(scale > 0 ? scale : float(getNumber(picture.width)) / sprite->getContentSize().width);
    sprite->setRotation(float(getNumber(picture.rotation)));
    return sprite;
}

Sprite* PracticeSubview::getImage(const PracticeImageUnitInfo& picture, Size cell)
{
    Sprite* sprite = getImage(picture);
    // Drops the scale of the size word, so that the box below is measured at full size, but
    // turned. A box of 200 x 100 in a cell of 50 x 120 then gets 0.25.
    sprite->setScale(1);
    Size size = sprite->getBoundingBox().size;
    sprite->setScale(std::min({1.f, cell.width / size.width, cell.height / size.height}));
    return sprite;
}

Label* PracticeSubview::createText(const std::string& text, float fontSize, Size box, Color color)
{
    std::string font = VeskFontManager::getInstance()->getVeskSchoolFontV2Name(), shown = text;
    // Only sums get the printed signs; a hyphen between words stays as typed. "8 / 2 - 1" becomes
    // "8 ÷ 2 − 1".
    if (check_if_numeric_expression_only(text))
        for (auto [typed, printed] : {std::pair{"-", "−"}, {"*", "×"}, {" / ", " ÷ "}}) // "1/2" is a fraction
            VeskUtil::replaceAll(shown, typed, printed);
    Label* label = box.width > 0 ? VeskLabel::createLabelToFitWidth(shown, fontSize, box, font, color)
                                 : VeskLabel::createLabel(shown, fontSize, {}, font, color);
    finish(label);
    return label;
}

void PracticeSubview::finish(Label* label)
{
    const auto* language = LanguageManager::getInstance();
    // An outline in the letters' own colour thickens them; Chinese and Japanese go without.
    if (!language->isZh() && !language->isJa()) label->setOutline(label->getTextColor(), 1);
    label->setOpacity(kOpacity);
}
