#include "host/host.h"

#include "host/desktop_host.h"

static std::unique_ptr<Host>& instance()
{
    static std::unique_ptr<Host> host;
    return host;
}

Host* Host::getInstance()
{
    if (!instance()) instance() = std::make_unique<DesktopHost>();
    return instance().get();
}

void Host::setInstance(std::unique_ptr<Host> host)
{
    instance() = std::move(host);
}
