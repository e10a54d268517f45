#include "users/restore_records.h"

#include "engine/services/key_value_store.h"
#include "net/account_manager_cc.h"
#include "net/classroom_manager.h"
#include "net/school_manager_cc.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"

void restoreRecords()
{
    KeyValueStore::getInstance()->reload();
    AccountManagerCC::getInstance()->restore();
    ClassroomManager::getInstance()->restore();
    SchoolManagerCC::getInstance()->restore();
    UserManagerCC::getInstance()->restore();
    HistoryManager::getInstance()->restore();
}
