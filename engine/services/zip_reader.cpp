#include "engine/services/zip_reader.h"

#include <memory>
#include <zip.h>

#include "engine/base/log.h"

namespace engine
{

// False when the entry is damaged, or unpacks to more than anybody would pack.
static bool readEntry(zip_t* archive, zip_uint64_t index, std::string& content)
{
    std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(archive, index, 0), zip_fclose);
    if (!file) return false;
    constexpr size_t kMost = 512 << 20;
    char buffer[65536];
    zip_int64_t count;
    while ((count = zip_fread(file.get(), buffer, sizeof buffer)) > 0 && content.size() < kMost)
        content.append(buffer, size_t(count));
    return count == 0;
}

bool readZip(std::string_view bytes, const std::function<bool(const std::string&, const std::string&)>& visit)
{
    if (bytes.empty()) return false; // would open as an empty archive
    zip_source_t* source = zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
    zip_t* opened = source ? zip_open_from_source(source, ZIP_RDONLY, nullptr) : nullptr;
    if (!opened) {
        zip_source_free(source);
        return false;
    }
    std::unique_ptr<zip_t, void (*)(zip_t*)> archive(opened, zip_discard);
    zip_int64_t count = zip_get_num_entries(opened, 0);
    for (zip_int64_t i = 0; i < count; ++i) {
        const char* name = zip_get_name(opened, zip_uint64_t(i), 0);
        std::string content;
        if (!name || !readEntry(opened, zip_uint64_t(i), content)) {
            log("damaged archive entry: %s", name ? name : "?");
            continue;
        }
        if (!visit(name, content)) return false;
    }
    return true;
}

} // namespace engine
