#pragma once

#include <string>

#include "backend/identity/Identities.h"
#include "backend/identity/PlayDays.h"
#include "service/transport/NetPack.h"
#include "service/transport/RpcEnum.h"

namespace Zorvan::Backend {

/// Answers the binary RPCs about who a player is and how long they have played. It asks no authority: every ID number
/// of the right form passes, except those of a few invented regions, which show the other outcomes.
class IdentityServer {
public:
    using Pack = Quorlimend::Net::NetData::NetPack;

    IdentityServer(Database& database, std::string hashKey)
        : database(database), identities(database), playDays(database), hashKey(std::move(hashKey)) {}

    /// Returns false for an RPC of somebody else. A request that is too short changes nothing.
    bool Serve(Quorlimend::Net::RpcEnum rpc, Pack& request, Pack& reply);

private:
    Database& database;
    Identities identities;
    PlayDays playDays;
    std::string hashKey;

    void HeartBeat(Pack& request, Pack& reply);
    void SetIdentity(Pack& request, Pack& reply);
    void GetIdentity(Pack& request, Pack& reply);
    void CopyIdentity(Pack& request, Pack& reply);
    void GetPlayedTime(Pack& request, Pack& reply);
    void SetPlayedTime(Pack& request, Pack& reply);

    void Check(const PlayerKey& player, int region, const Person& person, Pack& reply);
};

} // namespace Zorvan::Backend
