/*
 * Reads binary requests field by field and answers with a result code, which other fields may
 * follow. Serve picks the operation from a table and runs it in one transaction. SetIdentity
 * parses and hashes the ID number and leaves the outcome to Check, where the region decides
 * between a refusal, a check that waits and success. GetIdentity and CopyIdentity work on what
 * that has stored, and the two operations on played time go to PlayDays instead.
 */
#include "backend/identity/IdentityServer.h"

#include <algorithm>

#include "backend/identity/IdNumber.h"
#include "backend/store/Secrets.h"
#include "engine/core/Text.h"
#include "service/common/Err.h"
#include "service/common/TimeUtil.h"

namespace Zorvan::Backend {

using Quorlimend::Net::Err;
using Quorlimend::Net::RpcEnum;
using Pack = IdentityServer::Pack;

namespace {

// No real number comes from these regions. Each ends in the code that it brings about.
constexpr std::pair<int, Err> RefusedRegions[] = {
    {910002, Err::Unknow_error},     {910006, Err::Operate_too_often}, {910010, Err::Invalid},
    {910143, Err::Change_times_max}, {910150, Err::NRIC_not_match},    {910151, Err::ThirdParty_err},
};
constexpr int RegionThatPassesLater = 910146, RegionThatFailsLater = 910147;

// Braces evaluate their parts from left to right, so the id is read before the game.
PlayerKey ReadPlayer(Pack& request) { return {request.ReadString(), request.ReadString()}; }

void WriteCode(Pack& reply, Err code) { reply.WriteUInt16(static_cast<std::uint16_t>(code)); }

// What follows differs: SetIdentity adds the hash and a name, GetIdentity also a flag for a
// pending check, and CopyIdentity the name alone.
void WriteSuccess(Pack& reply, const Identity& identity) {
    WriteCode(reply, Err::Success);
    reply.WriteInt64(Quorlimend::Utils::TimeUtil::Unix(ToMidnight(identity.person.birthDate)));
    reply.WriteUInt8(static_cast<std::uint8_t>(identity.changesLeft));
}

/// The game compares people by this number; 0 is for those who have verified on their own machine.
void WritePersonHash(Pack& reply, const Person& person) {
    // Eight hex digits fill 32 bits: 0000002a gives 42. A hash that begins with eight zeros gives
    // 1, as 0 is taken.
    reply.WriteUInt32(std::max(1u, static_cast<std::uint32_t>(std::stoul(person.hash.substr(0, 8), nullptr, 16))));
}

/// Replies have a place for a name, which the server does not keep.
void WriteNoName(Pack& reply) { reply.WriteString(""); }

void WriteRefusal(Pack& reply, Err code) {
    WriteCode(reply, code);
    if (code == Err::Change_times_max) reply.WriteUInt8(0);
}

} // namespace

bool IdentityServer::Serve(RpcEnum rpc, Pack& request, Pack& reply) {
    using Operation = void (IdentityServer::*)(Pack&, Pack&);
    static constexpr std::pair<RpcEnum, Operation> operations[] = {
        {RpcEnum::Rpc_game_heart_beat, &IdentityServer::HeartBeat},
        {RpcEnum::Rpc_center_nric_set, &IdentityServer::SetIdentity},
        {RpcEnum::Rpc_center_nric_birthday, &IdentityServer::GetIdentity},
        {RpcEnum::Rpc_nric_online_time_get, &IdentityServer::GetPlayedTime},
        {RpcEnum::Rpc_nric_online_time_set, &IdentityServer::SetPlayedTime},
        {RpcEnum::Rpc_nric_copy_to, &IdentityServer::CopyIdentity},
    };
    // An unknown RPC leaves before a transaction begins, with the reply untouched.
    const auto found = std::ranges::find(operations, rpc, &std::pair<RpcEnum, Operation>::first);
    if (found == std::end(operations)) return false;
    // Even some of the questions write, since a check may have become due.
    return database.InTransaction([&] {
        (this->*found->second)(request, reply);
        return true;
    });
}

void IdentityServer::HeartBeat(Pack& request, Pack& reply) {
    // A player whose first check is still pending counts as not found.
    WriteCode(reply, identities.Find(ReadPlayer(request)) ? Err::Success : Err::Not_found);
}

void IdentityServer::SetIdentity(Pack& request, Pack& reply) {
    // All fields are read before any is judged, so that IsShort below speaks for the whole
    // request.
    const std::optional<IdNumber> number = IdNumber::Parse(request.ReadString());
    const std::string name = request.ReadString();
    PlayerKey player;
    player.id = request.ReadString();
    request.ReadBool(); // A client may ask to force the change, but anybody could, so the limit holds.
    player.game = request.ReadString();

    // The name only has to be there; it goes no further. The hash is taken from the full form of
    // the number, so that both forms of it count as the same person.
    if (request.IsShort() || !player.IsValid() || !number || Trim(name).empty())
        WriteRefusal(reply, Err::Invalid);
    else
        Check(player, number->region, {number->birthDate, HashWithKey(hashKey, number->text)}, reply);
}

void IdentityServer::Check(const PlayerKey& player, int region, const Person& person, Pack& reply) {
    const auto refused = std::ranges::find(RefusedRegions, region, &std::pair<int, Err>::first);
    // Whoever is confirmed need not be checked again. The game relies on it: after a check, the same person as before
    // means that it has failed.
    const std::optional<Identity> present = identities.Find(player);
    const bool isConfirmed = present && present->person.hash == person.hash;
    if (refused != std::end(RefusedRegions)) {
        WriteRefusal(reply, refused->second);
    } else if (!identities.Propose(player, person)) {
        WriteRefusal(reply, Err::Change_times_max);
    } else if (!isConfirmed && (region == RegionThatPassesLater || region == RegionThatFailsLater)) {
        // The outcome is settled here already, but it shows only in requests that come after the
        // minute is over.
        identities.BeginCheck(player, person, region == RegionThatPassesLater);
        WriteRefusal(reply, Err::Net_err_try_again);
    } else {
        // Propose has just allowed this person, which value() relies on. For somebody confirmed,
        // Verify stores the same count again, so a repeat is free.
        WriteSuccess(reply, identities.Verify(player, person).value());
        WritePersonHash(reply, person);
        WriteNoName(reply);
    }
}

void IdentityServer::GetIdentity(Pack& request, Pack& reply) {
    const PlayerKey player = ReadPlayer(request);
    // This settles a due check, so a person who has just passed is no longer pending and turns up
    // in Find.
    const std::optional<Person> pending = identities.FindPending(player);
    // Until a check has passed, somebody who was verified before stays who they were.
    std::optional<Identity> identity = identities.Find(player);
    // A new player is shown as the person under check, with the changes they would have left; the
    // flag at the end says that this is not final.
    if (!identity && pending) identity = identities.Propose(player, *pending);
    if (!identity) {
        WriteCode(reply, Err::Not_found);
        return;
    }
    WriteSuccess(reply, *identity);
    WritePersonHash(reply, identity->person);
    WriteNoName(reply);
    reply.WriteBool(pending.has_value());
}

void IdentityServer::CopyIdentity(Pack& request, Pack& reply) {
    // Source and target share a game, so only the source's id comes separately.
    const std::string sourceId = request.ReadString();
    const PlayerKey target = ReadPlayer(request);
    if (request.IsShort() || !target.IsValid()) {
        WriteCode(reply, Err::Invalid);
    } else if (const std::optional<Identity> source = identities.Find({sourceId, target.game}); !source) {
        WriteCode(reply, Err::Not_found);
    } else if (const std::optional<Identity> copy = identities.Verify(target, source->person); !copy) {
        // The copy counts against the target's own limit, not the source's; a target without an
        // identity starts with one change left.
        WriteCode(reply, Err::Change_times_max);
    } else {
        WriteSuccess(reply, *copy);
        WriteNoName(reply);
    }
}

void IdentityServer::GetPlayedTime(Pack& request, Pack& reply) {
    const std::optional<PlayDay> latest = playDays.FindLatest(ReadPlayer(request));
    WriteCode(reply, latest ? Err::Success : Err::Not_found);
    if (!latest) return;
    reply.WriteInt32(latest->day);
    reply.WriteInt32(latest->seconds);
    reply.WriteFloat(latest->spentInMonth);
}

void IdentityServer::SetPlayedTime(Pack& request, Pack& reply) {
    PlayerKey player;
    PlayDay report;
    player.id = request.ReadString();
    report.day = request.ReadInt32();
    report.seconds = request.ReadInt32();
    player.game = request.ReadString();
    // The spending is optional. Without it the sum stays 0, and Report keeps the larger one that
    // it knows.
    if (!request.GetLeftBuf().empty()) report.spentInMonth = request.ReadFloat();

    const bool isValid = !request.IsShort() && player.IsValid() && report.IsPlausible();
    if (isValid) playDays.Report(player, report);
    WriteCode(reply, isValid ? Err::Success : Err::Invalid);
}

} // namespace Zorvan::Backend
