#include "art/sounds/core/loudness.h"

#include <algorithm>
#include <cmath>

namespace art::sound
{

constexpr double kPeakLimit = 0.7; // leaves room for what the encoder changes

// The ear's curve of ITU-R BS.1770, for 48,000 samples a second.
static std::vector<double> heardPower(const Signal& sound)
{
    struct Stage {
        double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
        double pass(double x)
        {
            double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            x2 = x1, x1 = x, y2 = y1, y1 = y;
            return y;
        }
    };
    Stage head{1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585};
    Stage bass{1, -2, 1, -1.99004745483398, 0.99007225036621};
    std::vector<double> power(sound.size());
    for (size_t i = 0; i < sound.size(); ++i) power[i] = std::pow(bass.pass(head.pass(sound[i])), 2);
    return power;
}

static double toLoudness(double power)
{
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
    level = std::min(level, kPeakLimit / std::max(highestPeak(clip), 1e-6F));
    for (Signal& sound : clip)
        for (float& sample : sound) sample *= static_cast<float>(level);
}

} // namespace art::sound
