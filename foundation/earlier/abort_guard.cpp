#include "foundation/earlier/abort_guard.h"

#include <csetjmp>
#include <csignal>

static sigjmp_buf returnPoint;

int try_and_catch_abort(const std::function<void()>& function)
{
    struct sigaction jumpBack = {}, before = {};
    jumpBack.sa_handler = [](int) { siglongjmp(returnPoint, 1); };
    sigaction(SIGABRT, &jumpBack, &before);
    int aborted = sigsetjmp(returnPoint, 1);
    if (!aborted) function();
    sigaction(SIGABRT, &before, nullptr);
    return aborted;
}
