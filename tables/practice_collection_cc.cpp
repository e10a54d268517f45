#include "tables/practice_collection_cc.h"

#include <json/value.h>
#include <map>

#include "foundation/app_link.h"
#include "foundation/json_text.h"
#include "foundation/vesk_util.h"

template <class Item>
static const Item* findById(const std::vector<Item>& items, const std::string& id)
{
    for (const auto& item : items)
        if (item.id == id) return &item;
    return nullptr;
}

const PracticeCollectionCC* PracticeCollectionCC::collection()
{
    static const auto* collection = new PracticeCollectionCC;
    return collection;
}

// --- Reading

static std::string readPracticeName(const Json::Value& mode)
{
    if (mode == "truefalse") return "TrueFalsePractice";
    return mode == "timed" ? "TimedPractice" : "RegularPractice";
}

static PracticeCourse readCourse(const Json::Value& json)
{
    PracticeCourse course;
    course.number = VeskUtil::stoi(json["course_number"].asString());
    std::vector<PracticeCategory> categories = {{"number", "Number Sense", {}},
                                                {"operation", "Operation", {}},
                                                {"place", "Place Value", {}},
                                                {"measurement", "Measurement and Data", {}},
                                                {"geometry", "Geometry", {}}};
    if (AppLink::showsDebug()) categories.push_back({"test", "Test", {}});

    std::map<std::string, std::string> practiceNames;
    for (const auto& section : json["sections"])
        for (const auto& topic : section["topics"]) {
            PracticeUnit unit;
            unit.id = topic["id"].asString();
            unit.practiceName = practiceNames[unit.id] = readPracticeName(topic["mode"]);
            unit.name = topic["name"].asString();
            unit.sectionName = section["section_name"].asString();
            for (auto& category : categories) {
                if (category.name != unit.sectionName) continue;
                unit.categoryId = category.id;
                category.units.push_back(unit);
            }
        }
    for (auto& category : categories)
        if (!category.units.empty()) course.categories.push_back(std::move(category));

    for (const auto& played : json["units"]) {
        PracticeUnit unit;
        unit.id = played["practice"]["id"].asString();
        auto practiceName = practiceNames.find(unit.id);
        if (practiceName == practiceNames.end()) continue;
        unit.practiceName = practiceName->second;
        for (const auto& activity : played["activities"])
            unit.items.push_back({activity["game"].asString(), activity["level"].asInt()});
        course.units.push_back(std::move(unit));
    }
    return course;
}

PracticeCollectionCC::PracticeCollectionCC()
{
    Json::Value courses;
    parseJson(Files::getInstance()->getString("Practice/PracticeProblemFiles/practice_info.json"), courses);
    for (const auto& course : courses) courses_.push_back(readCourse(course));
}

// --- Asking

const PracticeCourse* PracticeCollectionCC::getCourse(int number) const
{
    for (const auto& course : courses_)
        if (course.number == number) return &course;
    return courses_.size() < 2 ? nullptr : &courses_[1];
}

std::vector<std::string> PracticeCollectionCC::getCategories(int course) const
{
    std::vector<std::string> ids;
    if (const auto* found = getCourse(course))
        for (const auto& category : found->categories) ids.push_back(category.id);
    return ids;
}

const PracticeCategory* PracticeCollectionCC::getCategory(int course, const std::string& id) const
{
    const auto* found = getCourse(course);
    return found ? findById(found->categories, id) : nullptr;
}

const PracticeUnit* PracticeCollectionCC::getUnit(int course, int index) const
{
    const auto* found = getCourse(course);
    if (!found || found->units.empty()) return nullptr;
    bool isThere = index >= 1 && index <= int(found->units.size());
    return &found->units[isThere ? index - 1 : 0];
}

const PracticeUnit* PracticeCollectionCC::getUnitById(int course, const std::string& id) const
{
    const auto* found = getCourse(course);
    return found ? findById(found->units, id) : nullptr;
}

std::string PracticeCollectionCC::getPracticeName(int course, const std::string& id) const
{
    const auto* unit = getUnitById(course, id);
    return unit ? unit->practiceName : "RegularPractice";
}

const PracticeCategory* PracticeCollectionCC::findCategoryOf(int course, const std::string& unitId) const
{
    if (const auto* found = getCourse(course))
        for (const auto& category : found->categories)
            if (findById(category.units, unitId)) return &category;
    return nullptr;
}

std::string PracticeCollectionCC::getCategoryId(int course, const std::string& unitId) const
{
    const auto* category = findCategoryOf(course, unitId);
    return category ? category->id : "";
}

std::string PracticeCollectionCC::getSectionNm(int course, const std::string& unitId) const
{
    const auto* category = findCategoryOf(course, unitId);
    return category ? category->name : "";
}

int PracticeCollectionCC::getOrder(int course, const std::string& unitId) const
{
    const auto* category = findCategoryOf(course, unitId);
    return category ? int(findById(category->units, unitId) - category->units.data()) + 1 : 0;
}
