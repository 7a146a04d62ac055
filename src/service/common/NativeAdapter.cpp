#include "service/common/NativeAdapter.h"

#include "engine/core/Log.h"
#include "engine/net/Network.h"
#include "engine/platform/Java.h"

namespace Quorlimend::Services::Core {

std::string NativeAdapter::GetUniqueId() {
    try {
        if (const std::string id = GetAndroidID(); id != DEFAULTUUID && !id.empty()) return id;
    } catch (const Zorvan::JavaError& error) {
        Zorvan::Log::Warning("the phone does not tell its id: ", error.what());
    }
    return GetDeviceUniqueIdentifier();
}

bool NativeAdapter::IsNetworkReachability() { return Zorvan::Network::IsReachable(); }

} // namespace Quorlimend::Services::Core
