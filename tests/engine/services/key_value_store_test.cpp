#include "engine/services/key_value_store.h"

#include "tests/engine/services/writable_folder.h"

using namespace engine;

class KeyValueStoreTest : public WritableFolder
{
protected:
    KeyValueStoreTest() { store->reload(); }
    ~KeyValueStoreTest() override { store->reload(); }
    KeyValueStore* store = KeyValueStore::getInstance();
};

TEST_F(KeyValueStoreTest, WritesAreReadableAtOnceAndSurviveWhenFlushed)
{
    EXPECT_EQ(store->getInt("volume_bgm", 5), 5);
    store->setInt("volume_bgm", 0);
    store->setBool("a&b_<1>", false);
    store->setDouble("ratio", 0.1);
    store->setString("name", "Zoë 수");
    EXPECT_EQ(store->getInt("volume_bgm", 5), 0);
    store->flush();

    store->setInt("volume_bgm", 9);
    store->reload();
    EXPECT_EQ(store->getInt("volume_bgm", 5), 0);
    EXPECT_FALSE(store->getBool("a&b_<1>", true));
    EXPECT_EQ(store->getDouble("ratio"), 0.1);
    EXPECT_EQ(store->getString("name"), "Zoë 수");

    store->remove("name");
    EXPECT_EQ(store->getString("name", "none"), "none");
    store->removeAll();
    store->flush();
    store->reload();
    EXPECT_EQ(store->getInt("volume_bgm", 5), 5);
}

TEST_F(KeyValueStoreTest, AFailedFlushIsTriedAgain)
{
    store->setInt("stars", 3);
    std::filesystem::remove_all(files->getWritablePath());
    store->flush();
    FileWriter::getInstance()->finish();
    files->createDirectory(files->getWritablePath());
    store->flush();
    store->reload();
    EXPECT_EQ(store->getInt("stars"), 3);
}
