#include "host/external_program.h"

#include <algorithm>
#include <cctype>
#include <optional>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"

static bool hasSafeScheme(const std::string& address)
{
    std::string scheme = address.substr(0, address.find(':'));
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    return scheme.size() < address.size() && (scheme == "http" || scheme == "https" || scheme == "mailto");
}

static std::optional<pid_t> startProgram(std::string address)
{
    char program[] = "xdg-open";
    char* arguments[] = {program, address.data(), nullptr};
    pid_t child = 0;
    if (!hasSafeScheme(address) || posix_spawnp(&child, program, nullptr, nullptr, arguments, environ) != 0) return {};
    return child;
}

void openOutside(const std::string& address, std::function<void()> failed)
{
    constexpr float kLookSeconds = 0.1f, kLongestSearch = 20;
    std::optional<pid_t> child = startProgram(address);
    if (!child) return failed();

    // It may last as long as the browser does, and then its end tells nothing of its start.
    auto* scheduler = engine::Director::getInstance()->getScheduler();
    std::string key = "program " + std::to_string(*child);
    auto look = [=, waited = 0.f](float seconds) mutable {
        waited += seconds;
        int status = 0;
        if (waitpid(*child, &status, WNOHANG) == 0) return;
        scheduler->unschedule(scheduler, key);
        if (status != 0 && waited <= kLongestSearch) failed();
    };
    scheduler->schedule(look, scheduler, key, kLookSeconds);
}

static std::string escape(const std::string& text)
{
    std::string escaped;
    for (unsigned char c : text) {
        if (std::isalnum(c) || (c && std::string_view("-._~@").find(char(c)) != std::string_view::npos)) {
            escaped += char(c);
            continue;
        }
        if (c == '\r') continue;
        if (c == '\n') escaped += "%0D"; // line ends are two characters in mails
        escaped += '%';
        escaped += "0123456789ABCDEF"[c >> 4];
        escaped += "0123456789ABCDEF"[c & 15];
    }
    return escaped;
}

std::string makeMailAddress(const std::string& to, const std::string& subject, const std::string& body)
{
    return "mailto:" + escape(to) + "?subject=" + escape(subject) + "&body=" + escape(body);
}
