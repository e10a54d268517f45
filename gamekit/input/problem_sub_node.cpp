#include "gamekit/input/problem_sub_node.h"

#include <algorithm>

#include "audio/audio_manager.h"
#include "engine/widgets/button.h"
#include "foundation/vesk_util.h"
#include "gamekit/input/answer_box.h"
#include "gamekit/input/halvo_number_pad_mini.h"
#include "ui/text/vesk_label.h"

using HalvoGameCommon::HalvoNumberPadMini;

static constexpr Color kText{41, 40, 39}, kOrange{255, 100, 28};
static constexpr Vec2 kMiddle{0.5f, 0.5f}, kTopLeft{0, 1};
static constexpr float kGap = 14;

static void playSound(const std::string& file)
{
    AudioManager::getInstance()->playEffect(file);
}

// --- A choice

class ProblemSubNode::Choice : public Button
{
public:
    bool init(const std::string& picture, Label* text, bool isRight)
    {
        picture_ = picture;
        right = isRight;
        label_ = text;
        if (!Button::init(picture + "_normal.png", picture + "_touch.png", picture + "_disabled.png",
                          PictureSource::file))
            return false;
        setScale9Enabled(true);
        setAnchorPoint(kTopLeft);
        addChild(label_);
        setTouchEventListener([](Widget*, TouchEvent event) {
            if (event == TouchEvent::began) playSound("Sounds/CommonSounds/se_number_key_01_03.mp3");
        });
        return true;
    }

    void resize(Size size, bool leftAligned)
    {
        constexpr float kIndent = 40;
        setContentSize(size);
        label_->setAnchorPoint({leftAligned ? 0 : 0.5f, 0.5f});
        labelPlace_ = {leftAligned ? kIndent : size.width / 2, size.height / 2};
        show(kText, false);
    }

    void pick()
    {
        picked = true;
        loadTextureDisabled(picture_ + "_touch.png");
        finish(Color::white);
    }
    void finish(Color textColor)
    {
        setEnabled(false);
        show(textColor, true);
    }
    void putOut() { loadTextureDisabled(picture_ + "_disabled.png"); }

    void shake()
    {
        Size size = getContentSize();
        auto wear = [this, size](const char* state) {
            loadTextureNormal(picture_ + state);
            setContentSize(size);
        };
        auto begin = [this, wear] {
            show(kOrange, false);
            wear("_wrong.png");
        };
        auto end = [this, wear] {
            show(kText, false);
            wear("_normal.png");
        };
        runAction(act::sequence({act::call(begin), act::moveBy(0.03f, {10, 0}), act::moveBy(0.06f, {-20, 0}),
                                 act::moveBy(0.03f, {10, 0}), act::call(end)}));
    }

    bool right = false, picked = false;

private:
    void onPressStateChangedToNormal() override
    {
        Button::onPressStateChangedToNormal();
        show(kText, false);
    }
    void onPressStateChangedToPressed() override
    {
        Button::onPressStateChangedToPressed();
        show(Color::white, true);
    }
    void show(Color textColor, bool down)
    {
        constexpr float kDepth = 7;
        label_->setTextColor(textColor);
        label_->setPosition(labelPlace_ + Vec2(0, down ? -kDepth : kDepth));
    }

    std::string picture_;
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

Label* ProblemSubNode::write(const std::string& text, float fontSize) const
{
    return VeskLabel::createLabel(text, fontSize, {}, style_.fontName, kText);
}

void ProblemSubNode::addProblemString(const std::string& text)
{
    Label* label = VeskLabel::createLabelMultiline(text, 64, {width_ - style_.rightMargin, 0}, style_.fontName, kText);
    label->setAnchorPoint(kTopLeft);
    label->setPosition(0, -getContentSize().height);
    content_->addChild(label);
    grow(label->getContentSize().height + style_.lineStep);
}

void ProblemSubNode::addCheckMark()
{
    auto* mark = Sprite::create("common_ui/data_image_checked.png");
    mark->setAnchorPoint({1, 1});
    mark->setPosition(-20, -16);
    content_->addChild(mark);
}

// --- Choices

void ProblemSubNode::addChoices(const std::vector<std::string>& choices, const std::vector<std::string>& answers)
{
    bool widened = false;
    for (const std::string& text : choices) {
        Label* label = write(text, 46);
        float width = std::max(style_.buttonSize.width, label->getContentSize().width + 2 * style_.buttonMargin);
        widened |= width > style_.buttonSize.width;
        auto* choice = make<Choice>(style_.buttonImage, label, std::ranges::count(answers, text) > 0);
        choice->resize({width, style_.buttonSize.height}, false);
        choice->setClickListener([this, choice](Widget*) { choose(choice); });
        content_->addChild(choice);
        choices_.push_back(choice);
    }

    float top = -getContentSize().height, right = width_ - style_.rightMargin;
    if (widened && style_.listsLongChoices) {
        for (Choice* choice : choices_) {
            choice->resize({right, style_.buttonSize.height}, true);
            choice->setPosition(0, top);
            top -= style_.buttonSize.height + kGap;
        }
        return grow(-getContentSize().height - top - kGap);
    }
    for (Choice* choice : choices_) { // from the right
        choice->setPosition(right - choice->getContentSize().width, top);
        right -= choice->getContentSize().width + kGap;
    }
    grow(style_.buttonSize.height);
}

void ProblemSubNode::choose(Choice* choice)
{
    if (!choice->right) {
        playSound("numberpad/SFX_CrayonWrong.mp3");
        return choice->shake();
    }
    choice->pick();
    if (std::ranges::any_of(choices_, [](Choice* each) { return each->right && !each->picked; })) return;
    for (Choice* each : choices_) {
        each->putOut();
        each->finish(each->right ? kText : style_.wrongColor);
    }
    playSound("numberpad/SFX_CrayonCorrect.mp3");
    _solvedCallback();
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
    auto check = [this, box, answer](const std::string& text) {
        box->setFocus(false);
        if (text.empty()) return;
        if (VeskUtil::stoi(text) != answer) {
            playSound("numberpad/SFX_CrayonWrong.mp3");
            return box->animIncorrect();
        }
        box->setEnabled(false, style_.solvedColor);
        playSound("numberpad/SFX_CrayonCorrect.mp3");
        _solvedCallback();
    };
    box->_onTap = [=, this] {
        box->setFocus(true);
        pad->_text = box->setAnswerString("");
        pad->_onTextChanged = [box](const std::string& text) { return box->setAnswerString(text); };
        pad->_onConfirm = pad->_onDismiss = check;
        Rect block = getPlaceIn(pad, this);
        // Above, it leaves the question to be seen.
        pad->show(getPlaceIn(pad, box), {{block.minX(), block.maxY()}, {block.size.width, 0}},
                  HalvoNumberPadMini::BELOW_OR_ABOVE);
    };
    return box;
}

void ProblemSubNode::addAnswerBox(int answer, HalvoNumberPadMini* pad)
{
    Node* box = createBox(answer, int(VeskUtil::itos(answer).size()), pad);
    box->setAnchorPoint({1, 1});
    box->setPosition(width_ - style_.rightMargin, -getContentSize().height);
    content_->addChild(box);
    grow(style_.buttonSize.height);
}

void ProblemSubNode::addStringWithAnswerBox(const std::string& text, int answer, HalvoNumberPadMini* pad)
{
    constexpr float kRoom = 32;
    auto* line = Node::create();
    std::vector<Node*> parts;
    float height = style_.buttonSize.height;
    for (size_t start = 0; start <= text.size();) {
        size_t mark = std::min(text.find('#', start), text.size());
        if (mark > start) parts.push_back(write(text.substr(start, mark - start), 64));
        if (mark < text.size()) parts.push_back(createBox(answer, int(VeskUtil::itos(answer).size()) + 1, pad));
        start = mark + 1;
    }
    for (Node* part : parts) height = std::max(height, part->getContentSize().height);

    float x = 0;
    for (Node* part : parts) {
        if (x > 0) x += kRoom;
        part->setAnchorPoint({0, 0.5f});
        part->setPosition(x, height / 2);
        line->addChild(part);
        x += part->getContentSize().width;
    }
    line->setContentSize({x, height});
    line->setAnchorPoint({0.5f, 1});
    line->setPosition(width_ / 2, -getContentSize().height);
    content_->addChild(line);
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
    float y = spread ? room - gap : room;
    for (Node* node : nodes) {
        node->setScale(scale);
        node->setAnchorPoint({0.5f, 1});
        node->setPosition(container->getContentSize().width / 2, y);
        container->addChild(node);
        y -= node->getContentSize().height * scale + gap;
    }
}
