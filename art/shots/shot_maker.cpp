#include "art/figures/figure_reader.h"
#include "art/figures/sheet.h"
#include "art/figures/skeleton_writer.h"
#include "art/shots/camera.h"
#include "art/shots/sprite_sheet.h"
#include "art/workshop/files.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art
{

// Pictures, series of frames and sprite sheets that are taken of skeletons and characters.
class ShotMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/shots"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        auto studio = std::make_shared<Studio>(project);
        std::vector<Job> jobs;
        for (Figure& figure : FigureReader::readAll(project))
            if (!figure.shots.empty()) jobs.push_back(job(studio, std::make_shared<Figure>(std::move(figure))));
        return jobs;
    }

private:
    static std::string trackFile(const Shot& shot)
    {
        return fs::path(shot.frames[0]).replace_filename(shot.tracked + ".tsv");
    }

    static Job job(const std::shared_ptr<Studio>& studio, const std::shared_ptr<Figure>& figure)
    {
        Job job;
        job.place = figure->shots[0].place;
        Sheet pieces;
        job.recipe = writeSkeleton(*figure, pieces);
        std::vector<std::string> layers;
        for (const Sheet::Piece& piece : pieces.pieces()) {
            job.recipe += format("%dx%d\n", piece.width, piece.height);
            layers.insert(layers.end(), piece.layers.begin(), piece.layers.end());
        }
        for (const Shot& shot : figure->shots) {
            job.recipe += shot.text + "\n";
            layers.insert(layers.end(), shot.ground.begin(), shot.ground.end());
            if (shot.sheets.empty()) job.files.insert(job.files.end(), shot.frames.begin(), shot.frames.end());
            for (const std::string& sheet : shot.sheets)
                job.files.insert(job.files.end(), {sheet + ".png", sheet + ".plist"});
            if (!shot.tracked.empty()) job.files.push_back(trackFile(shot));
        }
        Studio::Ingredients ingredients = studio->ingredients(layers);
        for (const std::string& layer : layers) job.recipe += layer + "\n";
        job.recipe += ingredients.recipes;
        job.inputs.assign(ingredients.files.begin(), ingredients.files.end());
        job.make = [studio, figure](const fs::path& bundle) {
            Camera camera(*figure, *studio);
            for (const Shot& shot : figure->shots) make(shot, camera, bundle);
        };
        return job;
    }

    static void make(const Shot& shot, Camera& camera, const fs::path& bundle)
    {
        std::vector<SpriteSheet> sheets(shot.sheets.size());
        std::string track;
        for (size_t i = 0; i < shot.frames.size(); ++i) {
            Pixels frame = camera.take(shot, i);
            if (sheets.empty())
                frame.save(bundle / shot.frames[i]);
            else
                sheets[i * sheets.size() / shot.frames.size()].add(shot.frames[i], frame);
            if (shot.tracked.empty()) continue;
            Camera::Spot spot = camera.locate(shot, i, shot.tracked);
            track += format("%.1f\t%.1f\t%.2f\n", spot.x, spot.y, spot.turn);
        }
        for (size_t i = 0; i < sheets.size(); ++i) sheets[i].save(bundle / shot.sheets[i]);
        if (!shot.tracked.empty()) writeFile(bundle / trackFile(shot), track);
    }
};

static Registered<ShotMaker> shotMaker;

} // namespace art
