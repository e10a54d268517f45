#include "host/external_program.h"

#include <algorithm>
#include <cctype>
#include <chrono>
#include <future>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

static bool hasSafeScheme(const std::string& address)
{
    std::string scheme = address.substr(0, address.find(':'));
    std::transform(scheme.begin(), scheme.end(), scheme.begin(), [](unsigned char c) { return std::tolower(c); });
    return scheme.size() < address.size() && (scheme == "http" || scheme == "https" || scheme == "mailto");
}

bool openOutside(const std::string& address, double patience)
{
    if (!hasSafeScheme(address)) return false;
    char program[] = "xdg-open";
    std::string argument = address;
    char* arguments[] = {program, argument.data(), nullptr};
    pid_t child;
    if (posix_spawnp(&child, program, nullptr, nullptr, arguments, environ) != 0) return false;

    // It may last as long as the browser does.
    std::promise<bool> worked;
    auto answer = worked.get_future();
    std::thread([child, worked = std::move(worked)]() mutable {
        int status = 0;
        waitpid(child, &status, 0);
        worked.set_value(WIFEXITED(status) && WEXITSTATUS(status) == 0);
    }).detach();
    return answer.wait_for(std::chrono::duration<double>(patience)) != std::future_status::ready || answer.get();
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
