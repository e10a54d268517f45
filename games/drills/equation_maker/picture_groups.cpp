/*
 * Shows a sum as two heaps of pictures, or a difference as one set whose last pictures are used
 * up. Both ways place their pictures through addRow, which appends to pictures_ and moves time_
 * on, so the order of the calls is the order in which the pictures pop up. The using up relies on
 * both: it starts from the final time_ and counts back from the end of pictures_.
 */
#include "games/drills/equation_maker/picture_groups.h"

#include "gamekit/figures/places.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/play_effect.h"

namespace HalvoGameCommon::EquationMaker
{

static constexpr float kPerPicture = 0.06f, kPerGroup = 0.5f, kPerTaken = 0.18f;

static std::string getPath(const std::string& picture, const std::string& look = "normal")
{
    return getImagePath("counting_" + picture + "_" + look + ".png");
}

static Action* sound(const std::string& name)
{
    return act::call([name] { playEffect(name); });
}

bool PictureGroups::init(const Problem& problem)
{
    // loadProblems gives the picture group layout only to sums and differences, so whatever is not
    // a minus is a sum.
    if (problem.sign == kMinus)
        addDifference(problem);
    else
        addSum(problem);
    return true;
}

void PictureGroups::addSum(const Problem& problem)
{
    constexpr float kTenWidth = 5.5f; // in cells, with the gap beside it
    Size cell = Sprite::create(getPath(problem.firstPicture))->getContentSize() * 1.1f;
    // At most one heap is split into a ten and a rest, the right one first. In 12 + 13 only the 13
    // is split, and the 12 stays in two rows of six.
    bool tenRight = problem.second > 10, tenLeft = !tenRight && problem.first > 10;
    int left = problem.first - 10 * tenLeft, right = problem.second - 10 * tenRight;
    // Moves the border between the heaps to make room for the ten. In 13 + 4 the rest of 3 is two
    // columns wide, so the border goes two cells right and the rest starts at x = 0, just beside
    // the ten.
    float w = cell.width, middle = w * float(tenLeft * ((left + 1) / 2) - tenRight * ((right + 1) / 2));
    auto addHeap = [&](const std::string& path, int count, float inner, float side) {
        for (int row : {0, 1}) {
            int inRow = (count + 1 - row) / 2;
            // An odd heap has one picture less in its second row, which moves half a cell away
            // from the border to sit centred on the first.
            float start = inner + side * w * float(row * (count % 2)) / 2;
            // The left heap grows away from the border too, but addRow runs rightwards, so its
            // start is moved left by the row's length.
            addRow(path, inRow,
                   {side > 0 ? start : start - w * float(inRow - 1), count > 1 ? spread(row, 2, cell.height) : 0}, w);
        }
    };
    if (tenLeft) addTen(getPath(problem.firstPicture), -kTenWidth * w, cell);
    addHeap(getPath(problem.firstPicture), left, middle - w, -1);
    time_ += kPerGroup;
    if (tenRight) addTen(getPath(problem.secondPicture), middle + w, cell);
    addHeap(getPath(problem.secondPicture), right, middle + w + (tenRight ? kTenWidth * w : 0), 1);
}

void PictureGroups::addDifference(const Problem& problem)
{
    std::string path = getPath(problem.firstPicture);
    Size size = Sprite::create(path)->getContentSize(), cell(size.width * 1.7f, size.height * 1.2f);
    int rest = problem.first;
    float middle = 0;
    // For 13 the ten stands left of the origin and the rest of 3 is centred 2.5 cells right of it,
    // in rows of two and one.
    if (rest > 10) {
        time_ += kPerGroup;
        addTen(path, -5 * cell.width, cell);
        time_ += kPerGroup;
        rest -= 10;
        middle = 2.5f * cell.width;
    }
    for (int row : {0, 1}) {
        int inRow = (rest + 1 - row) / 2;
        addRow(path, inRow, {middle + spread(0, inRow, cell.width), spread(row, 2, cell.height)}, cell.width);
    }
    for (int i = 0; i < problem.second; ++i) {
        // Takes from the end: for 13 − 5 first the rest of three, then two of the ten. The second
        // number must not exceed the first, or the index would wrap round.
        Sprite* picture = pictures_[pictures_.size() - 1 - size_t(i)];
        auto useUp = [picture, used = getPath(problem.firstPicture, "minus")] { picture->setTexture(used); };
        // Every delay counts from the same start, so adding to the final time_ makes the first one
        // go half a second after the last picture's turn.
        picture->runAction(act::sequence(
            {act::delay(time_ + kPerGroup + kPerTaken * float(i)), sound("subtraction.mp3"), act::call(useUp)}));
    }
}

void PictureGroups::addTen(const std::string& path, float x, Size cell)
{
    for (int row : {0, 1}) addRow(path, 5, {x, spread(row, 2, cell.height)}, cell.width);
}

void PictureGroups::addRow(const std::string& path, int count, Vec2 first, float step)
{
    // time_ advances with each picture, while one takes 0.16 seconds to pop up, so neighbours
    // overlap.
    for (int i = 0; i < count; ++i, time_ += kPerPicture) {
        auto* picture = Sprite::create(path);
        picture->setPosition(first + Vec2(step * float(i), 0));
        picture->setScale(0);
        picture->runAction(act::sequence({act::delay(time_), ease::sineOut(act::scaleTo(0.12f, 1.1f)),
                                          sound("addition.mp3"), ease::sineOut(act::scaleTo(0.04f, 1))}));
        addChild(picture);
        pictures_.push_back(picture);
    }
}

} // namespace HalvoGameCommon::EquationMaker
