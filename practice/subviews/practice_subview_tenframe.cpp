/*
 * Turns a short text such as "9-4" into sprites. Commas part the text into groups; getDots() makes
 * a flat list of colour names for each group, and addGroup() cuts that list into frames of ten and
 * draws them. An empty name in the list marks a dot that is taken away. Each group is placed by
 * the bounds of what is already drawn, so groups have to be added in order.
 */
#include "practice/subviews/practice_subview_tenframe.h"

#include "foundation/vesk_util.h"
#include "gamekit/figures/places.h"
#include "ui/place.h"

using namespace HalvoGameCommon;

static constexpr float kCompact = 0.6f, kFrameGap = 20, kGroupGap = 70, kDotGap = 60;

// The colour of each dot; none for one that is taken away.
static std::vector<std::string> getDots(const std::string& text)
{
    constexpr std::array kColors = {"Red",   "Blue",  "Yellow", "Green", "Orange", "Purple",
                                    "Black", "White", "Gray",   "Brown", "Pink",   "ForAnswer"};
    bool adds = text.find('+') != text.npos;
    std::vector<int> numbers = PracticeSubview::getNumbers(text, adds ? "+" : "-");
    std::vector<std::string> dots;
    int taken = 0;
    for (size_t part = 0; part < numbers.size(); ++part) {
        if (adds || part == 0)
            dots.insert(dots.end(), size_t(numbers[part]), kColors[part % kColors.size()]);
        else
            taken += numbers[part];
    }
    // Takes from the end: "9-4" gives nine names, of which the last four turn empty. The min keeps
    // the fill inside the list when more is taken than there is.
    std::fill_n(dots.rbegin(), std::min(size_t(taken), dots.size()), "");
    return dots;
}

void PracticeSubviewTenframe::displayTenFrame(const std::string& text, int framesARow, bool compact)
{
    for (const std::string& group : VeskUtil::splitWithMultipleDelim(text, ",")) addGroup(group, framesARow, compact);
}

void PracticeSubviewTenframe::displaySpecialTenFrame(const std::string& text)
{
    // Without "##" the whole text is shown as the sum and no frames follow.
    size_t split = text.find("##");
    place(this, createText(VeskUtil::removeSpaces(text.substr(0, split)), 180), {0, 0}, anchor::right);
    if (split != text.npos) displayTenFrame(text.substr(split + 2), 5, true);
}

// To the right of what is there
void PracticeSubviewTenframe::addGroup(const std::string& text, int framesARow, bool compact)
{
    std::vector<std::string> dots = getDots(text);
    // Rounds up: 13 dots give (13 + 9) / 10 = 2 frames, and no dots still give one empty frame.
    int frames = std::max(1, (int(dots.size()) + 9) / 10);
    auto* group = make<PracticeSubview>();
    for (int index = 0; index < frames; ++index) {
        auto* frame = Sprite::create(getArt("practiceQuiz_tenframe.png"));
        frame->setScale(compact || frames >= 3 ? kCompact : 1);
        frame->setName("frame");
        // Measured after scaling, so the gap keeps its width between small frames too.
        Vec2 step = Vec2(frame->getBoundingBox().size) + Vec2(kFrameGap, kFrameGap);
        place(group, frame, placeInRows(frames, {step, framesARow})[size_t(index)]);

        for (size_t slot = 0, at = size_t(10 * index); slot < 10 && at < dots.size(); ++slot, ++at) {
            bool isTaken = dots[at].empty();
            auto* dot = Sprite::create(
                getArt(isTaken ? "practicequiz_tenframe_dotted_dot.png" : "practiceQuiz_tenframe_dot_empty.png"));
            if (!isTaken) dot->setColor(getCodeColor(dots[at]));
            Vec2 dotStep = Vec2(dot->getContentSize()) + Vec2(kDotGap, kDotGap);
            place(frame, dot, getMiddle(frame) + placeInRows(10, {dotStep})[slot]);
        }
    }
    addAt(group, {getDrawnBounds().maxX() + kGroupGap, -group->getDrawnBounds().size.height / 2});
}
