/*
 * Weighs each channel with EarCurve, averages the squared result, and scales clips to a wanted
 * loudness. Callers measure first with loudestPart or averageLoudness, then hand the result to
 * makeAsLoudAs. Power stays linear until toLoudness, so that samples and channels can be added up.
 */
#include "art/sounds/core/loudness.h"

#include <algorithm>
#include <cmath>

#include "art/sounds/core/ear_curve.h"

namespace art::sound
{

constexpr double kPeakLimit = 0.7; // leaves room for what the encoder changes

static std::vector<double> heardPower(const Signal& sound)
{
    // The filters remember earlier samples, so a channel starts with fresh ones.
    EarCurve ear;
    std::vector<double> power(sound.size());
    for (size_t i = 0; i < sound.size(); ++i) power[i] = ear.getPower(sound[i]);
    return power;
}

static double toLoudness(double power)
{
    // The floor keeps silence finite: -0.691 - 120 = -120.691.
    return -0.691 + 10 * std::log10(std::max(power, 1e-12));
}

double loudestPart(const Clip& clip)
{
    size_t window = samples(0.2);
    std::vector<double> sums; // from each sample to the window's end
    for (const Signal& sound : clip) {
        std::vector<double> power = heardPower(sound);
        sums.resize(power.size());
        double sum = 0;
        for (size_t i = 0; i < power.size(); ++i) {
            // A running sum over 9600 samples (0.2 * 48000): the newest comes in, the one that
            // left the window goes out.
            sum += power[i] - (i >= window ? power[i - window] : 0);
            sums[i] += sum / window;
        }
    }
    return toLoudness(sums.empty() ? 0 : *std::max_element(sums.begin(), sums.end()));
}

double averageLoudness(const Clip& clip)
{
    double power = 0;
    for (const Signal& sound : clip)
        for (double sample : heardPower(sound)) power += sample / sound.size();
    return toLoudness(power);
}

float highestPeak(const Clip& clip)
{
    float peak = 0;
    for (const Signal& sound : clip)
        for (float sample : sound) peak = std::max(peak, std::abs(sample));
    return peak;
}

void makeAsLoudAs(Clip& clip, double loudness, double measured)
{
    double level = gain(loudness - measured);
    // With a peak of 0.5 the level stops at 0.7 / 0.5 = 1.4, even if 9 dB (about 2.8) were asked
    // for.
    level = std::min(level, kPeakLimit / std::max(highestPeak(clip), 1e-6F));
    for (Signal& sound : clip)
        for (float& sample : sound) sample *= static_cast<float>(level);
}

} // namespace art::sound
