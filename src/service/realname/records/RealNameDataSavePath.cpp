/*
 * Builds the folder paths of the record files from one root, which is either the chosen folder or
 * a default below the internal persistent path.
 */
#include "service/realname/records/RealNameDataSavePath.h"

#include "engine/core/Describe.h"
#include "service/common/DataHelper.h"
#include "service/common/ServiceReset.h"
#include "service/realname/records/RealNameConst.h"

namespace Quorlimend::RealName {

namespace {
std::string chosenRootPath;
}

// Empty stands for "not chosen", so a reset brings back the default folder.
ZORVAN_AT_START(Zorvan::ServiceReset::Add([] { chosenRootPath.clear(); }));

std::string RealNameDataSavePath::GetRootPath() {
    if (!chosenRootPath.empty()) return chosenRootPath;
    return Data::DataHelper::GetInstance().GetInternalPersistentPath() + "/" + RealNameConst::REALNAME;
}

// A RecordFile keeps the folder it first found, so a later change doesn't move it.
void RealNameDataSavePath::SetSavePath(std::string path) { chosenRootPath = std::move(path); }

std::string RealNameDataSavePath::GetPlayerBirthNameDataPath() {
    return GetRootPath() + "/" + RealNameConst::PLAYERBIRTHNAMEDATA;
}

std::string RealNameDataSavePath::GetPlayTimePurchaseDataPath() {
    return GetRootPath() + "/" + RealNameConst::PLAYTIMEPURCHASEDATA;
}

} // namespace Quorlimend::RealName
