#include "engine/services/folder_lock.h"

#include <optional>

#include "tests/engine/services/writable_folder.h"

using engine::FolderLock;

class FolderLockTest : public WritableFolder
{
};

TEST_F(FolderLockTest, OneHasAFolderUntilItEnds)
{
    std::optional<FolderLock> first(std::in_place, files->getWritablePath());
    EXPECT_FALSE(first->isTakenByAnother());
    EXPECT_TRUE(FolderLock(files->getWritablePath()).isTakenByAnother());
    EXPECT_FALSE(FolderLock(files->getBundlePath()).isTakenByAnother());
    first.reset();
    EXPECT_FALSE(FolderLock(files->getWritablePath()).isTakenByAnother());
}

TEST_F(FolderLockTest, WhereThereIsNoLockNobodyIsKeptOut)
{
    EXPECT_FALSE(FolderLock(writable("no/folder/")).isTakenByAnother());
}
