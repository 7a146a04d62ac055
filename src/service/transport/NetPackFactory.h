#pragma once

#include "service/common/Singleton.h"
#include "service/transport/ClassFactory.h"
#include "service/transport/NetPack.h"

namespace Quorlimend::Net::NetData {

/// Wraps received bytes in packets; these are a NetPack unless another class was injected.
class NetPackFactory : public ClassFactory<INetPack, Zorvan::Bytes>, public Common::Singleton<NetPackFactory> {
public:
    NetPackFactory() : ClassFactory("NetPackFactory") { Inject<NetPack>(); }
};

} // namespace Quorlimend::Net::NetData
