#pragma once

#include <filesystem>

#include "TemporaryFolder.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "service/common/CryptUtil.h"
#include "service/common/ServiceSettings.h"

namespace Zorvan {

/// While it lives, the game and the back end find a distribution in the assets in which everybody logs in as a guest.
class GuestDistribution {
public:
    GuestDistribution() {
        const std::string name = "distroConfig.bytes";
        for (const auto& entry : std::filesystem::directory_iterator(shippedAssets))
            if (entry.path().filename() != name)
                std::filesystem::create_symlink(entry.path(), assets / entry.path().filename());
        const std::string key = ServiceSettings::GetKey("distroConfigKey");
        Data game = Data::Parse(DuveRed::Util::CryptUtil::DecryptDES(Files::ReadText(shippedAssets + "/" + name), key));
        game.Find("distro")->Set("grantTypes", Data::Parse(R"([{"type": "Guest"}])"));
        assets.Write(name, DuveRed::Util::CryptUtil::EncryptDES(game.ToJson(), key));
        Folders::SetAssets(assets.GetPath());
    }
    ~GuestDistribution() { Folders::SetAssets(shippedAssets); }
    GuestDistribution(const GuestDistribution&) = delete;

private:
    const std::string shippedAssets = Folders::GetAssets();
    const TemporaryFolder assets;
};

} // namespace Zorvan
