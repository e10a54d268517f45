#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"
#include "games/grocery/first_version/stage.h"

namespace DezoRurozir
{

namespace
{

using Object = DezoRurozirObject;
using Test = DezoRurozirObjectDatabase::Test;

bool holdsLike(const Objects& list, const Object& object)
{
    return std::ranges::any_of(list, [&](const Object& other) { return other.isLike(object); });
}

bool holdsRectangular(const Objects& list, const Object& object)
{
    std::string other = object.className == "square" ? "rectangle" : object.className == "rectangle" ? "square" : "";
    return !other.empty() && std::ranges::count(list, other, &Object::className) > 0;
}

// How one good of a class is drawn.
struct Wish {
    std::string className;
    int size = 2;
    bool anyVariant = false, withColor = false, inSeveralColors = false, allowRepeat = false;
};

// One try at a stage. A try that went wrong is drawn again as a whole.
class Draft
{
public:
    Draft(const DezoRurozirObjectDatabase& database, const Level& level, int solvedCount, const Objects& bought);

    Stage stage;
    bool isBroken = false, repeatsPurchase = false;

private:
    bool isOdd() const { return solvedCount_ % 2 == 1; }
    const std::string& drawClass() const { return pick(level_->classes); }
    bool isOfLevel(const Object& object) const { return VeskUtil::vectorIn(level_->classes, object.className); }
    int countFreeCells() const
    {
        return level_->rows * level_->columns - int(stage.wanted.size() + stage.distractors.size());
    }
    void require(bool condition) { isBroken |= !condition; }
    void wantAll() { stage.requiredCount[0] = int(stage.wanted.size()); }
    void wantTwo(int first = 1, int second = 1);
    void avoidBought(const Object& object, std::string Object::*trait);

    Object add(Objects& list, const Test& qualifies, int count = 1);
    Object add(Objects& list, const Wish& wish, int count = 1);
    Object addSized(const std::string& className, int size, bool anyVariant = false); // to the wanted
    void addOtherSizes(const Object& object);
    void addTwinOfSize(const Object& object, int size);
    void addTwinOfOtherColor(const Object& object);
    void fill(bool allowSameClass, bool anyVariant = false, int size = 2);
    void tagAnswers();

    void oneGood(bool allowSameClass);
    void byColor();
    void counted();
    void twoCounted();
    void wholeClass();
    void comparison();
    void superlativeAndCount();
    void byDescription();
    void byLocation();
    void twoOrdinals();
    void ordinalsOfTwoClasses();
    void byRelation();
    void withException();
    void severalOrOne();
    void wholeColor();
    void twoSuperlatives();
    void classBySize();

    const DezoRurozirObjectDatabase* database_;
    const Level* level_;
    int solvedCount_;
    const Objects* bought_;
};

Draft::Draft(const DezoRurozirObjectDatabase& database, const Level& level, int solvedCount, const Objects& bought)
    : database_(&database), level_(&level), solvedCount_(solvedCount), bought_(&bought)
{
    static constexpr void (Draft::*kFromSecondKind[])() = {&Draft::byColor,         &Draft::counted,
                                                           &Draft::twoCounted,      &Draft::wholeClass,
                                                           &Draft::comparison,      &Draft::superlativeAndCount,
                                                           &Draft::byDescription,   &Draft::byLocation,
                                                           &Draft::twoOrdinals,     &Draft::ordinalsOfTwoClasses,
                                                           &Draft::byRelation,      &Draft::withException,
                                                           &Draft::severalOrOne,    &Draft::wholeColor,
                                                           &Draft::twoSuperlatives, &Draft::classBySize};
    level.kind == 1 ? oneGood(true) : (this->*kFromSecondKind[level.kind - 2])();
    tagAnswers();
    require(!isBroken && placeGoods(stage, level));
}

// --- Drawing

// Returns the last one added.
Object Draft::add(Objects& list, const Test& qualifies, int count)
{
    Object drawn;
    for (int i = 0; i < count; ++i) {
        Objects choices = database_->findAll(qualifies);
        require(!choices.empty());
        list.push_back(drawn = choices.empty() ? Object() : pick(choices));
    }
    return drawn;
}

// Not everybody calls a tomato a vegetable, and "orange" is also a fruit.
Object Draft::add(Objects& list, const Wish& wish, int count)
{
    auto qualifies = [&](const Object& object) {
        auto isRepeat = [&](const Object& other) {
            return wish.withColor ? other.isLike(object) : other.name == object.name;
        };
        return object.className == wish.className && object.name != "tomato" && object.passesAsSize(wish.size) &&
               (wish.anyVariant || object.isDefault) &&
               (!wish.withColor || (object.hasColor() && object.color != "orange")) &&
               !(wish.inSeveralColors && object.hasOneColor) &&
               (wish.allowRepeat || std::ranges::none_of(list, isRepeat));
    };
    return add(list, qualifies, count);
}

Object Draft::addSized(const std::string& className, int size, bool anyVariant)
{
    return add(stage.wanted, [&](const Object& object) {
        return object.className == className && object.size == size && (anyVariant || object.isDefault) &&
               !holdsLike(stage.wanted, object);
    });
}

void Draft::addOtherSizes(const Object& object)
{
    for (int size : {0, 1, 2})
        if (size != object.size) addTwinOfSize(object, size);
}

void Draft::addTwinOfSize(const Object& object, int size)
{
    add(stage.distractors, [&](const Object& twin) { return twin.isLike(object) && twin.size == size; });
}

void Draft::addTwinOfOtherColor(const Object& object)
{
    add(stage.distractors, [&](const Object& twin) {
        return twin.name == object.name && twin.hasColor() && twin.color != object.color && twin.passesAsSize(2);
    });
}

// Who is asked for fruits may well take the tomato.
void Draft::fill(bool allowSameClass, bool anyVariant, int size)
{
    auto qualifies = [&](const Object& object) {
        auto clashes = [&](const Objects& list) { return holdsLike(list, object) || holdsRectangular(list, object); };
        return isOfLevel(object) && object.passesAsSize(size) && (anyVariant || object.isDefault) &&
               (allowSameClass || object.className != stage.wanted[0].className) &&
               !(stage.classMode && object.name == "tomato") && !clashes(stage.wanted) && !clashes(stage.distractors);
    };
    add(stage.distractors, qualifies, countFreeCells());
}

void Draft::avoidBought(const Object& object, std::string Object::*trait)
{
    repeatsPurchase |= std::ranges::count(*bought_, object.*trait, trait) > 0;
}

void Draft::wantTwo(int first, int second)
{
    stage.groupCount = 2;
    stage.requiredCount = {first, second};
}

void Draft::tagAnswers()
{
    Objects& wanted = stage.wanted;
    for (size_t i = 0; i < wanted.size(); ++i)
        wanted[i].answerGroup = stage.groupCount == 2 && (i == 1 || wanted[i].name != wanted[0].name);
}

// --- The kinds of request, in the order of their numbers

void Draft::oneGood(bool allowSameClass)
{
    avoidBought(add(stage.wanted, Wish{drawClass()}), &Object::name);
    fill(allowSameClass);
}

void Draft::byColor()
{
    auto drawColored = [&](Objects& list) {
        Object object = add(list, Wish{drawClass(), 2, true, true, true});
        addTwinOfOtherColor(object);
        return object;
    };
    Object target = drawColored(stage.wanted);
    avoidBought(target, &Object::name);
    require(drawColored(stage.distractors).className != target.className);
}

void Draft::counted()
{
    Object target = add(stage.wanted, Wish{drawClass()}), other = add(stage.distractors, Wish{drawClass()});
    avoidBought(target, &Object::name);
    require(other.className != target.className);
    stage.wanted.resize(size_t(level_->columns), target);
    stage.distractors.resize(size_t(level_->columns), other);
    stage.requiredCount[0] = randomInt(1, level_->columns);
}

void Draft::twoCounted()
{
    counted();
    stage.wanted.insert(stage.wanted.begin() + 1, stage.distractors.begin(), stage.distractors.end());
    stage.distractors.clear();
    wantTwo(stage.requiredCount[0], randomInt(1, level_->columns));
}

void Draft::wholeClass()
{
    stage.classMode = true;
    stage.questionType = 1 + isOdd();
    if (isOdd()) {
        std::string className = level_->classes[size_t(randomInt(0, level_->classes.size() > 1))];
        Object first = add(stage.wanted, Wish{.className = className, .withColor = true});
        auto ofColor = [&](bool same) {
            return [&, same](const Object& object) {
                return object.className == className && object.size == 2 && object.name != "tomato" &&
                       (object.color == first.color) == same;
            };
        };
        add(stage.wanted, ofColor(true), randomInt(1, 3));
        add(stage.distractors, ofColor(false), countFreeCells());
    } else {
        avoidBought(add(stage.wanted, Wish{.className = drawClass(), .allowRepeat = true}, randomInt(2, 3)),
                    &Object::className);
        fill(false);
    }
    wantAll();
}

void Draft::comparison()
{
    stage.adjectives[0] = Adjective::comparative;
    Object target = add(stage.wanted, Wish{drawClass(), isOdd() ? 1 : 2});
    addTwinOfSize(target, isOdd() ? 2 : 1);
    addTwinOfSize(add(stage.distractors, Wish{drawClass()}), 1);
    fill(true);
}

void Draft::superlativeAndCount()
{
    stage.questionType = isOdd() ? 3 : randomInt(1, 2);
    stage.adjectives = {stage.questionType == 2 ? Adjective::counted : Adjective::superlative,
                        stage.questionType == 1 ? Adjective::counted : Adjective::superlative};
    wantTwo();
    for (Adjective adjective : stage.adjectives)
        addSized(drawClass(), adjective == Adjective::counted ? 2 : randomInt(0, 2));
    for (size_t group : {0, 1}) {
        Object target = stage.wanted[group];
        if (stage.adjectives[group] == Adjective::superlative)
            addOtherSizes(target);
        else
            stage.wanted.insert(stage.wanted.end(), size_t((stage.requiredCount[group] = randomInt(1, 3)) - 1), target);
    }
    fill(true);
}

void Draft::byDescription()
{
    stage.questionType = 2;
    auto isAmong = [](const Objects& list, const Object& object) {
        return std::ranges::any_of(
            list, [&](const Object& other) { return other.isLike(object) && other.description == object.description; });
    };
    auto isNew = [&](const Object& object) {
        return isOfLevel(object) && object.hasColor() && object.description != "??" && !isAmong(stage.wanted, object) &&
               !isAmong(stage.distractors, object);
    };
    std::string className = drawClass();
    Object target =
        add(stage.wanted, [&](const Object& object) { return object.className == className && isNew(object); });
    repeatsPurchase = isAmong(*bought_, target);
    add(stage.distractors, isNew, countFreeCells());
}

void Draft::byLocation()
{
    stage.location = Location(randomInt(kInMiddleRow, kOnRight));
    stage.distractors = {add(stage.wanted, Wish{drawClass()})};
    fill(true);
}

void Draft::twoOrdinals()
{
    stage.classMode = true;
    wantTwo();
    Wish wish{.className = drawClass(), .size = 1, .allowRepeat = true};
    avoidBought(add(stage.wanted, wish, 2), &Object::className);
    add(stage.distractors, wish, countFreeCells());
}

void Draft::ordinalsOfTwoClasses()
{
    stage.classMode = true;
    wantTwo();
    for (int row = 0; row < 2; ++row) {
        Wish wish{.className = drawClass(), .size = 1, .anyVariant = true, .allowRepeat = true};
        add(stage.wanted, wish);
        add(stage.distractors, wish, level_->columns - 1);
    }
    require(stage.wanted[0].className != stage.wanted[1].className);
}

void Draft::byRelation()
{
    static constexpr Location kChoices[][2] = {
        {kNextTo, kNextTo}, {kBelow, kAbove}, {kRightOf, kLeftOf}, {kBeginning, kEnd}};
    stage.questionType = solvedCount_ % 4 + 1;
    stage.location = kChoices[solvedCount_ % 4][randomInt(0, 1)];
    stage.rowRule = Location(randomInt(kTopRow, kBottomRow));
    Object target = add(stage.wanted, Wish{drawClass()});
    avoidBought(target, &Object::name);
    require(add(stage.distractors, Wish{drawClass()}).name != target.name);
    stage.distractors.insert(stage.distractors.end(), 3, target);
    fill(false);
}

void Draft::withException()
{
    stage.classMode = true;
    stage.questionType = 1 + isOdd();
    stage.rowRule = Location(randomInt(kTopRow, kBottomRow));
    Wish wish{drawClass()};
    int count = randomInt(2, 3);
    add(stage.wanted, wish, count + isOdd());
    if (isOdd()) {
        stage.distractors = {stage.wanted.back()};
        stage.wanted.pop_back();
    } else {
        add(stage.distractors, wish,
            std::min(DezoRurozirObjectDatabase::getNumberOfObjectInsideThisClass(wish.className) - count, 2));
    }
    wantAll();
    fill(false);
}

void Draft::severalOrOne()
{
    stage.questionType = 1 + isOdd();
    if (!isOdd()) return oneGood(false);
    Wish wish{drawClass(), 2, true, true, true, true};
    add(stage.wanted, wish, randomInt(2, DezoRurozirObjectDatabase::getNumberOfObjectInsideThisClass(wish.className)));
    wantAll();
    fill(false, true);
}

void Draft::wholeColor()
{
    auto isColored = [&](const Object& object) { return isOfLevel(object) && object.hasColor() && object.size == 2; };
    Object first = add(stage.wanted, isColored);
    avoidBought(first, &Object::color);
    add(stage.wanted, [&](const Object& object) { return isColored(object) && object.color == first.color; });
    Objects others;
    add(others, isColored, countFreeCells());
    for (const Object& object : others)
        (object.color == first.color ? stage.wanted : stage.distractors).push_back(object);
    wantAll();
}

void Draft::twoSuperlatives()
{
    stage.adjectives = {Adjective::superlative, Adjective::superlative};
    wantTwo();
    for (int group = 0; group < 2; ++group) addOtherSizes(addSized(drawClass(), randomInt(0, 2)));
    fill(true);
}

void Draft::classBySize()
{
    stage.classMode = true;
    stage.questionType = 1 + isOdd();
    Object first = addSized(drawClass(), 2 * randomInt(0, 1), true);
    avoidBought(first, &Object::className);
    if (isOdd()) {
        stage.adjectives[0] = Adjective::superlative;
        addOtherSizes(first);
        return fill(true, true, first.size == 2 ? 1 : 2);
    }
    auto ofSize = [&](int size) {
        return [&, size](const Object& object) { return object.className == first.className && object.size == size; };
    };
    add(stage.wanted, ofSize(first.size), randomInt(1, 2));
    add(stage.distractors, ofSize(2 - first.size), countFreeCells());
    wantAll();
}

} // namespace

std::optional<Stage> genProblem(const DezoRurozirObjectDatabase& database, const Level& level, int solvedCount,
                                const Objects& bought)
{
    if (level.kind < 1 || level.kind > 17 || level.classes.empty() || level.rows < 1 || level.columns < 1) return {};
    Draft draft = HalvoGameCommon::drawBounded(
        "the first grocery", [&] { return Draft(database, level, solvedCount, bought); },
        [](const Draft& drawn) { return 2 * drawn.isBroken + drawn.repeatsPurchase; });
    if (draft.isBroken) return {};
    return draft.stage;
}

} // namespace DezoRurozir
