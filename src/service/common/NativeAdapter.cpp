#include "service/common/NativeAdapter.h"

#include "engine/net/Network.h"

namespace Quorlimend::Services::Core {

std::string NativeAdapter::GetUniqueId() {
    const std::string id = GetAndroidID();
    return id == DEFAULTUUID ? GetDeviceUniqueIdentifier() : id;
}

bool NativeAdapter::IsNetworkReachability() { return Zorvan::Network::IsReachable(); }

} // namespace Quorlimend::Services::Core
