#include "service/accounts/utils/ResourcesHelper.h"

#include "engine/core/Assert.h"

namespace Quorlimend::Services::Accounts::Utils {

Zorvan::Object* ResourcesHelper::Load(const std::string& resPath, const Zorvan::Type& wanted) {
    ZORVAN_ASSERT(_resources);
    return _resources->Load(resPath, wanted);
}

} // namespace Quorlimend::Services::Accounts::Utils
