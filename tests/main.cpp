#include <csignal>
#include <cstdio>

#include <gmock/gmock.h>
#include <unistd.h>

// Keeps what the app writes to the console, and shows it where a test fails, crashes or hangs.
class Console : public testing::EmptyTestEventListener
{
public:
    Console()
    {
        static char stack[1 << 16]; // a crash may have used up the other one
        stack_t ownStack{.ss_sp = stack, .ss_flags = 0, .ss_size = sizeof stack};
        sigaltstack(&ownStack, nullptr);
        struct sigaction end = {};
        end.sa_flags = int(SA_ONSTACK | SA_RESETHAND);
        end.sa_handler = [](int signal) {
            if (alarm(0) > 0) show(); // only a running test has one, and not what it forks to see it die
            raise(signal);
        };
        for (int signal : {SIGABRT, SIGBUS, SIGFPE, SIGILL, SIGINT, SIGSEGV}) sigaction(signal, &end, nullptr);
        std::signal(SIGALRM, [](int) { show(); });
    }

    void OnTestStart(const testing::TestInfo& test) override
    {
        constexpr unsigned kHangs = 300; // seconds
        if (ftruncate(kept_, 0) == 0 && lseek(kept_, 0, SEEK_SET) == 0) dup2(kept_, STDERR_FILENO);
        std::fprintf(stderr, "Console of %s.%s:\n", test.test_suite_name(), test.name());
        alarm(kHangs);
    }
    void OnTestEnd(const testing::TestInfo& test) override
    {
        alarm(0);
        if (test.result()->Failed()) show();
        dup2(shown_, STDERR_FILENO);
    }

private:
    static void show() // and all that follows
    {
        dup2(shown_, STDERR_FILENO);
        char part[4096];
        off_t at = 0;
        for (ssize_t size; (size = pread(kept_, part, sizeof part, at)) > 0; at += size)
            if (write(shown_, part, size_t(size)) < 0) return;
    }

    static inline const int shown_ = dup(STDERR_FILENO), kept_ = fileno(std::tmpfile());
};

int main(int argc, char** argv)
{
    testing::InitGoogleMock(&argc, argv);
#ifndef __SANITIZE_ADDRESS__ // it reports there and ends
    testing::UnitTest::GetInstance()->listeners().Append(new Console);
#endif
    return RUN_ALL_TESTS();
}
