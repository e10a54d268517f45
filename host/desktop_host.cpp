#include "host/desktop_host.h"

#include <SDL.h>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <ifaddrs.h>
#include <net/if.h>
#include <random>
#include <sys/utsname.h>

#include "engine/services/value_file.h"
#include "host/alert_view.h"
#include "host/external_program.h"

static void answerLater(std::function<void()> answer)
{
    Director::getInstance()->getScheduler()->performOnMainThread(std::move(answer));
}

std::string DesktopHost::getRandomUUID()
{
    std::random_device random; // not the game's source, which may be seeded
    uint32_t a = random(), b = random(), c = random(), d = random();
    char text[37];
    std::snprintf(text, sizeof text, "%08x-%04x-4%03x-%04x-%04x%08x", a, b >> 16, b & 0xfff,
                  (c >> 16 & 0x3fff) | 0x8000, c & 0xffff, d);
    return text;
}

std::string DesktopHost::getOSVersion()
{
    utsname system;
    return uname(&system) == 0 ? system.release : "";
}

// The model: it goes to the server, and a computer's own name is often a person's.
std::string DesktopHost::getDeviceName()
{
    std::string model;
    std::ifstream file("/proc/device-tree/model"); // of a Raspberry Pi and its like
    return std::getline(file, model, '\0') ? model : "PC";
}

std::string DesktopHost::getLanguage()
{
    for (auto variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        std::string locale = value ? value : "";
        if (locale.empty()) continue;
        std::string language = locale.substr(0, locale.find_first_of("_.@"));
        if (language == "C" || language == "POSIX") break;
        if (language != "zh") return language;
        bool traditional = locale.starts_with("zh_TW") || locale.starts_with("zh_HK") || locale.starts_with("zh_MO");
        return traditional ? "zh-Hant" : "zh-Hans";
    }
    return "en";
}

std::string DesktopHost::getTimeOffset()
{
    time_t now = Clock::getInstance()->getMicroseconds() / 1000000;
    tm local{};
    tzset(); // it may have changed
    localtime_r(&now, &local);
    return std::to_string(local.tm_gmtoff * 1000);
}

bool DesktopHost::isOnline()
{
    ifaddrs* interfaces = nullptr;
    if (getifaddrs(&interfaces) != 0) return false;
    bool online = false;
    for (auto i = interfaces; i; i = i->ifa_next)
        online = online || (i->ifa_addr && i->ifa_addr->sa_family != AF_PACKET && (i->ifa_flags & IFF_RUNNING) &&
                            !(i->ifa_flags & IFF_LOOPBACK));
    freeifaddrs(interfaces);
    return online;
}

void DesktopHost::openBrowser(const std::string& address)
{
    openOutside(address);
}

void DesktopHost::sendEmail(const std::string& to, const std::string& subject, const std::string& body,
                            const std::string&, std::function<void()> failed)
{
    openOutside(makeMailAddress(to, subject, body), std::move(failed));
}

void DesktopHost::moveToBackground()
{
    if (SDL_Window* window = SDL_GL_GetCurrentWindow()) SDL_MinimizeWindow(window);
}

std::string DesktopHost::showNativeAlert(const std::string& title, const std::string& message,
                                         const std::string& button1, const std::string& button2,
                                         const std::string& button3,
                                         std::function<void(const std::string&, int)> dismissed)
{
    return AlertView::show({title, message, {button1, button2, button3}}, std::move(dismissed));
}

static std::string sharedPath()
{
    return Files::getInstance()->getWritablePath() + "shared_values";
}

ValueMap& DesktopHost::getShared()
{
    if (!shared_) shared_ = readValueMap(sharedPath());
    return *shared_;
}

std::string DesktopHost::queryShareDB(const std::string& key, const std::string& fallback)
{
    auto& values = getShared();
    auto found = values.find(key);
    return found == values.end() ? fallback : found->second.asString();
}

void DesktopHost::replaceShareDB(const std::string& key, const std::string& value)
{
    Value& stored = getShared()[key];
    if (stored == Value(value)) return;
    stored = Value(value);
    writeValueMap(getShared(), sharedPath());
}

std::string DesktopHost::getTimerElapsedTime()
{
    return queryShareDB("TIMER_ELAPSED_TIME_MATH", "0");
}

void DesktopHost::initPictureReader(const std::string&, const std::string&, bool, int, std::function<void(int)> done)
{
    if (done) answerLater([done = std::move(done)] { done(0); });
}

void DesktopHost::readPicture(const std::string&, int, int, std::function<void(const std::string&)> done)
{
    if (done) answerLater([done = std::move(done)] { done(""); });
}
