#include "engine/html/page_size.h"

#include <algorithm>
#include <csetjmp>
#include <memory_resource>
#include <string_view>
#include <vector>

#include <gumbo.h>

namespace engine
{

namespace
{

struct Parsing {
    PageTime& time;
    size_t room = 100 << 20;
    std::pmr::monotonic_buffer_resource memory{}; // lets go of it all at once, however deep the tree
    std::jmp_buf over{};                          // nothing can be thrown through a library in C
};

} // namespace

static void* allocate(void* data, size_t size)
{
    auto& parsing = *static_cast<Parsing*>(data);
    if (parsing.time.isOver() || parsing.room < size) std::longjmp(parsing.over, 1);
    parsing.room -= size;
    return parsing.memory.allocate(size);
}

static GumboNode* parse(const std::string& html, Parsing& parsing)
{
    GumboOptions options = kGumboDefaultOptions;
    options.userdata = &parsing;
    options.allocator = allocate;
    options.deallocator = [](void*, void*) {};
    options.max_errors = 0; // each would hold all open tags
    if (setjmp(parsing.over)) return nullptr;
    return gumbo_parse_with_options(&options, html.data(), html.size())->root;
}

// The library makes an element of each, and of each letter where lines may end anywhere.
static long countBlanksAndWords(const GumboNode& text)
{
    GumboTag around = text.parent->v.element.tag;
    if (text.type == GUMBO_NODE_COMMENT || around == GUMBO_TAG_SCRIPT || around == GUMBO_TAG_STYLE) return 1;
    return 1 + std::ranges::count_if(std::string_view(text.v.text.text),
                                     [](unsigned char letter) { return letter <= ' ' || letter >= 0xE0; });
}

void checkPageSize(const std::string& html, PageTime& time)
{
    constexpr int kDeepest = 200; // the library follows each tag into its depth
    constexpr long kMost = 200'000;
    Parsing parsing{time};
    GumboNode* root = parse(html, parsing);
    if (!root) throw PageTime::Over();
    long count = 0;
    for (std::vector<std::pair<GumboNode*, int>> open{{root, 1}}; !open.empty();) {
        auto [node, depth] = open.back();
        open.pop_back();
        bool isElement = node->type == GUMBO_NODE_ELEMENT || node->type == GUMBO_NODE_TEMPLATE;
        count += isElement ? 1 : countBlanksAndWords(*node);
        if (depth > kDeepest || count > kMost) throw PageTime::Over();
        if (!isElement) continue;
        const GumboVector& children = node->v.element.children;
        for (unsigned i = 0; i < children.length; ++i)
            open.push_back({static_cast<GumboNode*>(children.data[i]), depth + 1});
    }
}

} // namespace engine
