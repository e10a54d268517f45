#include "art/sounds/voices/softener.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace art::sound
{

constexpr double kHighest = 6500; // hertz
constexpr double kTreble = 700;   // hertz
constexpr double kBass = 300;     // hertz
constexpr int kReach = 12;        // samples of speech to each side that decide one of the result
constexpr int kPlaces = 256;      // between two samples

// How much each neighbour counts, for every place between two samples: a low-pass filter that fades out at its ends.
static std::vector<Signal> makeWeights(int rate)
{
    std::vector<Signal> weights(kPlaces, Signal(2 * kReach));
    double width = 2 * std::min(kHighest / rate, 0.45);
    for (int place = 0; place < kPlaces; ++place)
        for (int n = 0; n < 2 * kReach; ++n) {
            double away = n - kReach + 1 - double(place) / kPlaces, angle = std::numbers::pi * width * away;
            double wave = angle == 0 ? 1 : std::sin(angle) / angle;
            double fading = 0.5 + 0.5 * std::cos(std::numbers::pi * away / kReach);
            weights[place][n] = static_cast<float>(width * wave * fading);
        }
    return weights;
}

Signal soften(const Signal& speech, int rate)
{
    std::vector<Signal> weights = makeWeights(rate);
    Signal padded(kReach, 0), soft(speech.size() * kRate / rate);
    padded.insert(padded.end(), speech.begin(), speech.end());
    padded.resize(padded.size() + kReach + 1);
    for (size_t i = 0; i < soft.size(); ++i) {
        double place = double(i) * rate / kRate;
        auto before = static_cast<size_t>(place);
        const float* neighbour = &padded[before + 1];
        for (float weight : weights[static_cast<size_t>((place - double(before)) * kPlaces)])
            soft[i] += weight * *neighbour++;
    }
    return soft;
}

void balance(Signal& speech, double treble)
{
    double share = 1 - std::exp(-2 * std::numbers::pi * kTreble / kRate), low = 0;
    for (float& sample : speech) {
        low += share * (sample - low);
        sample = static_cast<float>(low + treble * (sample - low));
    }
}

// A low shelf.
void lowerBass(Signal& speech, double decibels)
{
    double a = std::pow(10, -decibels / 40), w = 2 * std::numbers::pi * kBass / kRate, cosine = std::cos(w);
    double slope = std::sqrt(2 * a) * std::sin(w), more = a + 1, less = a - 1;
    double b0 = a * (more - less * cosine + slope), b1 = 2 * a * (less - more * cosine),
           b2 = a * (more - less * cosine - slope);
    double a0 = more + less * cosine + slope, a1 = -2 * (less + more * cosine), a2 = more + less * cosine - slope;
    double x1 = 0, x2 = 0, y1 = 0, y2 = 0;
    for (float& sample : speech) {
        double x = sample, y = (b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2) / a0;
        x2 = x1, x1 = x, y2 = y1, y1 = y;
        sample = static_cast<float>(y);
    }
}

} // namespace art::sound
