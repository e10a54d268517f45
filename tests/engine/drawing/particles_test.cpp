#include "engine/drawing/particles.h"

#include "engine/drawing/texture.h"

#include "tests/engine/drawing/picture_folder.h"

namespace engine
{

class ParticleSystemTest : public PictureFolder
{
protected:
    // Ten white 4-point squares a second that stand still for a second.
    ParticleSystem* makeSystem(const std::string& more = "")
    {
        packPicture("effects/dot.png", 1, 1);
        folder.pack("effects/dots.plist",
                    "<plist><dict><key>textureFileName</key><string>dot.png</string>"
                    "<key>maxParticles</key><integer>10</integer><key>particleLifespan</key><real>1</real>"
                    "<key>startParticleSize</key><real>4</real><key>finishParticleSize</key><real>4</real>" +
                        color("start", 1) + color("finish", 1) + more + "</dict></plist>");
        return ParticleSystem::create("effects/dots.plist");
    }
    static std::string color(const std::string& phase, int value)
    {
        std::string text;
        for (const char* channel : {"Red", "Green", "Blue", "Alpha"})
            text += "<key>" + phase + "Color" + channel + "</key><real>" + std::to_string(value) + "</real>";
        return text;
    }
    void TearDown() override
    {
        TextureCache::getInstance()->clear();
        PictureFolder::TearDown();
    }
};

TEST_F(ParticleSystemTest, ThoseInTheAirStayBehindAndThenGo)
{
    auto* system = makeSystem();
    ASSERT_TRUE(system);
    EXPECT_FALSE(ParticleSystem::create("missing.plist"));
    EXPECT_EQ(system->getLife(), 1);
    system->setScale(2);
    system->setPosition(10, 10);
    system->update(0.15f);
    system->setPosition(40, 30);
    system->update(0.1f);
    show(system);
    EXPECT_EQ(at(13, 13), Color::white);
    EXPECT_EQ(at(40, 30), Color::white);
    EXPECT_EQ(at(25, 20), Color::black);
    system->stop();
    system->update(0.95f);
    show(system);
    EXPECT_EQ(at(10, 10), Color::black);
    EXPECT_EQ(at(40, 30), Color::white);
    system->update(0.2f);
    show(system);
    EXPECT_EQ(at(40, 30), Color::black);
    system->start();
    system->update(0.15f);
    show(system);
    EXPECT_EQ(at(40, 30), Color::white);
}

TEST_F(ParticleSystemTest, MovesByItsListAndEndsWithItsDuration)
{
    auto* system = makeSystem("<key>angle</key><real>90</real><key>speed</key><real>20</real>"
                              "<key>duration</key><real>0.1</real>");
    auto* parent = Node::create();
    parent->addChild(system);
    system->setAutoRemove(true);
    system->setPosition(10, 10);
    system->update(0.1f);
    EXPECT_FALSE(system->isActive());
    system->update(0.5f);
    show(system);
    EXPECT_EQ(at(10, 20), Color::white);
    EXPECT_EQ(at(10, 10), Color::black);
    system->update(1);
    EXPECT_EQ(parent->getChildrenCount(), 0);
}

} // namespace engine
