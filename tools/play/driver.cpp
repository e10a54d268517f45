#include "tools/play/driver.h"

#include <SDL_hints.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <ctime>
#include <filesystem>
#include <thread>
#include <utility>

#include "app/app_controller.h"
#include "app/direct_start.h"
#include "app/game_manager_cc.h"
#include "engine/base/background_work.h"
#include "engine/base/clock.h"
#include "engine/drawing/image.h"
#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"
#include "engine/services/downloader.h"
#include "engine/services/file_writer.h"
#include "engine/services/files.h"
#include "engine/services/http.h"
#include "engine/services/key_value_store.h"
#include "engine/services/random.h"
#include "engine/widgets/text_input.h"
#include "foundation/analytics.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"
#include "host/test_host.h"
#include "net/network_manager_cc.h"
#include "profiles/child_choice.h"
#include "tools/play/entries.h"
#include "tools/play/frame_meter.h"
#include "tools/play/habits.h"
#include "tools/play/solver.h"
#include "ui/tutorials/tutorial_video_scene.h"
#include "users/restore_records.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

using namespace engine;

static constexpr float kFrame = 1 / 60.f;
static constexpr int kPatience = 30000, kFramePatience = 20; // milliseconds

static int64_t toMicroseconds(const std::string& date)
{
    std::tm time{};
    const char* end = strptime(date.c_str(), "%Y-%m-%d %H:%M", &time);
    if (end && *end == ':') end = strptime(end, ":%S", &time);
    if (!end || *end) throw Driver::Failure("a date looks like \"2026-03-02 09:00\", not \"" + date + "\"");
    return int64_t(std::mktime(&time)) * 1000000;
}

static void storeLanguage(const std::string& code)
{
    auto* language = LanguageManager::getInstance();
    if (!VeskUtil::vectorIn(language->languageCodes, code))
        throw Driver::Failure("the app doesn't speak \"" + code + "\" but " +
                              VeskUtil::getJoinString(language->languageCodes, ", "));
    language->applyLanguage(LanguageManager::getLanguageType(code));
    GameManagerCC::shared()->reset(); // this process may have read it in another language
}

Driver::Driver(std::unique_ptr<Application> app, const Options& options)
    : app_(std::move(app)), options_(options), patience_(kPatience)
{
    setenv("TZ", "UTC", 1);
    tzset();
    Clock::getInstance()->simulate(toMicroseconds(options.date));
    seedRandom(options.seed);

    if (options_.home.empty()) {
        char folder[] = "/tmp/davadade-XXXXXX";
        if (!mkdtemp(folder)) throw Failure("can't make a folder for the app's files");
        options_.home = folder;
        ownsHome_ = true;
    }
    Files::getInstance()->setWritablePath(options_.home);
    restoreRecords();
    if (options.consented || options.child) Analytics::agreeToPolicy();

    auto host = std::make_unique<TestHost>(options.seed);
    host_ = host.get();
    host_->debug = options.debug;
    host_->language = options.language.empty() ? "zh-Hans" : options.language;
    if (!options.language.empty()) storeLanguage(options.language);
    Host::setInstance(std::move(host));

    TutorialVideoScene::isOffered = options.films;
    if (options.child) Analytics::agreeDataCollecting();
    Application::configureView(options.size, true, options.dpi);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"); // or Ctrl-C would be an event, which nobody reads here
    if (!app_->applicationDidFinishLaunching()) throw Failure("the app didn't start");
    Director* director = Director::getInstance();
    director->setDrawing(options.meter);
    habits_ = std::make_unique<Habits>(options.habits, options.seed);
    solver_ = std::make_unique<Solver>(*this);
    constexpr int kFirstFrames = 2; // the logo; then the app gets ready
    for (int i = 0; i < kFirstFrames; ++i) frame();
    try {
        if (options.child) signInChild(options.child);
    } catch (const Failure&) {
        end();
        throw;
    }
}

Driver::~Driver()
{
    end();
}

void Driver::end()
{
    setOnline(true);
    fingers_.cancelAll();
    answerAll();
    KeyValueStore::getInstance()->flush();
    FileWriter::getInstance()->finish();
    NetworkManagerCC::getInstance()->shutdown();
    Director::getInstance()->reset();
    solver_.reset();
    app_.reset();
    Clock::getInstance()->useRealTime();
    if (ownsHome_) {
        std::error_code ignored;
        std::filesystem::remove_all(options_.home, ignored);
    }
}

bool Driver::isWorking() const
{
    int requests = HttpClient::getInstance()->getPendingCount() + Downloader::getPendingCount();
    return BackgroundWork::getCount() > 0 || (requests > 0 && !isServerSilent_);
}

// Threads work in real time. Simulated time waits for them, or a slow machine would play
// another game; what hangs gets a moment a frame.
void Driver::waitForThreads()
{
    int patience = std::max(patience_, kFramePatience);
    for (; patience > 0 && isWorking(); --patience) std::this_thread::sleep_for(std::chrono::milliseconds(1));
    patience_ = isWorking() ? 0 : kPatience;
}

// What awaits a reply would await it in the next app of this process.
void Driver::answerAll()
{
    constexpr int kRounds = 10; // a reply may bring the next request about
    for (int round = 0; round < kRounds; ++round) {
        waitForThreads();
        Director::getInstance()->getScheduler()->runQueued();
        if (!isWorking()) break;
    }
}

void Driver::act(const std::function<void()>& work)
{
    options_.meter ? options_.meter->run(work) : work();
}

void Driver::frame()
{
    waitForThreads();
    ++frames_;
    Clock::getInstance()->advance(kFrame);
    Director* director = Director::getInstance();
    if (!director->isLoopRunning() || director->isEnding()) return;
    if (AppController::getInstance()->getIsInGame()) habits_->restPalm(fingers_);
    act([&] { director->runFrame(kFrame); });
    if (options_.meter) options_.meter->endFrame();
    hasBeenHome_ = hasBeenHome_ || DirectStart::isReady();
}

void Driver::wait(float seconds)
{
    for (int frames = std::max(1, int(seconds / kFrame + 0.5f)); frames > 0; --frames) frame();
}

float Driver::getSeconds() const
{
    return float(frames_) * kFrame;
}

float Driver::getSecondsSinceTouch() const
{
    return float(frames_ - touchFrame_) * kFrame;
}

bool Driver::isEnded() const
{
    return Director::getInstance()->isEnding();
}

// --- Into a game

void Driver::waitUntil(const std::function<bool()>& isSo, const std::string& complaint)
{
    constexpr float kPatience = 30, kStep = 0.1f;
    for (float waited = 0; !isSo(); waited += kStep) {
        if (waited >= kPatience) throw Failure(complaint);
        wait(kStep);
    }
}

template <class Entry>
static std::string listNames(const std::vector<Entry>& entries)
{
    std::string names;
    for (const Entry& entry : entries) names += " " + entry.name;
    return names;
}

void Driver::goHome()
{
    auto* app = AppController::getInstance();
    if (hasBeenHome_ && !DirectStart::isReady()) {
        waitUntil([] { return !Director::getInstance()->getEventDispatcher()->isBlocked(); }, "touches stay blocked");
        if (app->getIsInGame()) solver_->isOver() ? app->handleGameComplete() : app->handleGameQuit();
        wait(2);
        if (!DirectStart::isReady()) app->handleBackToTitle();
    }
    waitUntil(DirectStart::isReady, "the home scene doesn't come");
}

void Driver::openScene(const std::string& name)
{
    std::vector<SceneEntry> scenes = getSceneEntries();
    auto entry = std::ranges::find(scenes, name, &SceneEntry::name);
    if (entry == scenes.end()) throw Failure("there is no scene " + name + ", but" + listNames(scenes));
    goHome();
    applyChildOptions();
    seedRandom(options_.seed);
    Node* node = entry->create();
    if (auto* scene = dynamic_cast<Scene*>(node))
        Director::getInstance()->pushScene(scene);
    else if (node && !node->getParent())
        Director::getInstance()->getRunningScene()->addChild(node, std::numeric_limits<int>::max());
    frame();
}

void Driver::applyChildOptions()
{
    if (auto* child = UserManagerCC::getInstance()->getCurrentUserInfo()) {
        if (options_.keypad) child->user.userOptions["isUsingNumpad"] = true;
        if (options_.leftHanded) child->user.userOptions["isLeftHanded"] = true;
        if (options_.dyslexic) child->user.userOptions["isUsingDyslexicFont"] = true;
        useCurrentChildsFont();
    }
}

void Driver::startGame(const std::string& name, int level)
{
    std::vector<GameEntry> games = getGameEntries();
    const VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo(name); // finds it by its key as well
    auto entry = std::ranges::find(games, info ? info->gameName : name, &GameEntry::name);
    if (entry == games.end()) throw Failure("there is no game " + name + ", but" + listNames(games));
    goHome();
    applyChildOptions();
    seedRandom(options_.seed);
    act([&] { entry->start(level); });
    frame();
    waitUntil([] { return AppController::getInstance()->getIsInGame(); }, name + " doesn't start");
    waitUntil([] { return !Director::getInstance()->getEventDispatcher()->isBlocked(); }, name + " doesn't begin");
}

// --- Complaints

static std::string describe(const std::string& what)
{
    return what.starts_with("#") ? what : "\"" + what + "\"";
}

std::string Driver::listSeenTexts() const
{
    std::string list;
    for (const std::string& text : stage_.getSeenTexts())
        list += (list.empty() ? "; there is " : ", ") + describe(text);
    return list;
}

// --- Fingers

Vec2 Driver::getPointOf(const std::string& what)
{
    for (float waited = 0;; waited += 0.1f) {
        Node* node = see(what);
        Vec2 point = StageView::getPointOf(node);
        Node* cover = stage_.getCover(node, point, 64);
        if (!cover) return point;
        if (waited >= 10) throw Failure(describe(what) + " is behind " + StageView::describe(cover));
        wait(0.1f); // popups take a moment to go
    }
}

void Driver::tap(const std::string& what)
{
    tap(getPointOf(what));
}

void Driver::tap(Vec2 point)
{
    press(point);
    wait(0.08f);
    release();
}

void Driver::press(Vec2 point, int finger)
{
    Size window = Director::getInstance()->getWinSize();
    if (!Rect({}, window).contains(point)) throw Failure("that point is off the screen");
    points_[finger] = point;
    touchFrame_ = frames_;
    act([&] { fingers_.press(finger, point); });
    frame();
}

void Driver::moveTo(Vec2 point, int finger)
{
    points_[finger] = point;
    touchFrame_ = frames_;
    act([&] { fingers_.move(finger, point); });
    frame();
}

void Driver::release(int finger)
{
    touchFrame_ = frames_;
    act([&] { fingers_.release(finger, points_[finger]); });
    frame();
}

void Driver::drag(Vec2 from, Vec2 to, float seconds)
{
    press(from);
    int steps = std::max(2, int(seconds / kFrame));
    for (int i = 1; i <= steps; ++i) moveTo(from.lerp(to, float(i) / float(steps)));
    release();
}

void Driver::type(const std::string& text)
{
    if (!TextInput::getInstance()->isAttached()) throw Failure("nothing takes text now");
    std::string letters;
    auto insert = [&] {
        if (!letters.empty()) TextInput::getInstance()->insert(std::exchange(letters, ""));
    };
    for (char c : text) {
        if (c != '\b' && c != '\n') {
            letters += c;
            continue;
        }
        insert();
        if (c == '\b')
            TextInput::getInstance()->deleteBackward();
        else
            TextInput::getInstance()->pressReturn();
    }
    insert();
    frame();
}

void Driver::pressBack()
{
    Application::pressBack();
    frame();
}

Node* Driver::see(const std::string& what, float seconds)
{
    std::string reason;
    for (float waited = 0;; waited += 0.1f) {
        if (Node* node = stage_.find(what, reason)) return node;
        if (waited >= seconds) throw Failure(describe(what) + " " + reason + listSeenTexts());
        wait(0.1f);
    }
}

void Driver::gone(const std::string& what, float seconds)
{
    std::string reason;
    for (float waited = 0; stage_.find(what, reason); waited += 0.1f) {
        if (waited >= seconds) throw Failure(describe(what) + " is still there");
        wait(0.1f);
    }
}

std::string Driver::shot(const std::string& name)
{
    Director* director = Director::getInstance();
    director->drawNow();
    Ref<Image> picture = director->getRenderer()->capture();
    std::string path = std::filesystem::path(options_.shots) / (name + ".png");
    Files::getInstance()->createDirectory(path.substr(0, path.rfind('/')));
    if (!picture || !picture->save(path)) throw Failure("can't write " + path);
    return path;
}

std::string Driver::getTree(const std::string& what)
{
    std::string tree = StageView::getTree(what);
    return tree.empty() ? describe(what) + " isn't there\n" : tree;
}

void Driver::background()
{
    fingers_.cancelAll();
    app_->applicationDidEnterBackground();
    KeyValueStore::getInstance()->flush();
    FileWriter::getInstance()->finish();
}

void Driver::foreground()
{
    app_->applicationWillEnterForeground();
    frame();
}

void Driver::setDate(const std::string& date)
{
    Clock::getInstance()->setWall(toMicroseconds(date));
}

void Driver::setServerSilent(bool silent)
{
    isServerSilent_ = silent;
}

void Driver::setOnline(bool online)
{
    if (online == addressWhileOffline_.empty()) return;
    NetworkManagerCC* network = NetworkManagerCC::getInstance();
    if (online) {
        network->setServerAddress(std::exchange(addressWhileOffline_, ""));
    } else {
        addressWhileOffline_ = network->getServerAddress();
        network->setServerAddress("http://localhost:1/");
    }
}
