#include "practice/views/true_false_problem_view.h"

#include "app/game_controller.h"
#include "engine/base/utf8.h"
#include "engine/widgets/button.h"
#include "foundation/fields.h"
#include "foundation/sentence_table.h"
#include "foundation/vesk_font_manager.h"
#include "gamekit/figures/clock_face.h"
#include "practice/problems/practice_files.h"
#include "practice/subviews/practice_subview.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

using PracticeFiles::getText;

static const std::string kBlank = "☐", kValue = "[Value]";
static constexpr Color kWrong{252, 93, 93}, kCorrected{7, 212, 10};
// In heights of the view
static constexpr float kTextY = 0.8f, kPictureY = 0.77f, kPictureHeight = 0.23f, kBlocksY = 0.65f;
static constexpr float kButtonY = 0.17f, kButtonHeight = 0.21f;

TrueFalseProblemView* TrueFalseProblemView::create(const Json::Value& problem, const SentenceTable& sentences)
{
    auto* view = make<TrueFalseProblemView>();
    view->setContentSize(GameController::getInstance()->playAreaSize);
    view->truth_ = getText(problem, "Correct_Answer");
    view->addPictures(problem);
    view->addStatement(problem, sentences);
    view->addButton(true, sentences.getLocalizedSentence("(QUE)true_false_button_true"));
    view->addButton(false, sentences.getLocalizedSentence("(QUE)true_false_button_false"));
    return view;
}

// --- The statement

void TrueFalseProblemView::addStatement(const Json::Value& problem, const SentenceTable& sentences)
{
    struct Line {
        float fontSize, y;
    };
    constexpr Line kLines[] = {{120, 0}, {90, 0.072f}, {150, -0.05f}, {70, 0.14f}, {70, 0.01f}};
    auto [width, height] = getContentSize();
    for (Node** area : {&asked_, &wrong_, &corrected_}) {
        *area = place(this, Node::create(), {width / 2, kTextY * height});
        (*area)->setVisible(area == &asked_);
    }
    for (size_t i = 0; i < std::size(kLines); ++i) {
        auto read = [&](const char* suffix) {
            return sentences.getLocalizedSentence(getText(problem, "Question_Body" + std::to_string(i + 1) + suffix));
        };
        if (read("").empty()) continue;
        auto add = [&](Node* area, const char* value, Color color) {
            place(area, createLine(read(""), kLines[i].fontSize, read(value), color), {0, kLines[i].y * height});
        };
        add(asked_, "_Replace", Color::white);
        add(wrong_, "_Replace", kWrong);
        add(corrected_, "_Correct", kCorrected);
    }
}

// The device's own font has no letters: there the whole line takes the colour.
static void colorLetters(Label* label, size_t fromByte, const std::string& part, Color color)
{
    if (label->hasSystemFont()) return label->setColor(color);
    size_t first = toUtf16(label->getString().substr(0, fromByte)).size();
    for (size_t i = 0; i < toUtf16(part).size(); ++i)
        if (Node* letter = label->getLetter(int(first + i))) letter->setColor(color);
}

static Node* createLineWithBlank(const std::string& body, float fontSize, const std::string& font, Color color)
{
    size_t at = body.find(kBlank);
    Label* left = VeskLabel::createLabel(body.substr(0, at), fontSize, {}, font, color);
    Label* right = VeskLabel::createLabel(body.substr(at + kBlank.size()), fontSize, {}, font, color);
    float height = std::max(left->getContentSize().height, right->getContentSize().height), x = 0;
    auto* box = Sprite::create(PracticeSubview::getArt("question_missing_answer_box.png"));
    box->setScale(0.9f * height / box->getContentSize().height);

    auto* line = Node::create();
    for (Node* part : std::initializer_list<Node*>{left, box, right})
        x = place(line, part, {x, 0}, anchor::left)->getBoundingBox().maxX() + 0.2f * height;
    line->setContentSize({x - 0.2f * height, 0});
    return line;
}

Node* TrueFalseProblemView::createLine(const std::string& body, float fontSize, const std::string& value,
                                       Color valueColor) const
{
    std::string font = VeskFontManager::getInstance()->getVeskRoundFontName(), text = body;
    if (body.find(kBlank) != body.npos) return createLineWithBlank(body, fontSize, font, Color::white);

    size_t at = value.empty() ? text.npos : text.find(kValue);
    if (at != text.npos) text.replace(at, kValue.size(), value);
    if (text.find(kBlank) != text.npos) return createLineWithBlank(text, fontSize, font, valueColor); // no font has it
    Label* label = VeskLabel::createLabelToFitWidth(
        text, fontSize, {0.8f * getFieldWidth(), 0.4f * getContentSize().height}, font, Color::white, Align::center);
    if (at != text.npos) colorLetters(label, at, value, valueColor);
    return label;
}

void TrueFalseProblemView::blinkWrongPart()
{
    wrong_->runAction(act::blink(2, 3));
}

void TrueFalseProblemView::showCorrection()
{
    for (Node* area : {asked_, wrong_, corrected_}) area->setVisible(area == corrected_);
}

// --- What it is about

void TrueFalseProblemView::addPictures(const Json::Value& problem)
{
    auto [width, height] = getContentSize();
    auto addFitted = [&, middle = Vec2(width / 2, kPictureY * height),
                      fitted = kPictureHeight * height](Node* picture) {
        place(this, picture, middle)->setScale(fitted / picture->getContentSize().height);
    };
    auto has = [&](const char* key) { return !getText(problem, key).empty(); };
    auto number = [&](const char* key) {
        return std::clamp(PracticeSubview::getNumber(getText(problem, key)), 0, 999);
    };

    const Json::Value& images = fields::get(problem, "ImageLists");
    if (images.isArray() && !images.empty())
        addFitted(Sprite::create(PracticeSubview::getArt(getText(images[0], "Filename"))));
    if (has("Clock_Hour") && has("Clock_Minute")) {
        auto* clock = HalvoGameCommon::ClockFace::create({.face = "practice_system/true_false_clock.png",
                                                          .hourHand = "practice_system/true_false_clock_hour.png",
                                                          .minuteHand = "practice_system/true_false_clock_minute.png",
                                                          .cap = "practice_system/true_false_clock_cap.png",
                                                          .pivot = anchor::bottom});
        clock->setTime(number("Clock_Hour"), number("Clock_Minute"));
        addFitted(clock);
    }
    if (has("Block1") && has("Block2")) addBlocks(number("Block1"), number("Block2"));
}

void TrueFalseProblemView::addBlocks(int first, int second)
{
    constexpr float kRodStep = 1.4f, kCubeStep = 0.723f, kToSign = 110; // a cube's top is covered by the next
    auto* blocks = make<PracticeSubview>();
    auto add = [blocks](const char* picture, Vec2 foot) {
        return place(blocks, Sprite::create(PracticeSubview::getArt(picture)), foot, anchor::bottomLeft)
            ->getContentSize();
    };
    auto addNumber = [&](int number, Vec2 foot) {
        for (int rod = 0; rod < number / 10; ++rod) foot.x += kRodStep * add("question_block_10.png", foot).width;
        for (int cube = 0; cube < number % 10; ++cube) foot.y += kCubeStep * add("question_block_1.png", foot).height;
    };
    auto [width, height] = getContentSize();
    addNumber(first, {0, 0});
    float signX = blocks->getDrawnBounds().maxX() + kToSign;
    place(blocks, Sprite::create(PracticeSubview::getArt("question_plus.png")), {signX, kPictureHeight * height / 2});
    addNumber(second, {signX + kToSign, 0});
    addChild(blocks);
    blocks->fitInto(
        {width / 2 - 0.4f * getFieldWidth(), kBlocksY * height, 0.8f * getFieldWidth(), kPictureHeight * height});
}

// --- The answer

void TrueFalseProblemView::addButton(bool saysTrue, const std::string& caption)
{
    auto [width, height] = getContentSize();
    std::string name = saysTrue ? "true" : "false", picture = "practice_system/true_false_button_" + name;
    auto* button = Button::create(picture + "_normal.png", picture + "_active.png");
    Size size = button->getContentSize();
    button->setName(name);
    button->setScale(kButtonHeight * height / size.height);
    button->setTouchEventListener([this, saysTrue](Widget*, TouchEvent) {
        if (!std::exchange(answered_, true) && answeredCallback)
            answeredCallback(truth_ == (saysTrue ? "1" : "0"), saysTrue);
    });
    place(this, button, {width / 2 + (saysTrue ? -0.44f : 0.44f) * getFieldWidth(), kButtonY * height},
          saysTrue ? anchor::bottomLeft : anchor::bottomRight);

    // Under the tick or the cross, which a child who doesn't read goes by
    Label* label = VeskLabel::createLabelToFitWidth(caption, 100, {0.8f * size.width, 0.4f * size.height},
                                                    VeskFontManager::getInstance()->getVeskExtraBoldFontName(),
                                                    saysTrue ? Color(4, 99, 26) : Color(138, 0, 14));
    place(button, label, {size.width / 2, 0.33f * size.height});
}
