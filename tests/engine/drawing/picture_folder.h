#pragma once

#include "tests/engine/drawing/canvas.h"
#include "tests/engine/services/writable_folder.h"

namespace engine
{

// A canvas, and a bundle to put pictures in.
class PictureFolder : public Canvas
{
protected:
    struct Folder : WritableFolder {
        using WritableFolder::files;
        using WritableFolder::pack;
        using WritableFolder::writable;
        void TestBody() override {}
    };

    void packPicture(const std::string& name, int width, int height, Color color = Color::white)
    {
        Image* image = Image::create(width, height);
        const uint8_t pixel[] = {color.r, color.g, color.b, color.a};
        for (int i = 0; i < width * height; ++i) std::copy_n(pixel, 4, image->getPixels() + 4 * i);
        folder.files->createDirectory(std::filesystem::path(folder.files->getBundlePath() + name).parent_path());
        ASSERT_TRUE(image->save(folder.files->getBundlePath() + name));
    }

    Folder folder;
};

} // namespace engine
