#pragma once

#include <cmath>
#include <string>
#include <vector>

namespace MoneyGame
{

inline const std::string kFolder = "exp_MoneyGame/";

// Amounts are counted in hundredths of the currency's unit, so that sums are exact.
inline int toHundredths(double amount)
{
    return int(std::lround(amount * 100));
}

// A kind of coin or note.
struct MoneyObject {
    std::string name, displayName;
    std::string picImageName, realImageName; // paths without the face's ending
    std::string markImage, sideImage, shadowImage;
    int value = 0;
};

// The money of one currency: "US", "Korea", "Japan" or "Chinese".
class MoneyObjectDatabase
{
public:
    explicit MoneyObjectDatabase(const std::string& gameName);

    // Those of the names that it knows.
    std::vector<MoneyObject> getMoneyObjects(const std::vector<std::string>& names) const;

private:
    std::vector<MoneyObject> objects_;
};

} // namespace MoneyGame
