#include <cstring>

#include "app/davadade_application.h"
#include "sampler/sampler_application.h"

// --sampler: pages that show every facility once
int main(int count, char** words)
{
    if (count > 1 && std::strcmp(words[1], "--sampler") == 0) return SamplerApplication().run();
    return DavaDadeApplication().run();
}
