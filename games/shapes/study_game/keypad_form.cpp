#include "games/shapes/study_game/keypad_form.h"

#include "gamekit/figures/places.h"
#include "gamekit/input/halvo_answer_box.h"
#include "games/shapes/study_game/study_look.h"

namespace HalvoGameCommon::MathStudyGame
{

KeypadForm* KeypadForm::create(Size size, const KeypadProblemData& data)
{
    return make<KeypadForm>(size, data);
}

bool KeypadForm::init(Size size, const KeypadProblemData& data)
{
    using enum KeypadProblemType;
    setContentSize(size);
    if (data.showsShape()) {
        addShapeQuestion(data);
        return true;
    }
    formula_ = splitFormula(data.question);
    bool needsThree = data.problemType == steps || data.problemType == columnSteps || data.problemType == jumps;
    bool fitsItsForm = formula_.tokens.size() == (needsThree ? 5 : 3);
    switch (fitsItsForm ? data.problemType : row) {
    case steps:
        addSteps();
        break;
    case columnSteps:
        addColumnSteps();
        break;
    case jumps:
        addJumps();
        break;
    case columns:
        addColumns();
        break;
    case gems:
        addGems();
        break;
    case longDivision:
        addLongDivision();
        break;
    default:
        place(this, createOperationWithAnswerBox(Direction::BELOW), getMiddle(this) + Vec2(0, 40));
        if (formula_.tokens.size() == 3 && formula_.tokens[1] == "/") addSharing();
    }
    return true;
}

int KeypadForm::getValue(size_t tokens) const
{
    Formula part = formula_;
    part.tokens.resize(std::min(tokens, part.tokens.size()));
    return executeFormula(part, "", Division::truncated).value_or(0);
}

// --- What all forms are made of

Node* KeypadForm::createCell(const std::string& token, float width)
{
    constexpr float kSign = 54, kByDigits[] = {0, 80, 138, 192, 246};
    bool isSign = token.size() == 1 && std::string("+-x/=").find(token) != std::string::npos;
    if (width == 0) width = isSign ? kSign : kByDigits[std::min<size_t>(token.size(), 4)];
    Node* cell = createGroup({width, kDigit.height});
    place(cell, createNumber(token == "x" ? "×" : token == "/" ? "÷" : token == "-" ? "−" : token), getMiddle(cell));
    return cell;
}

static Node* lineUp(const std::vector<Node*>& cells, float gap, float height)
{
    Node* row = createGroup({});
    float x = 0;
    for (Node* cell : cells) x += place(row, cell, {x, height / 2}, anchor::left)->getContentSize().width + gap;
    row->setContentSize({x - gap, height});
    return row;
}

Node* KeypadForm::createDigits(const std::string& number)
{
    std::vector<Node*> cells;
    for (char digit : number) cells.push_back(createCell({digit}));
    return lineUp(cells, kGap, kDigit.height);
}

Node* KeypadForm::createRow(Node* last) const
{
    std::vector<Node*> cells;
    for (const std::string& token : formula_.tokens) cells.push_back(createCell(token));
    cells.insert(cells.end(), {createCell("="), last});
    return lineUp(cells, kGap, kDigit.height);
}

Node* KeypadForm::createOperationNode() const
{
    return createRow(createCell("?"));
}

Node* KeypadForm::createOperationWithAnswerBox(Direction padDirection)
{
    return createRow(createAnswerBox(getValue(), kAccent, padDirection));
}

Node* KeypadForm::createAnswerBox(int value, Color ink, Direction padDirection, Size size)
{
    auto* box = HalvoAnswerBox::create({.backgroundImage = getImagePath_ui("answerbox_bg.png"),
                                        .frameImage = getImagePath_ui("answerbox_stroke.png"),
                                        .cursorImage = getImagePath_ui("answerbox_bar.png"),
                                        .fontName = kNumberFont,
                                        .fontSize = kNumberSize,
                                        .frameColor = Color::black,
                                        .cursorColor = Color::black,
                                        .placeholderColor = ink,
                                        .labelColor = ink},
                                       size);
    box->_maxLength = int(std::to_string(value).size());
    blanks_.push_back({box, value, ink, padDirection});
    return box;
}

// --- The plain forms

// What is shared out, and the friends who get it.
void KeypadForm::addSharing()
{
    constexpr float kFriendStep = 190, kFriendsY = 245, kGemsY = 458, kGem = 0.92f;
    constexpr int kRow = 10, kFriends = 5;
    int gems = formula_.left(), friends = formula_.right();
    for (int i = 0; i < friends; ++i)
        place(this, createUi("img_friend_" + std::to_string(i % kFriends + 1) + ".png"),
              getMiddle(this) + Vec2(spread(i, friends, kFriendStep), kFriendsY));
    for (Vec2 spot : placeInRows(gems, {.step = {134, 122}, .length = gems > kRow ? (gems + 1) / 2 : gems}))
        place(this, createUi("img_gem.png"), getMiddle(this) + Vec2(0, kGemsY) + spot)->setScale(kGem);
}

// As many groups as the answer says, two in a row. On a wide screen they lie beside the formula, since a phone's keypad
// needs the whole height, elsewhere above it.
void KeypadForm::addGems()
{
    constexpr float kGem = 64, kGemStep = 84, kLargest = 2, kFine = 2, kBeside = 310, kBelow = 60, kTop = 570,
                    kAboveKeypad = 420;
    const Size all = getContentSize();
    const Vec2 middle = getMiddle(this);
    const bool isWide = all.width > kWide;
    place(this, createOperationWithAnswerBox(Direction::RIGHT_BOTTOM),
          isWide ? Vec2(0.6f * all.width, middle.y) : middle - Vec2(0, 340));
    const Rect room = isWide ? Rect(kBeside, kBelow, 0.48f * all.width - kBeside, all.height - 2 * kBelow)
                             : Rect(kBeside, middle.y + kTop - kAboveKeypad, all.width - 2 * kBeside, kAboveKeypad);

    int gems = formula_.right(), groups = getValue();
    Size group(float(gems) * (kGem + kGap) + kGap, kGem + 2 * kGap);
    Vec2 step = Vec2(group) + Vec2(kGap, kGap);
    Size rows(float(std::min(groups, 2)) * step.x - kGap, float((groups + 1) / 2) * step.y - kGap);
    Node* picture = place(this, createGroup(rows), room.center());
    picture->setScale(std::min({kLargest, room.size.width / rows.width, room.size.height / rows.height}));
    for (int i = 0; i < groups; ++i) {
        Node* plate = place(picture, createPlate(group, Color::white), {float(i % 2) * step.x, float(i / 2) * step.y},
                            anchor::bottomLeft);
        for (int gem = 0; gem < gems; ++gem)
            place(plate, createUi("img_gem.png"),
                  getMiddle(plate) + Vec2((float(gem) - float(gems - 1) / 2) * kGemStep, 0))
                ->setScale(1 / kFine);
    }
}

void KeypadForm::addShapeQuestion(const KeypadProblemData& data)
{
    constexpr float kBothMargins = 160;
    place(this, createBold(data.caption, 120, Color::black, {getContentSize().width - kBothMargins, 180}),
          getMiddle(this) + Vec2(0, 60));
    place(this, createAnswerBox(std::atoi(data.answer.c_str()), kAccent, Direction::LEFT_TOP),
          getMiddle(this) + Vec2(0, -128));
}

} // namespace HalvoGameCommon::MathStudyGame
