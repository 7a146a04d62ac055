/*
 * Decrypts the distroConfig.bytes among the game's assets with a key from the service settings,
 * parses the result as JSON and looks for a grant of the type "Guest".
 */
#include "backend/site/Distribution.h"

#include <algorithm>

#include "engine/core/Data.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "service/common/CryptUtil.h"
#include "service/common/ServiceSettings.h"

namespace Zorvan::Backend {

bool Distribution::AllowsGuests() {
    const std::string packed = Files::ReadText(Folders::GetAssets() + "/distroConfig.bytes");
    const std::string json = DuveRed::Util::CryptUtil::DecryptDES(packed, ServiceSettings::GetKey("distroConfigKey"));
    const Data game = Data::Parse(json);
    // One such grant is enough; an empty list gives false.
    return std::ranges::any_of(game["distro"]["grantTypes"].GetItems(),
                               [](const Data& grant) { return grant["type"].AsText() == "Guest"; });
}

} // namespace Zorvan::Backend
