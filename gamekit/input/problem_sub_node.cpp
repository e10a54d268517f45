#include "gamekit/input/problem_sub_node.h"

#include <algorithm>

#include "audio/play_sound.h"
#include "engine/widgets/button.h"
#include "foundation/vesk_util.h"
#include "gamekit/input/answer_box.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/palette.h"
#include "ui/place.h"

using HalvoGameCommon::HalvoGameLabel;
using HalvoGameCommon::HalvoNumberPadMini;

static constexpr Color kText = palette::darkInk, kOrange = palette::orange;

// With a width it wraps.
static Label* write(const std::string& text, float size, const ProblemSubNode::Style& style, float width = 0)
{
    return HalvoGameLabel::create(text, size, style.fontName, kText, {width, 0},
                                  {.horizontal = Align::left, .wraps = width > 0});
}

// --- A choice

class ProblemSubNode::Choice : public Button
{
public:
    bool init(const Style& style, Label* text, bool isRight)
    {
        style_ = &style;
        const std::string& picture = style.buttonImage;
        right = isRight;
        label_ = text;
        if (!Button::init(picture + "_normal.png", picture + "_touch.png", picture + "_disabled.png",
                          PictureSource::file))
            return false;
        setScale9Enabled(true);
        setAnchorPoint(anchor::topLeft);
        addChild(label_);
        setTouchEventListener([this](Widget*, TouchEvent event) {
            if (event == TouchEvent::began) playSound(style_->keySound);
        });
        return true;
    }

    void resize(Size size, bool leftAligned)
    {
        constexpr float kIndent = 40;
        setContentSize(size);
        label_->setAnchorPoint({leftAligned ? 0 : 0.5f, 0.5f});
        labelPlace_ = {leftAligned ? kIndent : size.width / 2, size.height / 2 + style_->textOffsetY};
        show(style_->choiceColor, false);
    }

    void pick()
    {
        loadTextureDisabled(style_->buttonImage + "_touch.png");
        finish(Color::white);
    }
    void finish(Color textColor)
    {
        setEnabled(false);
        show(textColor, true);
    }
    void putOut() { loadTextureDisabled(style_->buttonImage + "_disabled.png"); }

    void shake()
    {
        Size size = getContentSize();
        auto wear = [this, size](const char* state) {
            loadTextureNormal(style_->buttonImage + state);
            setContentSize(size);
        };
        auto begin = [this, wear] {
            show(kOrange, false);
            wear("_wrong.png");
        };
        auto end = [this, wear] {
            show(style_->choiceColor, false);
            wear("_normal.png");
        };
        runAction(act::sequence({act::call(begin), act::moveBy(0.03f, {10, 0}), act::moveBy(0.06f, {-20, 0}),
                                 act::moveBy(0.03f, {10, 0}), act::call(end)}));
    }

    bool right = false;

private:
    void onPressStateChangedToNormal() override
    {
        Button::onPressStateChangedToNormal();
        show(style_->choiceColor, false);
    }
    void onPressStateChangedToPressed() override
    {
        Button::onPressStateChangedToPressed();
        show(Color::white, true);
    }
    void show(Color textColor, bool down)
    {
        label_->setTextColor(textColor);
        label_->setPosition(labelPlace_ + Vec2(0, down ? style_->loweredText : style_->raisedText));
    }

    const Style* style_ = nullptr; // its question's
    Label* label_ = nullptr;
    Vec2 labelPlace_;
};

// --- Lines

bool ProblemSubNode::init(float width, const Style& style)
{
    width_ = width;
    style_ = style;
    content_ = Node::create();
    addChild(content_);
    grow(0);
    return true;
}

void ProblemSubNode::grow(float height)
{
    setContentSize({width_, getContentSize().height + height});
    content_->setPosition(0, getContentSize().height);
}

Size ProblemSubNode::getLabelSize(const std::string& problemString, float width, const Style& style)
{
    return write(problemString, style.textSize, style, width - style.rightMargin)->getContentSize();
}

void ProblemSubNode::addProblemString(const std::string& text)
{
    Label* label = write(text, style_.textSize, style_, width_ - style_.rightMargin);
    place(content_, label, {0, style_.textOffsetY - getContentSize().height}, anchor::topLeft);
    grow(label->getContentSize().height + style_.lineStep);
}

void ProblemSubNode::addCheckMark()
{
    place(content_, Sprite::create(style_.checkMark), {-20, -16}, anchor::topRight);
}

// --- Choices

void ProblemSubNode::addChoices(const std::vector<std::string>& choices, const std::vector<std::string>& answers)
{
    constexpr float kAboveAndBelow = 2 * 20 + 14; // with the lip
    const Size usual = style_.buttonSize;
    const float margins = 2 * style_.buttonMargin;
    bool widened = false;
    for (const std::string& text : choices) {
        Label* label = write(text, style_.choiceSize, style_, style_.wrapsChoices ? usual.width - margins : 0);
        Size needed = label->getContentSize();
        Size size{std::max(usual.width, needed.width + margins),
                  std::max(usual.height, needed.height + kAboveAndBelow)};
        widened |= size.width > usual.width;
        auto* choice = make<Choice>(style_, label, std::ranges::count(answers, text) > 0);
        choice->resize(size, false);
        choice->setClickListener([this, choice](Widget*) { choose(choice); });
        content_->addChild(choice);
        choices_.push_back(choice);
    }
    if (style_.wrapsChoices || (widened && style_.listsLongChoices)) return listChoices();

    float right = width_ - style_.rightMargin, height = 0;
    for (Choice* choice : choices_) { // from the right
        choice->setPosition(right - choice->getContentSize().width, -getContentSize().height);
        right -= choice->getContentSize().width + style_.choiceGap;
        height = std::max(height, choice->getContentSize().height);
    }
    grow(height);
}

void ProblemSubNode::listChoices()
{
    for (Choice* choice : choices_) {
        if (choice != choices_.front()) grow(style_.choiceGap);
        choice->resize({width_ - style_.rightMargin, choice->getContentSize().height}, true);
        choice->setPosition(0, -getContentSize().height);
        grow(choice->getContentSize().height);
    }
}

Node* ProblemSubNode::findOpenChoice(bool right) const
{
    auto found =
        std::ranges::find_if(choices_, [right](Choice* each) { return each->right == right && each->isEnabled(); });
    return found == choices_.end() ? nullptr : *found;
}

void ProblemSubNode::choose(Choice* choice)
{
    if (!choice->right) {
        tellWrong();
        return choice->shake();
    }
    choice->pick();
    if (findOpenChoice(true)) return;
    showSolved();
    _solvedCallback();
}

void ProblemSubNode::tellWrong()
{
    playSound(style_.wrongSound);
    if (onWrongAnswer) onWrongAnswer();
}

void ProblemSubNode::showSolved()
{
    solved_ = true;
    for (Choice* each : choices_) {
        each->putOut();
        each->finish(each->right ? kText : style_.wrongColor);
    }
    playSound(style_.rightSound);
}

void ProblemSubNode::forceCorrect()
{
    if (solved_) return;
    if (box_) {
        box_->setAnswerString(VeskUtil::itos(answer_));
        box_->setFocus(false);
        box_->setEnabled(false, style_.solvedColor);
    }
    addCheckMark();
    showSolved();
}

// --- Answer boxes

static Rect getPlaceIn(const Node* space, const Node* node)
{
    Affine toSpace = space->getNodeToWorldTransform().inverse() * node->getNodeToWorldTransform();
    return toSpace.bounds({{}, node->getContentSize()});
}

Node* ProblemSubNode::createBox(int answer, int maxLength, HalvoNumberPadMini* pad)
{
    auto* box = AnswerBox::create();
    box->setContentSize(style_.buttonSize);
    box->_maxLength = maxLength;
    box_ = box;
    answer_ = answer;
    auto check = [this, box, answer](const std::string& text) {
        box->setFocus(false);
        if (onPadClosed) onPadClosed();
        if (text.empty()) return;
        if (VeskUtil::stoi(text) != answer) {
            tellWrong();
            return box->animIncorrect();
        }
        box->setEnabled(false, style_.solvedColor);
        showSolved();
        _solvedCallback();
    };
    box->_onTap = [=, this] {
        box->setFocus(true);
        if (onPadOpened) onPadOpened();
        pad->_text = box->setAnswerString("");
        pad->_onTextChanged = [box](const std::string& text) { return box->setAnswerString(text); };
        pad->_onConfirm = pad->_onDismiss = check;
        Rect target = getPlaceIn(pad, box), block = getPlaceIn(pad, this);
        Rect top{{block.minX(), block.maxY()}, {block.size.width, 0}}; // above it, the question is still seen
        style_.padAside ? pad->showAside(target, top, !style_.padAtRight)
                        : pad->show(target, top, HalvoNumberPadMini::BELOW_OR_ABOVE);
    };
    return box;
}

void ProblemSubNode::addAnswerBox(int answer, HalvoNumberPadMini* pad)
{
    place(content_, createBox(answer, int(VeskUtil::itos(answer).size()), pad),
          {width_ - style_.rightMargin, -getContentSize().height}, anchor::topRight);
    grow(style_.buttonSize.height);
}

void ProblemSubNode::addStringWithAnswerBox(const std::string& text, int answer, HalvoNumberPadMini* pad, bool centred)
{
    constexpr float kRoom = 32;
    auto* line = Node::create();
    std::vector<Node*> parts, words;
    float height = style_.buttonSize.height;
    for (size_t start = 0; start <= text.size();) {
        size_t mark = std::min(text.find('#', start), text.size());
        if (mark > start)
            parts.push_back(words.emplace_back(write(text.substr(start, mark - start), style_.sentenceSize, style_)));
        if (mark < text.size()) parts.push_back(createBox(answer, int(VeskUtil::itos(answer).size()) + 1, pad));
        start = mark + 1;
    }
    for (Node* part : parts) height = std::max(height, part->getContentSize().height);
    if (style_.sentenceMargin > 0) {
        size_t boxes = parts.size() - words.size();
        float needed = 0, taken = float(boxes) * style_.buttonSize.width + float(parts.size() - 1) * kRoom;
        for (Node* word : words) needed += word->getContentSize().width;
        for (Node* word : words) word->setScale(std::min(1.f, (width_ - style_.sentenceMargin - taken) / needed));
    }

    float x = 0;
    for (Node* part : parts) {
        if (x > 0) x += kRoom;
        place(line, part, {x, height / 2}, anchor::left);
        x += part->getBoundingBox().size.width;
    }
    line->setContentSize({x, height});
    float left = centred ? (width_ - x) / 2 : width_ - style_.rightMargin - x;
    place(content_, line, {left, -getContentSize().height}, anchor::topLeft);
    grow(height);
}

// --- Blocks in a container

void ProblemSubNode::arrangeSubNodes(Node* container, const std::vector<ProblemSubNode*>& nodes, bool spread)
{
    constexpr float kLeastSpread = 70, kLeast = 50, kMost = 142;
    if (nodes.empty()) return;
    float room = container->getContentSize().height, heights = 0;
    for (Node* node : nodes) heights += node->getContentSize().height;

    float gaps = float(nodes.size()) + (spread ? 1.f : -1.f), least = spread ? kLeastSpread : kLeast;
    float gap = gaps > 0 ? (room - heights) / gaps : least, scale = 1;
    if (gap < least) {
        gap = least;
        scale = (room - gaps * least) / heights;
    }
    if (!spread) gap = std::min(gap, kMost);
    for (Node* node : nodes) node->setScale(scale);
    stackSubNodes(container, nodes, gap, spread ? gap : 0);
}

void ProblemSubNode::stackSubNodes(Node* container, const std::vector<ProblemSubNode*>& nodes, float gap, float top)
{
    float y = container->getContentSize().height - top;
    for (Node* node : nodes) {
        place(container, node, {container->getContentSize().width / 2, y}, anchor::top);
        y -= node->getBoundingBox().size.height + gap;
    }
}
