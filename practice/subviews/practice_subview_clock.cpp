/*
 * Draws a time either as a clock face with hands or as text over a picture of a digital clock.
 */
#include "practice/subviews/practice_subview_clock.h"

#include "gamekit/figures/clock_face.h"
#include "ui/place.h"

void PracticeSubviewClock::showAnalogClock(const std::string& time, bool onCard)
{
    auto picture = [&](const std::string& part) {
        // Cards have their own set of pictures: "bg" becomes "practiceQuiz_clock_bg_option.png"
        // there.
        return getArt("practiceQuiz_clock_" + part + (onCard ? "_option.png" : "_main.png"));
    };
    auto* clock = HalvoGameCommon::ClockFace::create(
        {.face = picture("bg"), .hourHand = picture("hour_arrow"), .minuteHand = picture("minute_arrow")});
    addChild(clock);
    std::vector<int> numbers = getNumbers(time, ":");
    // Text with fewer than two numbers leaves the hands as they were made.
    if (numbers.size() >= 2) clock->turnTo(numbers[0], numbers[1]);
}

void PracticeSubviewClock::showDigitalClock(const std::string& time)
{
    addChild(Sprite::create(getArt("practiceQuiz_clock_digital.png")));
    place(this, createText(time, 220, {660, 660}, kRed), {0, 0});
}
