#include "service/realname/strategies/LocalIdentity.h"

#include "service/realname/RealNameSundry.h"
#include "service/realname/agent/EasyRealNameAgent.h"

namespace Quorlimend::RealName {

void StoreLocalIdentity(std::string name, std::int64_t birthUnix, CopyMark mark) {
    const auto record = PlayerBirthNameData::GetData();
    record->Name = std::move(name);
    record->BirthUnix = birthUnix;
    record->RealNameNetHash = 0;
    if (mark == CopyMark::Remove) record->IsCopy = false;
    RealNameSundry::AddLocalChangeCount();
    PlayerBirthNameData::Save();
    EasyRealNameAgent::SolveCopy();
}

} // namespace Quorlimend::RealName
