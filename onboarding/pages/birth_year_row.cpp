#include "onboarding/pages/birth_year_row.h"

#include "onboarding/styles.h"
#include "ui/run_after.h"

namespace Onboarding201910
{

static constexpr size_t kDigits = 4;
static constexpr Size kBar{110, 8};
static constexpr float kApart = 161, kDigitY = 103, kDigitSize = 200, kPause = 0.1f;

BirthYearRow* BirthYearRow::create(std::function<void(int)> whenComplete)
{
    return make<BirthYearRow>(std::move(whenComplete));
}

bool BirthYearRow::init(std::function<void(int)> whenComplete)
{
    if (!Node::init()) return false;
    whenComplete_ = std::move(whenComplete);
    redraw();
    return true;
}

void BirthYearRow::type(char digit)
{
    if (digits_.size() < kDigits) digits_ += digit;
    redraw();
    if (digits_.size() == kDigits) runAfter(this, kPause, [this] { whenComplete_(std::stoi(digits_)); });
}

void BirthYearRow::erase()
{
    if (!digits_.empty()) digits_.pop_back();
    redraw();
}

void BirthYearRow::redraw()
{
    stopAllActions();
    removeAllChildren();
    for (size_t i = 0; i < kDigits; ++i) {
        bool typed = i < digits_.size();
        Color color = typed ? palette::ink : palette::blue;
        float x = kApart * float(i);
        auto* bar = ColorLayer::create(color, kBar);
        bar->setPositionX(x);
        addChild(bar);
        addText(this, typed ? digits_.substr(i, 1) : "Y", styles::text(kDigitSize, color),
                {x + kBar.width / 2, kDigitY});
    }
}

} // namespace Onboarding201910
