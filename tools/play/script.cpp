#include "tools/play/script.h"

#include <algorithm>
#include <cstdio>

#include "tools/play/driver.h"
#include "tools/play/rough_hands.h"
#include "tools/play/solver.h"

using namespace engine;

using Command = std::function<void(Driver&)>;

static Command readDrawing(ScriptLine& line)
{
    std::vector<Vec2> points{line.takePoint()};
    do points.push_back(line.takePoint());
    while (!line.isEmpty());
    return [points](Driver& driver) {
        driver.press(points[0]);
        for (size_t i = 1; i < points.size(); ++i) driver.moveTo(points[i]);
        driver.release();
    };
}

static void solveWithShots(Driver& driver, const std::string& name)
{
    constexpr int kMostShots = 12;
    Solver& solver = driver.getSolver();
    solver.onTouching = [&driver, name, shots = 0, last = -1.f](bool isDragging) mutable {
        bool isSameStroke = isDragging && driver.getSeconds() - last < 0.1f;
        last = driver.getSeconds();
        if (shots < kMostShots && !isSameStroke) driver.shot(name + "-" + std::to_string(++shots));
        return false;
    };
    solver.solve();
    solver.onTouching = nullptr;
}

static Command readSolving(ScriptLine& line)
{
    std::string how = line.isEmpty() ? "" : line.takeWord();
    if (how.empty()) return [](Driver& driver) { driver.getSolver().solve(); };
    if (how == "all") return [](Driver& driver) { driver.getSolver().solveAll(); };
    if (how == "shots") return [name = line.takeWord()](Driver& driver) { solveWithShots(driver, name); };
    if (how == "wrong")
        return [](Driver& driver) {
            if (!driver.getSolver().solveWrong()) throw Driver::Failure("the player knows no wrong answer here");
        };
    if (how == "step")
        return [steps = line.isEmpty() ? 1 : int(line.takeNumber())](Driver& driver) {
            for (int i = 0; i < steps; ++i) driver.getSolver().step();
        };
    throw Driver::Failure("solve goes with wrong, all, step or shots, not \"" + how + "\"");
}

static Command readCommand(ScriptLine& line)
{
    std::string command = line.takeWord();
    auto seconds = [&](float otherwise) { return line.isEmpty() ? otherwise : line.takeNumber(); };

    if (command == "wait") return [time = line.takeNumber()](Driver& driver) { driver.wait(time); };
    if (command == "tap") return [place = line.takePlace()](Driver& driver) { driver.tap(place.find(driver)); };
    if (command == "press") return [place = line.takePlace()](Driver& driver) { driver.press(place.find(driver)); };
    if (command == "move") return [place = line.takePlace()](Driver& driver) { driver.moveTo(place.find(driver)); };
    if (command == "release") return [](Driver& driver) { driver.release(); };
    if (command == "drag") {
        Place from = line.takePlace(), to = line.takePlace();
        return [=, time = seconds(0.5f)](Driver& driver) { driver.drag(from.find(driver), to.find(driver), time); };
    }
    if (command == "solve") return readSolving(line);
    if (command == "draw") return readDrawing(line);
    if (command == "type") return [text = line.takeWord()](Driver& driver) { driver.type(text); };
    if (command == "key") {
        if (line.takeWord() != "back") throw Driver::Failure("the only key is \"back\"");
        return [](Driver& driver) { driver.pressBack(); };
    }
    if (command == "see" || command == "gone") {
        std::string what = line.takeWord();
        float patience = seconds(10);
        if (command == "see") return [=](Driver& driver) { driver.see(what, patience); };
        return [=](Driver& driver) { driver.gone(what, patience); };
    }
    if (command == "shot") return [name = line.takeWord()](Driver& driver) { driver.shot(name); };
    if (command == "tree")
        return [what = line.isEmpty() ? "" : line.takeWord()](Driver& driver) {
            std::fputs(driver.getTree(what).c_str(), stdout);
        };
    if (command == "scene") return [name = line.takeWord()](Driver& driver) { driver.openScene(name); };
    if (command == "game") {
        std::string name = line.takeWord();
        return [=, level = int(line.takeNumber())](Driver& driver) { driver.startGame(name, level); };
    }
    if (command == "home") return [](Driver& driver) { driver.goHome(); };
    if (command == "background") return [](Driver& driver) { driver.background(); };
    if (command == "foreground") return [](Driver& driver) { driver.foreground(); };
    if (command == "restart") return nullptr;
    if (command == "offline" || command == "online")
        return [on = command == "online"](Driver& driver) { driver.setOnline(on); };
    if (command == "rough")
        return [steps = int(line.takeNumber())](Driver& driver) {
            RoughHands hands(driver);
            hands.play(steps);
            std::puts(hands.describePlaces().c_str());
        };
    if (command == "date") return [date = line.takeWord()](Driver& driver) { driver.setDate(date); };
    throw Driver::Failure("there is no command \"" + command + "\"; play --help lists them");
}

void Script::attempt(const std::function<void()>& part) const
{
    try {
        part();
    } catch (const Driver::Failure& failure) {
        throw Driver::Failure(name_ + ":" + std::to_string(number_) + ": " + failure.what());
    }
}

// The next line with words
bool Script::readLine()
{
    std::string text;
    while (!line_ && std::getline(lines_, text)) {
        ++number_;
        ScriptLine line(text);
        if (!line.isEmpty()) line_ = std::move(line);
    }
    return line_.has_value();
}

bool Script::readStep()
{
    if (!readLine()) return false;
    ScriptLine line = *std::exchange(line_, std::nullopt);
    Command run = readCommand(line);
    line.end();
    steps_.push_back({number_, std::move(run)});
    return true;
}

std::vector<std::string> Script::readOptions()
{
    std::vector<std::string> options;
    attempt([&] {
        if (!readLine()) return;
        ScriptLine line = *line_;
        if (line.takeWord() != "options") return;
        while (!line.isEmpty()) options.push_back(line.takeWord());
        line_.reset();
    });
    return options;
}

void Script::check()
{
    attempt([this] {
        while (readStep()) {
        }
    });
    checked_ = true;
}

bool Script::hasRestart() const
{
    return std::ranges::any_of(steps_, [](const Step& step) { return !step.run; });
}

bool Script::skipPastRestart()
{
    auto restart = std::ranges::find_if(steps_, [](const Step& step) { return !step.run; });
    if (restart == steps_.end()) return false;
    steps_.erase(steps_.begin(), restart + 1);
    return true;
}

void Script::play(Driver& driver)
{
    attempt([&] {
        while (!steps_.empty() || readStep()) {
            Step step = std::move(steps_.front());
            steps_.pop_front();
            number_ = step.line;
            if (driver.isEnded()) throw Driver::Failure("the app has ended");
            if (!step.run && !checked_) throw Driver::Failure("only a script file can restart the app");
            if (!step.run) return driver.background();
            step.run(driver);
        }
    });
}
