#pragma once

namespace art::sound
{

// A filter of the second order.
struct Filter {
    double b0, b1, b2, a1, a2, x1 = 0, x2 = 0, y1 = 0, y2 = 0;
    double pass(double x)
    {
        double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
        x2 = x1, x1 = x, y2 = y1, y1 = y;
        return y;
    }
};

// How strongly people hear a sample: the curve of ITU-R BS.1770, for 48,000 samples a second.
class EarCurve
{
public:
    double getPower(double sample)
    {
        double heard = bass_.pass(head_.pass(sample));
        return heard * heard;
    }

private:
    Filter head_{1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585};
    Filter bass_{1, -2, 1, -1.99004745483398, 0.99007225036621};
};

} // namespace art::sound
