/*
 * Passes each load on unchanged to the injected provider, whose null result reaches the caller,
 * while a missing provider throws.
 */
#include "service/common/ResourcesHelper.h"

#include <stdexcept>

namespace Quorlimend::Resources {

Zorvan::Object* ResourcesHelper::Load(const std::string& resPath, const Zorvan::Type& wanted) {
    if (!resources) throw std::logic_error("there is no provider yet: ResourcesHelper::Inject comes first");
    return resources->Load(resPath, wanted);
}

} // namespace Quorlimend::Resources
