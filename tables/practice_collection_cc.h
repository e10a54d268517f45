#pragma once

#include <string>
#include <vector>

struct PracticeItem {
    std::string game; // its key in the catalogue
    int level = 0;
};

struct PracticeUnit {
    std::string id;           // also the key of its title
    std::string practiceName; // "RegularPractice", "TrueFalsePractice" or "TimedPractice"
    std::string name, categoryId, sectionName;
    std::vector<PracticeItem> items; // the games that lead to it
};

struct PracticeCategory {
    std::string id, name;
    std::vector<PracticeUnit> units; // all but their items
};

struct PracticeCourse {
    int number = 0;
    std::vector<PracticeUnit> units; // as they are played; only id, practiceName and items
    std::vector<PracticeCategory> categories;
};

// The practice challenges. A course number that isn't there means the second course; what
// isn't found is null or empty.
class PracticeCollectionCC
{
public:
    static const PracticeCollectionCC* collection();

    const PracticeCourse* getCourse(int number) const;
    std::vector<std::string> getCategories(int course) const;
    const PracticeCategory* getCategory(int course, const std::string& id) const;
    const PracticeUnit* getUnit(int course, int index) const; // from 1; any other index means the first
    const PracticeUnit* getUnitById(int course, const std::string& id) const;
    std::string getPracticeName(int course, const std::string& id) const; // "RegularPractice" when not found

    std::string getCategoryId(int course, const std::string& unitId) const;
    std::string getSectionNm(int course, const std::string& unitId) const;
    int getOrder(int course, const std::string& unitId) const; // within its category, from 1

    PracticeCollectionCC();

private:
    const PracticeCategory* findCategoryOf(int course, const std::string& unitId) const;

    std::vector<PracticeCourse> courses_;
};
