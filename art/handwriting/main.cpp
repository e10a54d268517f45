// teacher FILE: teaches the digit network and writes its weights there, as C++.

#include <fstream>
#include <iostream>

#include "art/handwriting/teacher.h"

static void write(std::ostream& out, float weight)
{
    out << weight << "f,";
}

template <class T, size_t count>
static void write(std::ostream& out, const std::array<T, count>& weights)
{
    out << "{{";
    for (const T& weight : weights) write(out, weight);
    out << "}},\n";
}

int main(int count, char** words)
{
    if (count != 2) {
        std::cerr << "teacher FILE\n";
        return 2;
    }
    auto network = art::Teacher().teach();
    std::ofstream out(words[1]);
    out << std::showpoint << "#include \"engine/handwriting/digit_network.h\"\n"
        << "const engine::DigitNetwork& engine::DigitNetwork::getTaught()\n{\nstatic constexpr DigitNetwork taught{\n";
    write(out, network->inWeights);
    write(out, network->inBias);
    write(out, network->outWeights);
    write(out, network->outBias);
    out << "};\nreturn taught;\n}\n" << std::flush;
    return out ? 0 : 1;
}
