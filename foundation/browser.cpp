#include "foundation/browser.h"

#include "host/host.h"

void Browser::openBrowser(const std::string& address)
{
    Host::getInstance()->openBrowser(address);
}
