/*
 * Draws a problem on squared paper in one of four layouts, chosen by its template type: a single
 * line, a line with blocks below, a column sum or a long division. The builders put their nodes
 * into content_ with the answer already in its final place, and init() then hides it;
 * showCorrectAnswer() fades it in while any question mark fades out. answer_ and questionMark_ may
 * stay null, depending on the layout and the question. Writing by touch is left to the paper.
 */
#include "aipractice/quiz/ai_practice_problem_view.h"

#include "aipractice/quiz/base_ten_blocks.h"
#include "aipractice/quiz/quiz_art.h"
#include "aipractice/quiz/squared_paper.h"
#include "foundation/vesk_util.h"
#include "gamekit/figures/column_sum.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label_v2.h"

namespace AIPracticeQuiz
{

static constexpr float kContentShare = 0.8f, kContentHeight = 1136, kFontSize = 180;
static constexpr Size kCell{90, 194}; // of a digit; wider in the columns, where they stand close

static Node* write(const std::string& token, Color color, float fontSize = kFontSize)
{
    return createNumber(token == "x" ? "×" : token == "-" ? "−" : token, fontSize, color);
}

bool AIPracticeProblemView::init(Size size, const AIProblemInfo& problem)
{
    problem_ = problem;
    setContentSize(size);
    content_ = place(this, Node::create(), getMiddle(this));
    content_->setName("contentView");
    content_->setContentSize({size.width * kContentShare, kContentHeight});
    paper_ = place(content_, SquaredPaper::create(content_->getContentSize()), {0, kContentHeight}, anchor::topLeft);

    if (problem.templateType == AIProblemTemplateType::vertical)
        createOperationVertical();
    else if (problem.templateType == AIProblemTemplateType::verticalDivision)
        createOperationVerticalDivision();
    else if (problem.templateType == AIProblemTemplateType::objects)
        createOperationObjects();
    else
        createSimpleOperation();

    // Comes after the builders, so that the nodes they added are there to be reached.
    // hideAnimation() fades content_ alone and relies on this.
    VeskUtil::setCascadeOpacityEnabledAll(content_);
    if (answer_) {
        answer_->setName("answer");
        answer_->setVisible(false);
    }
    return true;
}

// --- In one line

std::vector<Node*> AIPracticeProblemView::addExpression(float y, float fontSize, Color first, Color second)
{
    constexpr float kHeight = 198, kGap = 36, kWidest = 768;
    Node* line = place(content_, Node::create(), {getMiddle(content_).x, y});
    line->setName("expression");
    std::vector<Node*> pieces;
    // Starts one gap short, so the first piece begins at 0 and no gap is left over at the end.
    // Pieces 100 and 60 wide get their middles at 50 and 166, and the line is 196 wide.
    float x = -kGap;
    for (const std::string& token : AIProblemInfo::parseQuestion(problem_.question)) {
        // Colours go by position: in "3+4=?" pieces 0 and 2 are the two numbers, and the signs
        // stay in ink.
        Color color = pieces.empty() ? first : pieces.size() == 2 ? second : palette::ink;
        // The unknown is laid out as the answer itself, so the line already has the answer's width
        // and nothing moves when it is revealed. The question mark is then put on the same spot,
        // outside `pieces`.
        Node* piece = token == "/"   ? Sprite::create(getPicture("division_icon"))
                      : token == "?" ? write(problem_.answer, kBlue, fontSize)
                                     : write(token, color, fontSize);
        float width = piece->getContentSize().width;
        pieces.push_back(place(line, piece, {x + kGap + width / 2, kHeight / 2}));
        x += kGap + width;
        if (token != "?") continue;
        answer_ = piece;
        questionMark_ = place(line, write("?", kBlue, fontSize), piece->getPosition());
    }
    line->setContentSize({x, kHeight});
    if (x > kWidest) line->setScale(kWidest / x);
    return pieces;
}

void AIPracticeProblemView::createSimpleOperation()
{
    addExpression(kContentHeight / 2, kFontSize, palette::ink, palette::ink);
}

void AIPracticeProblemView::createOperationObjects()
{
    constexpr float kY = 733, kSmallerFontSize = 176;
    bool adds = problem_.operatorType == AIProblemOperatorType::plus;
    auto tokens = AIProblemInfo::parseQuestion(problem_.question);
    // Guards the indices below: addExpression() makes one piece for each token, so three tokens
    // also mean three pieces.
    if (tokens.size() < 3 || (!adds && problem_.operatorType != AIProblemOperatorType::minus))
        return createSimpleOperation();

    // An addition always has orange and red blocks, to tell its two numbers apart. A subtraction
    // has one set of blocks, in either colour at random.
    BlockColor first = adds ? BlockColor::orange : BlockColor(randomInt(0, 1)), second = adds ? BlockColor::red : first;
    auto getInk = [](BlockColor color) { return color == BlockColor::orange ? kOrange : kPink; };
    std::vector<Node*> pieces = addExpression(kY, kSmallerFontSize, getInk(first), getInk(second));
    // Bottom of a piece in the coordinates of content_. Going through the line's transform takes
    // in the scale that a long line was given.
    auto getFoot = [](const Node* piece) {
        return piece->getParent()->getNodeToParentTransform() * Vec2(piece->getPositionX(), 0);
    };
    int left = VeskUtil::stoi(tokens[0]), right = VeskUtil::stoi(tokens[2]);
    if (adds)
        layBlocks({{getFoot(pieces[0]), createAdditionBlock(left, first)},
                   {getFoot(pieces[2]), createAdditionBlock(right, second)}});
    else
        layBlocks({{getFoot(pieces[1]), createSubtractionBlock(left, right, first)}});
}

// All in one scale, as a child compares them: large, but clear of one another and on the paper.
void AIPracticeProblemView::layBlocks(const std::vector<std::pair<Vec2, Node*>>& blocks)
{
    constexpr float kMostScale = 1.6f, kApart = 50, kMargin = 30, kBelowNumbers = 20;
    float width = content_->getContentSize().width, scale = kMostScale;
    for (auto& [foot, node] : blocks) {
        Size size = node->getContentSize();
        float toEdge = std::min(foot.x, width - foot.x) - kMargin;
        // A block is centred on its foot, so the nearer edge limits half its width. With the foot
        // at 200 of 1000, 170 are free on that side, and a block 250 wide may grow to 2 * 170 /
        // 250 = 1.36.
        scale = std::min({scale, 2 * toEdge / size.width, (foot.y - kBelowNumbers - kMargin) / size.height});
    }
    if (blocks.size() == 2) {
        float both = blocks[0].second->getContentSize().width + blocks[1].second->getContentSize().width;
        // Half of each block lies between the two feet. With feet at 300 and 600 and widths of 200
        // and 300, the scale is at most 2 * (300 - 50) / 500 = 1. The left block has to come first
        // in the list, or the distance turns negative.
        scale = std::min(scale, 2 * (blocks[1].first.x - blocks[0].first.x - kApart) / both);
    }
    for (auto& [foot, node] : blocks) {
        node->setScale(scale);
        place(content_, node, foot - Vec2(0, kBelowNumbers), anchor::top)->setName("blocks");
    }
}

// --- Digit by digit

std::vector<std::string> AIPracticeProblemView::getNumbers() const
{
    // Only the part before "=" counts, or the whole text if there is none; the signs are then
    // dropped. "12+34=?" gives "12" and "34".
    auto tokens = AIProblemInfo::parseQuestion(problem_.question.substr(0, problem_.question.find('=')));
    std::erase_if(tokens, [](const std::string& token) { return token.find_first_of("+-x/?") == 0; });
    return tokens;
}

void AIPracticeProblemView::createOperationVertical()
{
    constexpr Size kRule{832, 17};
    constexpr float kRuleY = 472.5f, kIndent = 206, kGap = 16, kCellWidth = 110;
    constexpr const char* kSigns[] = {"", "+", "-", "x", "/"};
    const char* sign = kSigns[size_t(problem_.operatorType)];
    // Measured from the middle of the rule: the digits end at 416 - 206 = 210, and the rows next
    // to the rule have their middles 8.5 + 16 + 97 = 121.5 above and below it.
    float edge = kRule.width / 2 - kIndent, rowY = kRule.height / 2 + kGap + kCell.height / 2;

    auto* sum = HalvoGameCommon::ColumnSum::create(
        getNumbers(), sign,
        {.write = [](const std::string& character) { return write(character, palette::ink); },
         .rule = createStretched("img_line_black", kRule),
         .ones = {edge - kCellWidth / 2, rowY},
         .step = {kCellWidth, kCell.height},
         .signX = -edge - write(sign, palette::ink)->getContentSize().width / 2,
         .answerY = -rowY});
    place(content_, sum, {getMiddle(content_).x, kRuleY});
    // No question mark is made in this layout, so questionMark_ stays null.
    answer_ = sum->addAnswer(problem_.answer, [](const std::string& character) { return write(character, kBlue); });
}

static Node* createSpacedDigits(const std::string& number, Color color)
{
    // Each digit takes 90 and a gap of 64, without a gap after the last: three digits are 3 * 154
    // - 64 = 398 wide, with middles at 45, 199 and 353. The text is cut byte by byte, so it must
    // consist of single-byte characters.
    constexpr float kGap = 64, kStep = kCell.width + kGap;
    Node* row = Node::create();
    row->setContentSize({kStep * float(number.size()) - kGap, kCell.height});
    for (size_t i = 0; i < number.size(); ++i)
        place(row, write(number.substr(i, 1), color), Vec2(kCell) / 2 + Vec2(kStep * float(i), 0));
    return row;
}

void AIPracticeProblemView::createOperationVerticalDivision()
{
    constexpr float kShift = 64, kBottom = 405, kBeforeBracket = 24 + kCell.width / 2, kAboveBracket = 8;
    Node* picture = Sprite::create(getPicture("division_img"));
    Rect bracket =
        place(content_, picture, {getMiddle(content_).x + kShift, kBottom}, anchor::bottom)->getBoundingBox();
    auto numbers = getNumbers();
    // Makes both indices below valid whatever the question held: missing numbers become empty
    // strings, and extra ones are dropped.
    numbers.resize(2);
    Node* dividend =
        place(content_, createSpacedDigits(numbers[0], palette::ink), picture->getPosition(), anchor::bottom);
    place(content_, createSpacedDigits(numbers[1], palette::ink), {bracket.minX() - kBeforeBracket, kBottom},
          anchor::bottomRight);

    // Right end of the dividend, just above the bracket. Both rows have the same step, so aligning
    // their right ends puts equal places over each other: in 84 / 4 = 21, the 1 stands over the 4
    // and the 2 over the 8.
    Vec2 ones(dividend->getBoundingBox().maxX(), bracket.maxY() + kAboveBracket);
    answer_ = place(content_, createSpacedDigits(problem_.answer, kBlue), ones, anchor::bottomRight);
    questionMark_ = place(content_, createSpacedDigits("?", kBlue), ones, anchor::bottomRight);
}

// --- After the answer

void AIPracticeProblemView::showCorrectAnswer()
{
    constexpr float kSeconds = 0.3f;
    if (questionMark_) questionMark_->runAction(ease::sineOut(act::fadeTo(kSeconds, 0)));
    if (!answer_) return;
    // Made transparent before it becomes visible, or the answer would show at full strength before
    // the fade.
    answer_->setOpacity(0);
    answer_->setVisible(true);
    answer_->runAction(ease::sineOut(act::fadeTo(kSeconds, 255)));
}

void AIPracticeProblemView::hideAnimation(float seconds, std::function<void()> done)
{
    // `done` runs a moment after the fade. The view itself is still there then, only invisible,
    // and removing it is up to the caller.
    content_->runAction(
        act::sequence({ease::sineOut(act::fadeTo(seconds, 0)), act::delay(0.1f), act::call(std::move(done))}));
}

void AIPracticeProblemView::setTouchEnableAll(bool enabled)
{
    paper_->setWritable(enabled);
}

void AIPracticeProblemView::stopDrawing()
{
    paper_->stopDrawing();
}

} // namespace AIPracticeQuiz
