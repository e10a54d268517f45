#include "tools/play/rough_hands.h"

#include <filesystem>

#include "app/app_controller.h"
#include "engine/base/clock.h"
#include "engine/services/random.h"
#include "engine/widgets/control.h"
#include "engine/widgets/text_input.h"
#include "engine/widgets/widget.h"
#include "net/account_manager_cc.h"
#include "tools/play/driver.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"
#include "ui/buttons/tap_area.h"
#include "ui/popups/parental_gate_view.h"

// --- What there is to see

static Scene* getScene()
{
    return Director::getInstance()->getRunningScene();
}

static bool isOnScreen(Vec2 point)
{
    Size window = Director::getInstance()->getWinSize();
    return Rect({}, {window.width - 1, window.height - 1}).contains(point);
}

static bool isButton(Node* node)
{
    if (auto* widget = dynamic_cast<Widget*>(node)) return widget->isTouchEnabled() && widget->isEnabled();
    if (auto* control = dynamic_cast<Control*>(node)) return control->isEnabled();
    return dynamic_cast<TapArea*>(node);
}

static Vec2 getPointOf(const Node* thing)
{
    Vec2 point = StageView::getPointOf(thing);
    Size window = Director::getInstance()->getWinSize();
    return {std::clamp(point.x, 0.f, window.width - 1), std::clamp(point.y, 0.f, window.height - 1)};
}

// From back to front. An alert lets nothing else be touched, and its buttons are known by their texts.
static std::vector<Node*> findThings(bool (*isWanted)(Node*))
{
    Node* alert = Director::getInstance()->getOverlay();
    std::vector<Node*> things = Finger::findAll<Node>(alert ? alert : getScene());
    Size window = Director::getInstance()->getWinSize();
    std::erase_if(things, [&](Node* thing) {
        Size size = StageView::getWorldBox(thing).size;
        bool isBackground = size.width >= window.width && size.height >= window.height;
        return isBackground || size.width < 1 || size.height < 1 || !isOnScreen(StageView::getPointOf(thing)) ||
               !(alert ? StageView::getText(thing) != "" : isWanted(thing));
    });
    return things;
}

static ParentalGateView* findGate()
{
    auto gates = Finger::findAll<ParentalGateView>(getScene());
    return gates.empty() ? nullptr : gates.back();
}

static bool isSeen(const std::string& what)
{
    std::string reason;
    return StageView().find(what, reason);
}

// --- The run

struct RoughHands::Habit {
    int weight;
    const char* name;
    void (RoughHands::*act)();
};

const std::vector<RoughHands::Habit> RoughHands::kHabits{
    {50, "taps", &RoughHands::tap},
    {8, "taps anywhere", &RoughHands::tapAnywhere},
    {4, "holds", &RoughHands::hold},
    {12, "drags", &RoughHands::drag},
    {4, "lays its hand down", &RoughHands::layHandDown},
    {3, "presses back", &RoughHands::pressBack},
    {3, "goes away", &RoughHands::goAway},
    {1, "comes on another day", &RoughHands::awaitNewDay},
    {1, "changes the connection", &RoughHands::changeConnection},
    {12, "plays on", &RoughHands::playOn},
};

RoughHands::RoughHands(Driver& driver) : driver_(driver), random_(randomEngine()())
{
    std::filesystem::path folder = driver.getOptions().shots;
    std::filesystem::create_directories(folder);
    diary_.open(folder / "rough.txt");
}

void RoughHands::note(const std::string& line)
{
    diary_ << line << std::endl; // a crash comes without warning
}

std::string RoughHands::describePlaces() const
{
    std::string list = std::to_string(step_) + " steps:";
    for (const auto& [place, steps] : places_) list += " " + place + " " + std::to_string(steps);
    return list;
}

void RoughHands::play(int steps)
{
    constexpr int kBetweenWishes = 150;
    hasGrownUp_ = StageView::getScreenName().starts_with("Parents"); // led there by the script
    try {
        for (int last = step_ + steps; step_ < last && !driver_.isEnded();) {
            ++step_;
            ++places_[StageView::getScreenName()];
            step();
            checkGate();
            if (draw(kBetweenWishes) == 0) wantHome();
        }
    } catch (const Driver::Failure& failure) {
        throw Driver::Failure("seed " + std::to_string(driver_.getOptions().seed) + ", step " + std::to_string(step_) +
                              ", at " + StageView::getScreenName() + ": " + failure.what());
    }
}

void RoughHands::step()
{
    constexpr int kLongestPause = 12; // tenths of a second
    std::vector<int> weights;
    for (const Habit& habit : kHabits) weights.push_back(habit.weight);
    const Habit* habit = &kHabits[size_t(std::discrete_distribution(weights.begin(), weights.end())(random_))];

    static const Habit kWrites{0, "writes", &RoughHands::write}, kGrownUp{0, "has a grown-up", &RoughHands::passGate};
    if (TextInput::getInstance()->isAttached() && draw(1)) habit = &kWrites;
    if (findGate() && draw(2) == 0) habit = &kGrownUp;
    note(std::to_string(step_) + " " + StageView::getScreenName() + " " + habit->name);
    (this->*habit->act)();
    driver_.wait(float(draw(kLongestPause)) / 10);
}

// --- Touches

Vec2 RoughHands::drawPoint()
{
    Size window = Director::getInstance()->getWinSize();
    return {float(draw(int(window.width) - 1)), float(draw(int(window.height) - 1))};
}

Node* RoughHands::drawThing(std::vector<Node*> things)
{
    constexpr int kLooks = 3, kStays = 30;
    if (AppController::getInstance()->getIsInGame() && draw(kStays) > 0) // a game holds a child
        std::erase_if(things, [](Node* thing) { return thing->getName() == "back"; });
    Node* chosen = nullptr;
    int* leastTouched = nullptr;
    for (int look = 0; look < kLooks && !things.empty(); ++look) {
        Node* thing = things[size_t(draw(int(things.size()) - 1))];
        Vec2 point = getPointOf(thing) / 50;
        int& touched = touched_[StageView::getScreenName() + StageView::describe(thing) + std::to_string(int(point.x)) +
                                "," + std::to_string(int(point.y))];
        if (leastTouched && touched >= *leastTouched) continue;
        chosen = thing;
        leastTouched = &touched;
    }
    if (leastTouched) ++*leastTouched;
    return chosen;
}

void RoughHands::touch(Node* thing)
{
    Vec2 point = thing ? getPointOf(thing) : drawPoint();
    note("  " + (thing ? StageView::describe(thing) : "") + " (" + std::to_string(int(point.x)) + ", " +
         std::to_string(int(point.y)) + ")");
    driver_.tap(point);
}

void RoughHands::tap()
{
    bool rathersButtons = draw(2) > 0;
    touch(drawThing(findThings(rathersButtons ? isButton : [](Node*) { return true; })));
}

void RoughHands::tapAnywhere()
{
    touch(nullptr);
}

void RoughHands::hold()
{
    constexpr int kLongest = 20; // tenths of a second: the gate asks for more
    Node* thing = drawThing(findThings(isButton));
    driver_.press(thing ? getPointOf(thing) : drawPoint());
    driver_.wait(float(draw(kLongest)) / 10);
    driver_.release();
}

void RoughHands::drag()
{
    auto things = findThings([](Node*) { return true; });
    Node *from = drawThing(things), *to = draw(1) ? drawThing(things) : nullptr;
    driver_.drag(from ? getPointOf(from) : drawPoint(), to ? getPointOf(to) : drawPoint(), float(1 + draw(5)) / 10);
}

void RoughHands::layHandDown()
{
    constexpr int kFingers = 4;
    for (int finger = 0; finger < kFingers; ++finger) {
        Node* thing = draw(2) ? drawThing(findThings(isButton)) : nullptr;
        driver_.press(thing ? getPointOf(thing) : drawPoint(), finger);
    }
    driver_.moveTo(drawPoint(), draw(kFingers - 1));
    for (int finger = 0; finger < kFingers; ++finger) driver_.release(finger);
}

void RoughHands::write()
{
    static const std::vector<std::string> kWords{
        "parent@family.test", "spring123", "Mia", "小明", "2020", "5",  "13812345678", "123456", "maple",
        "honey123",           "1111",      " ",   "😀{%s", "-1",   "\b", "\b\b\b\b\b",  "\n",     "\n"};
    driver_.type(kWords[size_t(draw(int(kWords.size()) - 1))]);
}

// --- What happens around a child

void RoughHands::pressBack()
{
    driver_.pressBack();
}

void RoughHands::goAway()
{
    bool inMidTouch = draw(1);
    if (inMidTouch) driver_.press(drawPoint());
    driver_.background();
    driver_.foreground();
    if (inMidTouch) driver_.release();
}

void RoughHands::awaitNewDay()
{
    constexpr int64_t kHour = 3'600'000'000;
    driver_.background();
    Clock* clock = Clock::getInstance();
    clock->setWall(clock->getMicroseconds() + (1 + draw(50)) * kHour);
    driver_.foreground();
}

void RoughHands::changeConnection()
{
    isOnline_ = !isOnline_;
    driver_.setOnline(isOnline_);
}

void RoughHands::playOn()
{
    if (!AppController::getInstance()->getIsInGame() || driver_.getSolver().isOver()) return tap();
    try {
        draw(3) ? driver_.getSolver().step() : driver_.getSolver().solve();
    } catch (const Driver::Failure& failure) {
        note(std::string("  ") + failure.what()); // something may lie over the game
        driver_.release();
    }
}

// --- The gate

void RoughHands::passGate()
{
    constexpr float kHold = 2.5f;
    hasGrownUp_ = true;
    gatePassed_ = step_;
    Node* key = Finger::findNamed(findGate(), "askedKey");
    if (key) {
        driver_.press(getPointOf(key));
        driver_.wait(kHold);
        return driver_.release();
    }
    auto findLabels = [] { return Finger::findAll<Label>(findGate()); }; // of a word each
    auto labels = findLabels();
    auto times = std::ranges::find(labels, "x", &Label::getString);
    if (times == labels.end()) return;
    int product = std::stoi(times[-1]->getString()) * std::stoi(times[1]->getString());
    for (char digit : std::to_string(product)) {
        labels = findLabels();
        auto isAsked = [=](Label* label) { return label->getString() == std::string(1, digit); };
        auto key = std::find_if(labels.rbegin(), labels.rend(), isAsked); // before them stands what has been typed
        if (key != labels.rend()) driver_.tap(getPointOf(*key));
    }
}

// Whoever has passed it stays until the next time at home.
void RoughHands::checkGate()
{
    constexpr int kMoment = 5; // steps
    bool multiplies = findGate() && !Finger::findNamed(findGate(), "askedKey");
    if (multiplies) { // its product has three of six digits, which can be hit by luck
        hasGrownUp_ = true;
        gatePassed_ = step_;
    }
    std::string place = StageView::getScreenName();
    if (place == "TitleScene3" && step_ > gatePassed_ + kMoment) hasGrownUp_ = false;
    if (place.starts_with("Parents") && !hasGrownUp_) throw Driver::Failure("nobody has passed the gate");
}

// --- The way home

// On the home scene with nothing over it, or kept there by a break
static bool isHome()
{
    return StageView::getScreenName() == "TitleScene3" && !Director::getInstance()->getEventDispatcher()->isBlocked() &&
           (isSeen("#go") || isSeen("#restScreen"));
}

// A new way back, or mostly the answer to what the last attempt has brought up: a list can be opened and closed for
// ever. Where nothing has changed, something may lie in front of the way back.
Node* RoughHands::drawWayBack(std::vector<Ref<Node>>& seen)
{
    constexpr int kInFront = 4;
    static const std::set<std::string> kWaysBack{"back", "cancel", "exit", "quit"};
    auto findBack = [](const std::vector<Node*>& buttons) {
        auto back = std::find_if(buttons.rbegin(), buttons.rend(), [](Node* button) {
            return kWaysBack.contains(button->getName()) || button->getName().starts_with("close");
        });
        return back == buttons.rend() ? nullptr : *back;
    };
    std::vector<Node*> buttons = findThings(isButton), fresh;
    std::ranges::copy_if(buttons, std::back_inserter(fresh),
                         [&](Node* button) { return std::count(seen.begin(), seen.end(), button) == 0; });
    seen.assign(buttons.begin(), buttons.end());
    if (Node* back = findBack(fresh)) return back;
    if (!fresh.empty() && draw(3)) return drawThing(fresh);
    if (Node* back = findBack(buttons); back && draw(1)) return back;
    return drawThing({buttons.end() - std::min(kInFront, int(buttons.size())), buttons.end()});
}

void RoughHands::wantHome()
{
    constexpr int kMostTries = 100;
    constexpr float kAnswer = 1.5f;
    bool hasBackKey = draw(1);
    std::string from = StageView::getScreenName();
    std::vector<Ref<Node>> seen;
    note("  wants home" + std::string(hasBackKey ? "" : ", without a back key"));
    for (int tries = 0; !isHome() && !driver_.isEnded(); ++tries) {
        if (tries == kMostTries) throw Driver::Failure("nothing leads home from " + from);
        if (hasBackKey && tries % 2 == 0)
            driver_.pressBack();
        else
            touch(drawWayBack(seen));
        driver_.wait(kAnswer);
        checkGate();
    }
    signInAgain();
}

// Signed out by rough hands, too, the child would see little but forms.
void RoughHands::signInAgain()
{
    int level = driver_.getOptions().child;
    if (!level || !isOnline_ || driver_.isEnded() || AccountManagerCC::getInstance()->isSignedIn()) return;
    try {
        driver_.signInChild(level);
    } catch (const Driver::Failure& failure) {
        note(std::string("  ") + failure.what()); // the account may be gone
    }
}
