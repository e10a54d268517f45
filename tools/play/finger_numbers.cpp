// How a finger gives a number to whichever pad there is.

#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "gamekit/input/writing_field.h"
#include "tools/play/driver.h"
#include "tools/play/finger.h"

using HalvoGameCommon::HalvoNumberPadBaseCC;
using Strokes = std::vector<std::vector<Vec2>>;

// In a box of 30 x 50, y up
static const Strokes& getStrokes(char digit)
{
    static const std::array<Strokes, 10> digits = {{
        {{{15, 49},
          {9, 47},
          {5, 40},
          {2, 30},
          {2, 20},
          {5, 10},
          {9, 3},
          {15, 1},
          {21, 3},
          {25, 10},
          {28, 20},
          {28, 30},
          {25, 40},
          {21, 47},
          {15, 49}}},
        {{{15, 50}, {15, 0}}},
        {{{3, 40}, {7, 48}, {15, 50}, {24, 47}, {26, 38}, {21, 27}, {12, 15}, {2, 1}, {28, 1}}},
        {{{4, 45}, {12, 50}, {21, 48}, {25, 40}, {21, 31}, {12, 27}, {22, 23}, {27, 14}, {23, 4}, {13, 0}, {3, 5}}},
        {{{18, 50}, {9, 33}, {0, 17}, {30, 17}}, {{22, 35}, {22, 0}}},
        {{{25, 49}, {6, 49}, {4, 29}, {11, 32}, {20, 31}, {26, 23}, {27, 14}, {23, 5}, {15, 0}, {4, 3}}},
        {{{22, 50}, {13, 43}, {6, 31}, {3, 17}, {6, 5}, {14, 0}, {23, 4}, {27, 13}, {23, 23}, {14, 26}, {4, 18}}},
        {{{2, 49}, {28, 49}, {11, 0}}},
        {{{24, 44},
          {15, 50},
          {6, 45},
          {6, 35},
          {15, 26},
          {25, 17},
          {25, 6},
          {15, 0},
          {5, 6},
          {5, 17},
          {15, 26},
          {23, 35},
          {24, 44}}},
        {{{26, 43}, {18, 50}, {8, 48}, {3, 39}, {6, 30}, {15, 27}, {23, 33}, {26, 43}, {25, 22}, {23, 0}}},
    }};
    return digits.at(size_t(digit - '0'));
}

bool Finger::type(const std::string& digits, Node* pad)
{
    constexpr int kMostDigits = 4;
    auto* known = dynamic_cast<HalvoNumberPadBaseCC*>(pad);        // other pads don't tell what they show
    bool isEmpty = driver_->getOptions().neat && digits != typed_; // else the last try may have left something
    typed_ = digits;
    for (int i = 0; i < kMostDigits && !isEmpty && !(known && known->getAnswer().empty()); ++i)
        if (Node* erase = findNamed(pad, "delete")) tap(erase);
    for (char digit : digits) {
        touch(findNamed(pad, std::string("key") + digit));
        lift();
    }
    return !known || known->getAnswer() == digits;
}

bool Finger::write(const std::string& digits, Node* field)
{
    Node* pad = field->getParent();
    if (Node* erase = findNamed(pad, "delete"); erase && !driver_->getOptions().neat) tap(erase);
    Size size = field->getContentSize();
    float room = size.width / float(digits.size()), scale = std::min(room / 48, size.height / 90);
    for (size_t i = 0; i < digits.size(); ++i) {
        Vec2 middle(room * (float(i) + 0.5f), size.height / 2);
        for (std::vector<Vec2> points : getStrokes(digits[i])) {
            for (Vec2& point : points) point = field->convertToWorldSpace(middle + (point - Vec2(15, 25)) * scale);
            follow(points);
            lift();
            if (!findNamed(pad, "delete")) return false;
        }
    }
    auto* reader = dynamic_cast<HalvoNumberPadBaseCC*>(pad);
    for (int i = 0; i < 30 && reader && reader->getAnswer() != digits; ++i) wait(0.1f);
    return !reader || reader->getAnswer() == digits;
}

// A tutorial that teaches the cards takes no writing.
bool Finger::layCards(const std::string& digits, Node* pad)
{
    if (!findNamed(pad, "padSlot0")) return false;
    for (size_t i = 0; i < digits.size(); ++i)
        drag(findNamed(pad, std::string("padCard") + digits[i]), pad->getChildByName("padSlot" + std::to_string(i)));
    return true;
}

bool Finger::enterOnce(const std::string& digits, Node* root)
{
    if (Node* key = findNamed(root, "key5")) return type(digits, Ref<Node>(key->getParent()));
    auto fields = findAll<WritingField>(root);
    if (fields.empty()) return false;
    Ref<Node> field = fields.back(), pad = field->getParent();
    if (!findNamed(pad, "padSlot0")) reach(field);
    return write(digits, field) || layCards(digits, pad);
}

static Node* orScene(Node* within)
{
    return within ? within : Director::getInstance()->getRunningScene();
}

void Finger::enter(int number, Node* within)
{
    std::string digits = std::to_string(number);
    if (number < 0) fail("no pad takes " + digits);
    waitUntil([&] { return enterOnce(digits, orScene(within)); }, "a pad takes " + digits, 5);
}

void Finger::answer(int number, Node* within)
{
    enter(number, within);
    if (Node* confirm = findNamed(orScene(within), "confirm")) tap(confirm); // cards need none
}
