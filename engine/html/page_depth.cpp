#include "engine/html/page_depth.h"

#include <algorithm>
#include <csetjmp>
#include <memory_resource>
#include <vector>

#include <gumbo.h>

namespace engine
{

namespace
{

struct Parsing {
    PageTime& time;
    std::pmr::monotonic_buffer_resource memory{}; // lets go of it all at once, however deep the tree
    std::jmp_buf outOfTime{};                     // nothing can be thrown through a library in C
};

} // namespace

static void* allocate(void* data, size_t size)
{
    auto& parsing = *static_cast<Parsing*>(data);
    if (parsing.time.isOver()) std::longjmp(parsing.outOfTime, 1);
    return parsing.memory.allocate(size);
}

static GumboNode* parse(const std::string& html, Parsing& parsing)
{
    GumboOptions options = kGumboDefaultOptions;
    options.userdata = &parsing;
    options.allocator = allocate;
    options.deallocator = [](void*, void*) {};
    options.max_errors = 0; // each would hold all open tags
    if (setjmp(parsing.outOfTime)) return nullptr;
    return gumbo_parse_with_options(&options, html.data(), html.size())->root;
}

int measureDepth(const std::string& html, PageTime& time)
{
    Parsing parsing{time};
    GumboNode* root = parse(html, parsing);
    if (!root) throw PageTime::Over();
    int deepest = 0;
    for (std::vector<std::pair<GumboNode*, int>> open{{root, 1}}; !open.empty();) {
        auto [node, depth] = open.back();
        open.pop_back();
        if (node->type != GUMBO_NODE_ELEMENT && node->type != GUMBO_NODE_TEMPLATE) continue;
        deepest = std::max(deepest, depth);
        const GumboVector& children = node->v.element.children;
        for (unsigned i = 0; i < children.length; ++i)
            open.push_back({static_cast<GumboNode*>(children.data[i]), depth + 1});
    }
    return deepest;
}

} // namespace engine
