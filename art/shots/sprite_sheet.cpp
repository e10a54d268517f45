#include "art/shots/sprite_sheet.h"

#include <algorithm>
#include <cstring>

#include "art/figures/sheet.h"
#include "art/workshop/files.h"
#include "art/workshop/property_list.h"

namespace art
{

void SpriteSheet::add(const std::string& name, const Pixels& frame)
{
    int width = frame.width(), height = frame.height(), left = width, top = height, right = -1, bottom = -1;
    for (int y = 0; y < height; ++y) {
        const uint32_t* row = frame.row(y);
        for (int x = 0; x < width; ++x) {
            if (row[x] >> 24 == 0) continue;
            left = std::min(left, x);
            right = std::max(right, x);
            top = std::min(top, y);
            bottom = y;
        }
    }
    frames_.push_back(right < 0 ? Frame{name, frame}
                                : Frame{name, frame, left, top, right - left + 1, bottom - top + 1});
}

void SpriteSheet::save(const std::filesystem::path& stem) const
{
    Sheet sheet;
    for (const Frame& frame : frames_) sheet.add({"", frame.name, frame.width, frame.height, 1, {frame.name}});
    sheet.arrange();

    Pixels page(sheet.width(), sheet.height());
    std::string entries;
    for (const Sheet::Piece& piece : sheet.pieces()) {
        const Frame& frame =
            *std::find_if(frames_.begin(), frames_.end(), [&](const Frame& f) { return f.name == piece.name; });
        for (int y = 0; y < frame.height; ++y)
            std::memcpy(page.row(piece.y + y) + piece.x, frame.pixels.row(frame.top + y) + frame.left,
                        size_t(frame.width) * 4);
        int fullWidth = frame.pixels.width(), fullHeight = frame.pixels.height();
        double right = frame.left + (frame.width - fullWidth) / 2.0, up = (fullHeight - frame.height) / 2.0 - frame.top;
        entries += plist::map(
            frame.name, plist::text("frame", format("{{%d,%d},{%d,%d}}", piece.x, piece.y, frame.width, frame.height)) +
                            plist::text("offset", format("{%g,%g}", right, up)) +
                            plist::text("sourceSize", format("{%d,%d}", fullWidth, fullHeight)));
    }
    page.save(stem.string() + ".png");
    writeFile(stem.string() + ".plist", plist::document(plist::map("frames", entries)));
}

} // namespace art
