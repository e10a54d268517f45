/*
 * Groups the skeletons by atlas and makes one job for each group, which writes the page, its atlas
 * and every skeleton's file. Writing a skeleton's text adds its pictures to the group's sheet, so
 * all texts must be written before the sheet is arranged. Texts and layout are settled while the
 * jobs are listed; the page is drawn only when make is called.
 */
#include "art/figures/figure_reader.h"
#include "art/figures/sheet.h"
#include "art/figures/skeleton_writer.h"
#include "art/workshop/files.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art
{

// Skeletons that share an atlas are made together.
class SkeletonMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/figures"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        auto studio = std::make_shared<Studio>(project);
        std::map<std::string, std::vector<Figure>> byAtlas;
        for (Figure& figure : FigureReader::readAll(project, Figure::Kind::skeleton))
            byAtlas[figure.atlas].push_back(std::move(figure));
        std::vector<Job> jobs;
        for (const auto& [atlas, figures] : byAtlas) jobs.push_back(job(studio, atlas, figures));
        return jobs;
    }

private:
    static Job job(const std::shared_ptr<Studio>& studio, const std::string& atlas, const std::vector<Figure>& figures)
    {
        Job job;
        // A group comes into being with its first figure, so there is one at index 0.
        job.place = figures[0].place;
        job.files = {atlas + ".atlas", atlas + ".png"};
        // Shared pointers, so that make can still use the sheet and the texts after this function
        // has returned.
        auto sheet = std::make_shared<Sheet>();
        auto skeletons = std::make_shared<std::vector<std::pair<std::string, std::string>>>();
        for (const Figure& figure : figures) {
            job.files.push_back(figure.file + ".json");
            skeletons->emplace_back(figure.file + ".json", writeSkeleton(figure, *sheet));
            job.recipe += skeletons->back().second;
        }
        sheet->arrange();
        for (const Sheet::Piece& piece : sheet->pieces()) {
            Studio::Ingredients ingredients = studio->ingredients(piece.layers);
            for (const std::string& layer : piece.layers) job.recipe += layer + "\n";
            job.recipe += ingredients.recipes;
            job.inputs.insert(job.inputs.end(), ingredients.files.begin(), ingredients.files.end());
        }
        // The atlas names its page without the folder: "units/heroes" gives "heroes.png", beside
        // the atlas itself.
        std::string page = fs::path(atlas).filename().string() + ".png";
        // The layout belongs to the recipe too, as a moved region changes both the page and the
        // atlas.
        job.recipe += sheet->atlas(page);
        job.make = [=](const fs::path& bundle) {
            sheet->draw(*studio).save(bundle / (atlas + ".png"));
            writeFile(bundle / (atlas + ".atlas"), sheet->atlas(page));
            for (const auto& [file, text] : *skeletons) writeFile(bundle / file, text);
        };
        return job;
    }
};

static Registered<SkeletonMaker> skeletonMaker;

} // namespace art
