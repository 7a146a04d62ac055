#pragma once

#include <filesystem>
#include <string>

#include "TemporaryFolder.h"
#include "engine/storage/Folders.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"

namespace Zorvan {

/// Gives a test a data folder and an assets folder of its own, with the shipped settings and distribution in the
/// latter. The service layer is reset before and after.
class ServiceFolders {
public:
    ServiceFolders() {
        std::filesystem::create_directories(folder / "assets/service");
        for (const std::string name : {"service/settings.json", "distroConfig.bytes"})
            std::filesystem::copy_file(ZORVAN_ASSETS "/" + name, GetAsset(name));
        Folders::SetPersistent(GetData());
        Folders::SetAssets(folder / "assets");
        ServiceReset::Run();
    }
    ~ServiceFolders() {
        ServiceReset::Run();
        ServiceSettings::SetOverrides({});
        Folders::SetPersistent(oldPersistent);
        Folders::SetAssets(oldAssets);
    }

    std::string GetData() const { return folder / "data"; }
    std::string GetAsset(const std::string& name) const { return folder / ("assets/" + name); }

private:
    const TemporaryFolder folder;
    const std::string oldPersistent = Folders::GetPersistent(), oldAssets = Folders::GetAssets();
};

} // namespace Zorvan
