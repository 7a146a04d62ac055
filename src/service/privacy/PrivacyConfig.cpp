#include "service/privacy/PrivacyConfig.h"

#include "engine/core/Describe.h"
#include "engine/core/Text.h"

namespace Quorlimend::Privacy {

ZORVAN_FIELDS(PrivacyConfig, PrivacyDistroId, PrivacyGateWay, GameId);

PrivacyConfig* PrivacyConfig::GetConfig() {
    const std::string path = Zorvan::Concat("service/", CONFIG_PATH, ".json");
    return Zorvan::Assets::Exists(path) ? Zorvan::Assets::Load<PrivacyConfig>(path) : nullptr;
}

} // namespace Quorlimend::Privacy
