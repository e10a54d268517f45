/*
 * Runs a Workshop on a temporary project and checks which files are made, fetched, kept or
 * removed. NoteMaker turns a list of notes into jobs, one file for each note. A test changes the
 * notes or the files on disk and calls run() again. Each run() builds a new Workshop and a new
 * maker over the same folders, so a later run meets what the earlier ones left there.
 */
#include <gtest/gtest.h>

#include "art/workshop/files.h"
#include "art/workshop/workshop.h"
#include "tests/art/temporary_folder.h"

using namespace art;
namespace fs = std::filesystem;

namespace
{

struct Note {
    std::string file, text;
    fs::path input;
};

class NoteMaker : public Maker
{
public:
    explicit NoteMaker(const std::vector<Note>& notes) : _notes(notes) {}
    std::string codeFolder() const override { return "code"; }
    std::vector<Job> jobs(const fs::path&) override
    {
        std::vector<Job> jobs;
        // Each job holds its own copy of the note, so it can run after this loop has moved on.
        for (const Note& note : _notes)
            jobs.push_back({"notes:" + note.file, {note.file}, note.text, {note.input}, [note](const fs::path& bundle) {
                                // The text of this exception comes back in Result::mistakes,
                                // behind the name of the job.
                                if (note.text == "bad") throw std::runtime_error("bad text");
                                writeFile(bundle / note.file, note.text);
                            }});
        return jobs;
    }

private:
    // A reference: the vector has to outlive the maker.
    const std::vector<Note>& _notes;
};

struct WorkshopTest : testing::Test {
    TemporaryFolder project;
    // Copied from project.path, so project must stay declared above it.
    fs::path folder = project.path;
    std::vector<Note> notes;

    void SetUp() override { fs::create_directories(folder / "code"); }
    Workshop::Result run()
    {
        std::vector<std::unique_ptr<Maker>> makers;
        makers.push_back(std::make_unique<NoteMaker>(notes));
        return Workshop(folder, folder / "bundle", Shelf(folder / "shelf")).run(makers);
    }
};

TEST_F(WorkshopTest, FetchesWhatWasMadeFromTheSameRecipe)
{
    fs::create_directories(folder / "shelf");
    notes = {{"one", "1", {}}};
    run();
    // Marks the shelved file. The maker would write "1" again, so "kept" in the bundle can come
    // from nowhere but the shelf.
    writeFile(filesBelow(folder / "shelf").at(0), "kept");
    notes[0].text = "2";
    run();
    EXPECT_EQ(readFile(folder / "bundle/one"), "2");
    notes[0].text = "1";
    run();
    EXPECT_EQ(readFile(folder / "bundle/one"), "kept");
}

TEST_F(WorkshopTest, RemakesOnlyWhatChanged)
{
    fs::path input = folder / "input";
    writeFile(input, "1");
    notes = {{"a/one", "1", input}, {"two", "2", {}}};
    EXPECT_EQ(run().made, 2u);
    EXPECT_EQ(run().made, 0u);
    notes[1].text = "new";
    EXPECT_EQ(run().made, 1u);
    EXPECT_EQ(readFile(folder / "bundle/two"), "new");
    // "a/one" alone lists this file as its input, so one job is made again.
    writeFile(input, "2");
    EXPECT_EQ(run().made, 1u);
    fs::remove(folder / "bundle/two");
    EXPECT_EQ(run().made, 1u);
    // A change in the code folder counts for both notes, though their texts and inputs are the
    // same as before.
    writeFile(folder / "code/maker.cpp", "int version = 2;");
    EXPECT_EQ(run().made, 2u);
    notes.pop_back();
    EXPECT_EQ(run().removed, 1u);
    EXPECT_FALSE(fs::exists(folder / "bundle/two"));
}

TEST_F(WorkshopTest, NamesTheMistakeUntilItIsMended)
{
    notes = {{"good", "1", {}}, {"wrong", "bad", {}}};
    EXPECT_EQ(run().mistakes, std::vector<std::string>{"notes:wrong: bad text"});
    // A failed job is tried and reported again, although nothing has changed since.
    EXPECT_EQ(run().mistakes.size(), 1u);
    EXPECT_TRUE(fs::exists(folder / "bundle/good"));
    notes[1].text = "mended";
    EXPECT_TRUE(run().mistakes.empty());
}

TEST_F(WorkshopTest, WhatCouldNotBeMadeAnewStillGoesWithItsRecipe)
{
    notes = {{"one", "1", {}}, {"two", "2", {}}};
    run();
    notes[1].text = "bad";
    // The file "two" from the first run must still be known after this failure, or the next run
    // would not count it as removed.
    EXPECT_EQ(run().mistakes.size(), 1u);
    notes.pop_back();
    EXPECT_EQ(run().removed, 1u);
    EXPECT_FALSE(fs::exists(folder / "bundle/two"));
}

TEST_F(WorkshopTest, TwoRecipesForOneFileAreAMistake)
{
    notes = {{"same", "1", {}}, {"same", "2", {}}};
    EXPECT_EQ(run().mistakes, std::vector<std::string>{"notes:same: same is already made by notes:same"});
}

} // namespace
