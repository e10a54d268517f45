/*
 * Makes one job for each editor scene and one for each picture that the scenes use. Writing a
 * scene's text also collects its pictures, so the picture jobs can be built only after the loop
 * over the figures. The drawing itself waits until a job's make is called.
 */
#include "art/figures/figure_reader.h"
#include "art/figures/scene_writer.h"
#include "art/pictures/studio.h"
#include "art/workshop/files.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art
{

class SceneMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/figures"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        // The picture jobs' functions hold this shared pointer, so the studio outlives the call.
        auto studio = std::make_shared<Studio>(project);
        std::vector<Job> jobs;
        ScenePictures pictures;
        for (const Figure& figure : FigureReader::readAll(project, Figure::Kind::scene)) {
            std::string file = figure.file + ".csb", text = writeScene(figure, pictures);
            jobs.push_back(
                {figure.place, {file}, text, {}, [=](const fs::path& bundle) { writeFile(bundle / file, text); }});
        }
        for (const ScenePictures::Picture& picture : pictures.all()) {
            Studio::Ingredients ingredients = studio->ingredients(picture.layers);
            Job job{picture.place, {picture.file}, ingredients.recipes, {}, {}};
            // Layers and size go into the recipe, so the same layers in another size give another
            // recipe.
            for (const std::string& layer : picture.layers) job.recipe += layer + "\n";
            job.recipe += format("%dx%d", picture.width, picture.height);
            job.inputs.assign(ingredients.files.begin(), ingredients.files.end());
            job.make = [=](const fs::path& bundle) {
                studio->draw(picture.layers, picture.width, picture.height).save(bundle / picture.file);
            };
            jobs.push_back(std::move(job));
        }
        return jobs;
    }
};

static Registered<SceneMaker> sceneMaker;

} // namespace art
