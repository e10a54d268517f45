#pragma once

#include <map>
#include <string>
#include <vector>

struct DailyItem {
    int index = -1, status = 0;
    std::string game; // its key in the catalogue
    int level = 0;
    bool flagA = false, flagB = false; // played again when the unit's monster is caught, when it got away
};

struct DailyStep {
    int step = -1;
    std::vector<DailyItem> items;
};

struct DailyUnit {
    std::string unitId;   // of the monster that ends it
    std::string unitName; // its own id: "B.3"
    int index = -1;
    std::vector<DailyStep> steps;
};

struct DailyCourse {
    int number = -1;
    std::vector<DailyUnit> units;
};

// The courses of the daily plan, with only those games that the child can play. Indices beyond a
// list's ends mean its first or last.
class DailyCollection
{
public:
    static DailyCollection* collection();

    void reload(); // the language has changed

    std::vector<DailyCourse> getDailyCourseV() const { return courses_; }
    DailyCourse getDailyCourse(int course) const;
    DailyUnit getDailyUnit(int course, int unit) const;
    DailyStep getDailyStep(int course, int unit, int step) const;
    DailyItem getDailyItem(int course, int unit, int step, int item) const;

    // In languages without word problems: "word_windows^3" to the game and level in its place.
    static std::map<std::string, std::string> getConvertM();
    static void substitute(std::string& game, int& level); // looks there

private:
    DailyCollection() { reload(); }

    std::vector<DailyCourse> courses_;
};
