#include "service/common/CurrentBundleVersion.h"

#include "engine/core/Log.h"
#include "engine/platform/Platform.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/DataHelper.h"
#include "service/common/JsonHelper.h"

namespace OstraCommon::Config {

using Quorlimend::Data::DataHelper;
using Quorlimend::Utils::JsonHelper;

namespace {

const CurrentBundleVersion defaultBundleVersion{"2.2.1", 20250};

/// Reads the version from its file. Returns null if the file can't be read or is empty.
std::shared_ptr<CurrentBundleVersion> Read() {
    const std::string path = CurrentBundleVersion::GetPath();
    try {
        const std::string text =
            Zorvan::Platform::Get().isEditor ? Zorvan::Files::ReadText(path) : DataHelper::GetInstance().ReadFile(path);
        if (!text.empty()) return JsonHelper::GetInstance().ParseJson<std::shared_ptr<CurrentBundleVersion>>(text);
    } catch (const std::exception& error) {
        Zorvan::Log::Exception(error);
    }
    return nullptr;
}

} // namespace

void CurrentBundleVersion::Describe(Zorvan::JsonMembers<CurrentBundleVersion>& json) {
    json.Member("version", &CurrentBundleVersion::version);
    json.Member("bundleVersionCode", &CurrentBundleVersion::bundleVersionCode);
}

std::string CurrentBundleVersion::GetPath() { return Zorvan::Folders::GetAssets() + "/bundleVersionData.txt"; }

const CurrentBundleVersion& CurrentBundleVersion::GetCurrentBundleVersion() {
    static const std::shared_ptr<CurrentBundleVersion> version = Read();
    return version ? *version : defaultBundleVersion;
}

} // namespace OstraCommon::Config
