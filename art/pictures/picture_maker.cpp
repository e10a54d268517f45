/*
 * Makes a job of each picture recipe that stands for a file. A job carries a text and the files
 * that describe its ingredients, and a function that draws the picture and saves it into the
 * folder it is given.
 */
#include "art/pictures/studio.h"
#include "art/workshop/maker.h"

namespace fs = std::filesystem;

namespace art
{

class PictureMaker : public Maker
{
public:
    std::string codeFolder() const override { return "art/pictures"; }

    std::vector<Job> jobs(const fs::path& project) override
    {
        // Shared by the functions of all the jobs, so the studio lives as long as any of them.
        auto studio = std::make_shared<Studio>(project);
        std::vector<Job> jobs;
        for (const PictureRecipe& recipe : studio->recipes()) {
            if (!recipe.isFile()) continue;
            Studio::Ingredients ingredients = studio->ingredients(recipe.layers);
            // Size, layers and the recipes of the ingredients all go into the text, so a change to
            // any of them changes it.
            std::string text = format("%dx%d\n", recipe.width, recipe.height);
            for (const std::string& layer : recipe.layers) text += layer + "\n";
            // The function holds recipe by reference, so the list from recipes() must outlive the
            // job.
            jobs.push_back({recipe.place,
                            {recipe.name},
                            text + ingredients.recipes,
                            {ingredients.files.begin(), ingredients.files.end()},
                            [studio, &recipe](const fs::path& bundle) {
                                studio->draw(recipe.layers, recipe.width, recipe.height).save(bundle / recipe.name);
                            }});
        }
        return jobs;
    }
};

static Registered<PictureMaker> pictureMaker;

} // namespace art
