#include <csignal>
#include <cstdio>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "tools/localserver/stand_in_server.h"

static constexpr char kUsage[] =
    R"(localserver [--store FILE] PROGRAM [ARGUMENTS]   runs the program with a server of its own
localserver [--store FILE]                       prints its address and serves until it is stopped

Accounts and children are kept in the file; without one they are forgotten at the end.
)";

static int run(char** command)
{
    pid_t program = 0;
    int status = 0;
    if (posix_spawnp(&program, command[0], nullptr, nullptr, command, environ) != 0) {
        std::fprintf(stderr, "localserver: can't run %s\n", command[0]);
        return 127;
    }
    // The server outlasts the program, whose end is the program's own matter. Ctrl-C reaches both; a closed terminal
    // may tell this process alone.
    std::signal(SIGINT, SIG_IGN);
    static pid_t running = program;
    for (int signal : {SIGHUP, SIGTERM}) std::signal(signal, [](int given) { kill(running, given); });
    waitpid(program, &status, 0);
    return WIFEXITED(status) ? WEXITSTATUS(status) : 128 + WTERMSIG(status);
}

int main(int count, char** words)
{
    bool stored = count > 2 && words[1] == std::string_view("--store");
    char** command = words + (stored ? 3 : 1);
    if (*command && **command == '-') {
        std::fputs(kUsage, stderr);
        return 2;
    }
    StandInServer server(stored ? words[2] : "");
    server.serve();
    server.offer();
    if (*command) return run(command);
    std::printf("%s\n", server.getAddress().c_str());
    std::fflush(stdout);
    pause();
}
