#include "levelfinder/placement/problem_page.h"

#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/figures/column_sum.h"
#include "gamekit/figures/places.h"
#include "gamekit/speech/speaker_button.h"
#include "levelfinder/placement/lf_number_pad.h"
#include "levelfinder/placement/lf_push_button.h"
#include "levelfinder/placement/placement_art.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

namespace LevelFinder
{

using namespace HalvoGameCommon;

static constexpr float kFoot = 88;         // of the keypad and the buttons
static constexpr float kTwoSpaces = 0.42f; // of the font size

static Node* write(const std::string& token, float size)
{
    std::string shown = token.size() == 1 ? VeskUtil::fancyOpString(token) : token;
    return createLineLabel(shown, size, token == "?" ? palette::blue : palette::ink);
}

// The row grows by the gap and the item.
static Node* append(Node* row, Node* item, float gap = 0)
{
    Size before = row->getContentSize(), size = item->getContentSize();
    row->setContentSize({before.width + gap + size.width, std::max(before.height, size.height)});
    return place(row, item, {before.width + gap, 0}, anchor::bottomLeft);
}

bool ProblemPage::init(Size size, const ProblemStruct& problem, bool leftHanded, Chosen chosen)
{
    problem_ = problem;
    chosen_ = std::move(chosen);
    setContentSize(size);
    addQuestion();
    if (problem.multipleChoice) {
        if (problem.kind == "obj_calculation") createMultipleChoiceObjectCalculation();
        if (problem.kind == "compare") createClickCompare();
        if (problem.kind == "pattern") createMultipleChoicePattern();
    } else {
        createKeypad(leftHanded);
        Vec2 middle(size.width * (leftHanded ? 0.75f : 0.25f), barFoot_ / 2);
        if (problem.kind == "tenframe") createKeypadTenframe(middle);
        if (problem.kind == "calculation_h") createKeypadCalculation(middle);
        if (problem.kind == "calculation_v") createKeypadCalculationVertical(middle);
    }
    setEnabled(false);
    return true;
}

void ProblemPage::setEnabled(bool enabled)
{
    enabled_ = enabled;
    speaker_->setTouchEnabled(enabled);
    if (keypad_) keypad_->setEnabled(enabled);
    for (LFPushButton* button : choiceButtons_) button->enabled = enabled;
}

void ProblemPage::stopSpeaking()
{
    speaker_->stop();
}

void ProblemPage::addQuestion()
{
    auto [width, height] = getContentSize();
    auto* bar = NineSlice::createCentered(getArt("image-yellow-bar"));
    bar->setContentSize({width, bar->getContentSize().height});
    barFoot_ = place(this, bar, {0, height - 184}, anchor::topLeft)->getBoundingBox().origin.y;

    std::string question = getAppText(problem_.questionKey);
    speaker_ = SpeakerButton::create(getArt("button-speaker-normal"), getArt("button-speaker-touched"));
    speaker_->setTTSInfo(question);
    place(this, speaker_, {0, height - 47}, anchor::topLeft)->setName("speaker");
    Vec2 start(speaker_->getContentSize().width + 29, height - 47 - speaker_->getContentSize().height / 2);
    std::string font = VeskFontManager::getInstance()->getVeskRegularFontName();
    place(this, createLineLabel(question, 80, palette::blue, width - start.x, font), start, anchor::left);
}

// --- With the keypad

void ProblemPage::createKeypad(bool leftHanded)
{
    auto [width, height] = getContentSize();
    keypad_ =
        place(this, LFNumberPad::create({width / 2, height}), {leftHanded ? 0 : width / 2, kFoot}, anchor::bottomLeft);
    keypad_->clear();
}

void ProblemPage::createKeypadTenframe(Vec2 middle)
{
    constexpr Vec2 kGap{40, 31};
    constexpr float kBetweenTens = 120;
    std::string dot = getArt("image-ten-frame-dot-blue");
    Rows rows{.step = Vec2(Sprite::create(dot)->getContentSize()) + kGap, .gapBetweenTens = kBetweenTens - kGap.y};
    for (Vec2 spot : placeInRows(std::max(VeskUtil::stoi(problem_.data), 0), rows))
        place(this, Sprite::create(dot), middle + spot)->setName("dot");
}

void ProblemPage::createKeypadCalculation(Vec2 middle)
{
    auto* row = Node::create();
    for (const std::string& token : parseFormula(problem_.data))
        append(row, write(token, 180), row->getChildren().empty() ? 0 : kTwoSpaces * 180);
    float room = 0.4f * getContentSize().width; // clear of the keys
    row->setScale(std::min(1.f, room / row->getContentSize().width));
    place(this, row, middle);
}

void ProblemPage::createKeypadCalculationVertical(Vec2 middle)
{
    constexpr Size kRule{554, 14};
    std::vector<std::string> numbers;
    std::string sign;
    for (const std::string& token : parseFormula(problem_.data)) {
        if (token == "+" || token == "-" || token == "x")
            sign = VeskUtil::fancyOpString(token);
        else if (token != "=" && token != "?")
            numbers.push_back(token);
    }
    auto writeDigit = [](const std::string& character) { return write(character, 180); };
    auto* sum = ColumnSum::create(numbers, sign,
                                  {.write = writeDigit,
                                   .rule = createStretched("img_line_stroke", kRule),
                                   .ones = {192, 114},
                                   .step = {118, 172},
                                   .signX = -192,
                                   .answerY = -128});
    sum->addAnswer("?", writeDigit);
    place(this, sum, middle - Vec2(0, 34));
}

// --- With buttons

void ProblemPage::createMultipleChoiceObjectCalculation()
{
    constexpr float kAroundSign = 212, kBeforeEquals = 202, kAfterEquals = 154, kDot = 72;
    auto* row = Node::create();
    float gap = 0;
    for (const std::string& token : parseFormula(problem_.data)) {
        bool isNumber = VeskUtil::isNumber(token), isSign = !isNumber && token != "?";
        if (isSign) gap += token == "=" ? kBeforeEquals : kAroundSign;
        Node* label = append(row, write(token, 240), gap);
        if (isNumber) place(label, createDots(VeskUtil::stoi(token), kDot), {getMiddle(label).x, -30}, anchor::top);
        gap = !isSign ? 0 : token == "=" ? kAfterEquals : kAroundSign;
    }
    place(this, row, {getMiddle(this).x, barFoot_ - 413}, anchor::bottom);
    addButtonsAtFoot();
    for (LFPushButton* button : choiceButtons_) button->addDots();
}

void ProblemPage::createClickCompare()
{
    constexpr Size kOfTwo{636, 628};
    Size size =
        getChoices().size() == 2 ? kOfTwo : Sprite::create(getArt("button-answer-medium-normal"))->getContentSize();
    addButtons(size, 166, barFoot_ / 2, 340);
}

void ProblemPage::createMultipleChoicePattern()
{
    auto* row = Node::create();
    for (const std::string& item : VeskUtil::splitWithTrim(problem_.data, ',')) {
        bool isFirst = row->getChildren().empty();
        if (!isFirst) append(row, write(",", 200));
        append(row, write(item, 200), isFirst ? 0 : kTwoSpaces * 200);
    }
    place(this, row, {getMiddle(this).x, barFoot_ - 466}, anchor::bottom);
    addButtonsAtFoot();
}

std::vector<std::string> ProblemPage::getChoices() const
{
    return VeskUtil::splitWithTrim(problem_.choices, ',');
}

void ProblemPage::addButtonsAtFoot()
{
    constexpr float kGap = 56, kHeight = 422;
    float width = (getContentSize().width + kGap) / std::max(1.f, float(getChoices().size())) - kGap;
    addButtons({width, kHeight}, kGap, kFoot + kHeight / 2, 220);
}

void ProblemPage::addButtons(Size size, float gap, float y, float fontSize)
{
    auto choose = [this](const std::string& text) {
        for (LFPushButton* button : choiceButtons_)
            if (button->getText() == text) button->setChecked();
        playCommonSound("UI_NormalClick");
        chosen_(text);
    };
    std::vector<std::string> choices = getChoices();
    for (int i = 0, count = int(choices.size()); i < count; ++i)
        choiceButtons_.push_back(place(this, make<LFPushButton>(size, choices[size_t(i)], fontSize, choose),
                                       {getMiddle(this).x + spread(i, count, size.width + gap), y}));
}

} // namespace LevelFinder
