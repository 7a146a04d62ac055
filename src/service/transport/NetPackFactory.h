#pragma once

#include "service/common/Singleton.h"
#include "service/transport/ClassFactory.h"
#include "service/transport/NetPack.h"

namespace Quorlimend::Net::NetData {

/// Creates packets from received bytes. The packets are NetPacks, unless Inject has set another class. The game never
/// uses this class.
class NetPackFactory : public ClassFactory<INetPack, Zorvan::Bytes>, public Common::Singleton<NetPackFactory> {
public:
    NetPackFactory() : ClassFactory("NetPackFactory") { Inject<NetPack>(); }
};

} // namespace Quorlimend::Net::NetData
