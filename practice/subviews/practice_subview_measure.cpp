/*
 * Lines up copies of the first picture as units of measure, then puts the other pictures beside
 * that line, each beyond all that is drawn so far.
 */
#include "practice/subviews/practice_subview_measure.h"

void PracticeSubviewMeasure::displayImagesWithMeasuringTools(const PracticeProblemUnit& problem)
{
    constexpr float kGap = 20;
    if (problem.images.empty()) return;
    auto getNext = [](const Rect& box, bool upwards, float gap) {
        return upwards ? Vec2(box.minX(), box.maxY() + gap) : Vec2(box.maxX() + gap, box.minY());
    };
    Vec2 corner;
    // Each copy starts 1 past the box that addAt returned for the one before.
    for (int unit = 0; unit < problem.images[0].getCopies(); ++unit)
        corner = getNext(addAt(getImage(problem.images[0]), corner), problem.isVertical(), 1);

    for (size_t i = 1; i < problem.images.size(); ++i) {
        const PracticeImageUnitInfo& image = problem.images[i];
        Sprite* thing = getImage(image);
        // getImage scaled a "Custom" picture by its width alone; here its height gets a scale of
        // its own.
        if (getCodeScale(image.size) == 0)
            thing->setScaleY(float(getNumber(image.height)) / thing->getContentSize().height);
        addAt(thing, getNext(getDrawnBounds(), !problem.isVertical(), kGap));
    }
}
