/*
 * Splits the view into a half with the problem and a half with the keypad, swapped for a
 * left-handed child. Question and figure are children of area_ and laid out in its coordinates, so
 * they need not know which side they are on. addQuestion works down from the top and returns the
 * height left, from which the figure's room is computed. The keypad hands over the typed number,
 * which is compared with the correct answer and reported.
 */
#include "practice/views/practice_problem_view_numpad.h"

#include "foundation/vesk_util.h"
#include "practice/subviews/practice_subview_image.h"
#include "practice/subviews/practice_subview_numpad.h"
#include "practice/subviews/practice_subview_place_value.h"
#include "practice/subviews/practice_subview_right_image.h"
#include "practice/subviews/practice_subview_table.h"
#include "practice/subviews/practice_subview_tenframe.h"
#include "ui/place.h"
#include "users/user_manager_cc.h"

using enum PracticeFormat;

static constexpr float kHeadingLeft = 220, kTextTop = 122, kFigureTop = 222, kFigureBottom = 90, kToSpeaker = 106;
static constexpr float kTextShare = 0.75f, kFigureShare = 0.9f, kTextShift = 80, kMargin = 30;
static constexpr size_t kLongestHeading = 44;

void PracticeProblemViewNumpad::layOut()
{
    auto [width, height] = getContentSize();
    bool isLeftHanded = UserManagerCC::getInstance()->isLeftHanded();
    area_ = place(this, Node::create(), {(isLeftHanded ? 0.75f : 0.25f) * width, height / 2});
    area_->setContentSize({width / 2, height});

    float top = addQuestion();
    Size room(kFigureShare * width / 2, top - kFigureBottom);
    // Null when the format has no figure, as with keypadText; otherwise it is centred in the half
    // and fitted between 90 and the question.
    if (PracticeSubview* figure = drawFigure(room))
        figure->fitInto({{(width / 2 - room.width) / 2, kFigureBottom}, room});
    addScratchPad(area_);
    addSpeechButton(kToSpeaker);

    pad_ = PracticeSubviewNumpad::create(PracticeSubviewNumpad::Kind::regular, [this](int typed) {
        // Compared as integers, so the form in which the answer is written does not matter beyond
        // what stoi reads.
        report(typed == VeskUtil::stoi(problem_.correctAnswer));
    });
    place(this, pad_, {(isLeftHanded ? 0.25f : 0.75f) * width, height / 2});
}

float PracticeProblemViewNumpad::addQuestion()
{
    auto [width, height] = area_->getContentSize();
    // This top stays if no text is placed above the figure. The shift of 80 makes room for the
    // speech button.
    float textWidth = kTextShare * width, left = (width - textWidth) / 2 + kTextShift, top = height - kFigureTop;
    std::vector<std::string> texts = getQuestionTexts();
    bool hasTwo = texts.size() == 2, isWording = PracticeSubview::check_it_is_wording(texts[0]);

    // For keypadText a lone body is no heading, as it is drawn as the main text below. For the
    // others a short wording will do, with or without a second text.
    if (texts[0].size() <= kLongestHeading && (format_ == keypadText ? hasTwo : isWording))
        top = addHeading(area_, texts[0], {kHeadingLeft, height - kHeadingTop}, width - kHeadingLeft - kMargin).minY() -
              kMargin;
    else if (hasTwo || (format_ != keypadText && (format_ != keypadRightImage || isWording)))
        top = addText(area_, texts[0], {left, height - kTextTop}, {textWidth, 0}).minY() - kMargin;

    // A sum has no speaker to make room for.
    if (PracticeSubview::check_if_numeric_expression_only(texts.back())) left -= kTextShift;
    // The height makes addText try the large size. With a height of 1500 and top at 1278, the box
    // is 1203 high and ends 75 above the bottom.
    if (format_ == keypadText) addText(area_, texts.back(), {left, top}, {textWidth, top - 0.05f * height});
    // The second text sits above the picture, so top is lowered once more for the figure's room.
    if (format_ == keypadPicture && hasTwo)
        top = addText(area_, texts.back(), {left, top}, {textWidth, 0}).minY() - kMargin;
    return top;
}

PracticeSubview* PracticeProblemViewNumpad::drawFigure(Size room)
{
    const std::string& body = problem_.questionBody;
    switch (format_) {
    case keypadRightImage:
        addFigure<PracticeSubviewRightImage>(area_)->displayRightImage(body);
        break;
    case keypadColumns:
        // The width is capped at 0.75 * 1024 = 768, however wide the area is.
        addFigure<PracticeSubviewRightImage>(area_)->displayVerticalOP(
            body, kTextShare * std::min(area_->getContentSize().width, 1024.f));
        break;
    case keypadPicture:
        if (problem_.subCategory.find("Multiplication Sentence") != std::string::npos)
            addFigure<PracticeSubviewImage>(area_)->setMultiplicationImageInfo(problem_);
        else
            addFigure<PracticeSubviewImage>(area_)->setImageInfo(problem_, room, 5);
        break;
    case keypadTenFrame:
        addFigure<PracticeSubviewTenframe>(area_)->displayTenFrame(body, 1, true);
        break;
    case keypadPlaceValue:
        addFigure<PracticeSubviewPlaceValue>(area_)->setValues(body, room);
        break;
    case keypadSort:
        addFigure<PracticeSubviewImage>(area_)->setImageInfo4AlignedSorting(problem_);
        break;
    case keypadTable:
        addFigure<PracticeSubviewTable>(area_)->displayTable(problem_, room.width);
        break;
    default:
        break;
    }
    // Found by the name that addFigure gives, so a case that adds its figure in another way would
    // not get fitted.
    return area_->getChildByName<PracticeSubview>("figure");
}

void PracticeProblemViewNumpad::showAnswer()
{
    pad_->showCorrectAnswer(problem_.correctAnswer);
}

void PracticeProblemViewNumpad::disappear(std::function<void()> done)
{
    // Half the width is the size of one side, so problem and keypad slide apart, each by its own
    // width.
    float way = getContentSize().width / 2;
    leave([way](Vec2 fromMiddle) { return Vec2(fromMiddle.x > 0 ? way : -way, 0); }, 0.5f, 0.8f, std::move(done));
}
