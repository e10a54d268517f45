#include "sampler/sampler_application.h"

int main()
{
    return SamplerApplication().run();
}
