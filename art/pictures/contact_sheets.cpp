/*
 * Draws the PNG files of a bundle onto pages for looking them over. makeContactSheets() groups the
 * files by folder and gives each folder a thread, which fills one ContactSheet after another and
 * saves it. A sheet gets its size in advance from the number of its pictures, and add() then
 * places them from left to right and from top to bottom.
 */
#include "art/pictures/contact_sheets.h"

#include <cairo.h>

#include <algorithm>
#include <map>
#include <memory>
#include <thread>
#include <vector>

#include "art/pictures/pixels.h"
#include "art/workshop/files.h"

namespace fs = std::filesystem;

namespace art
{

namespace
{

// In pixels, but for the columns and rows: a picture of at most 214 leaves 8 free on either side
// of its cell of 230, and the label adds 30 below. A full page holds 56 pictures.
constexpr int kColumns = 8, kRows = 7, kCell = 230, kPicture = 214, kLabel = 30;

// One page. add() may be called as often as the constructor was told; further pictures could fall
// below the surface.
class ContactSheet
{
public:
    // The rows are rounded up: 9 pictures need two, which makes a page of 1840 by 520.
    explicit ContactSheet(size_t pictures)
        : pixels_(kColumns * kCell, int((pictures + kColumns - 1) / kColumns) * (kCell + kLabel)),
          cairo_(cairo_create(pixels_.surface()), cairo_destroy)
    {
        fill(0.80, 0.84, 0.87, 0, 0, pixels_.width(), pixels_.height());
    }

    void add(const fs::path& file)
    {
        // The tenth picture finds count_ at 9 and goes to column 1 of row 1, at x = 238 and y =
        // 268.
        int x = count_ % kColumns * kCell + (kCell - kPicture) / 2, y = count_ / kColumns * (kCell + kLabel) + 8;
        ++count_;
        Pixels picture = Pixels::fromPng(file);
        // The tighter side decides, and small pictures aren't enlarged: 428 by 107 is halved to
        // 214 by 53.5 and then centred.
        double scale = std::min({1.0, (double)kPicture / picture.width(), (double)kPicture / picture.height()});
        double w = picture.width() * scale, h = picture.height() * scale;
        double left = x + (kPicture - w) / 2, top = y + (kPicture - h) / 2;
        // A slightly darker ground shows how far the transparent parts of a picture reach.
        fill(0.74, 0.79, 0.83, left, top, w, h);
        cairo_save(cairo());
        cairo_translate(cairo(), left, top);
        cairo_scale(cairo(), scale, scale);
        cairo_set_source_surface(cairo(), picture.surface(), 0, 0);
        cairo_pattern_set_filter(cairo_get_source(cairo()), CAIRO_FILTER_GOOD);
        cairo_paint(cairo());
        cairo_restore(cairo());
        write(file.stem().string(), x, y + kPicture + 11);
        write(std::to_string(picture.width()) + " x " + std::to_string(picture.height()), x, y + kPicture + 23);
    }

    void save(const fs::path& file) const { pixels_.save(file); }

private:
    cairo_t* cairo() const { return cairo_.get(); }

    void fill(double r, double g, double b, double x, double y, double w, double h)
    {
        cairo_set_source_rgb(cairo(), r, g, b);
        cairo_rectangle(cairo(), x, y, w, h);
        cairo_fill(cairo());
    }

    void write(const std::string& text, double x, double y)
    {
        cairo_set_source_rgb(cairo(), 0.2, 0.2, 0.2);
        cairo_set_font_size(cairo(), 10);
        cairo_text_extents_t extents;
        cairo_text_extents(cairo(), text.c_str(), &extents);
        // A name too wide for its cell gets a smaller font in proportion: at 428 wide it is set in
        // size 5 instead of 10.
        if (extents.width > kPicture) cairo_set_font_size(cairo(), 10 * kPicture / extents.width);
        cairo_move_to(cairo(), x, y);
        cairo_show_text(cairo(), text.c_str());
    }

    // Must be declared before cairo_, which the constructor creates from its surface.
    Pixels pixels_;
    std::unique_ptr<cairo_t, decltype(&cairo_destroy)> cairo_;
    int count_ = 0;
};

} // namespace

void makeContactSheets(const fs::path& bundle, const fs::path& into)
{
    std::map<std::string, std::vector<fs::path>> folders;
    for (const fs::path& file : filesBelow(bundle, {".png"}))
        folders[file.parent_path().lexically_relative(bundle).generic_string()].push_back(file);

    fs::create_directories(into);
    // A jthread joins when it is destroyed. This list is declared after folders and so goes first,
    // which keeps the files alive that the threads refer to.
    std::vector<std::jthread> threads;
    for (auto& [folder, files] : folders) {
        std::string name = folder == "." ? "root" : folder;
        std::replace(name.begin(), name.end(), '/', '-');
        threads.emplace_back([&files, &into, name] {
            constexpr size_t kPage = kColumns * kRows;
            for (size_t start = 0; start < files.size(); start += kPage) {
                size_t end = std::min(files.size(), start + kPage);
                ContactSheet sheet(end - start);
                for (size_t i = start; i < end; ++i) sheet.add(files[i]);
                // The first page bears the plain name and later ones count from 2: 60 pictures in
                // "cards" give cards.png and cards-2.png.
                sheet.save(into / (name + (start ? "-" + std::to_string(start / kPage + 1) : "") + ".png"));
            }
        });
    }
}

} // namespace art
