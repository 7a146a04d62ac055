#pragma once

#include <algorithm>
#include <cstdlib>

#include "engine/crypto/Bytes.h"
#include "service/transport/AsyncRpcHttpAgent.h"

namespace Quorlimend::Fuzz {

/// Treats the input as what a binary RPC server has sent and reads values from it as they come. The first bytes choose
/// the values. Whatever the input holds, nothing may be read outside of it, and only damaged gzip data may throw.
inline void ReadReply(Zorvan::ByteView input) {
    constexpr std::size_t choiceCount = 12;
    const Zorvan::ByteView choices = input.first(std::min(choiceCount, input.size()));
    const Zorvan::ByteView reply = input.subspan(choices.size());
    Net::Http::PackPtr pack;
    try {
        pack = Net::Http::AsyncRpcHttpAgent::_Decompress({reply.begin(), reply.end()});
    } catch (const Zorvan::CryptoError&) {
        return;
    }
    if (!pack) return;

    std::size_t left = pack->GetLeftBuf().size();
    for (const std::uint8_t choice : choices) {
        switch (choice % 8) {
        case 0: pack->ReadBool(); break;
        case 1: pack->ReadInt16(); break;
        case 2: pack->ReadUInt32(); break;
        case 3: pack->ReadInt64(); break;
        case 4: pack->ReadDouble(); break;
        case 5: pack->ReadString(); break;
        case 6: pack->ReadBytes(pack->ReadUInt16()); break;
        case 7: pack->GetBody(); break;
        }
        const std::size_t now = pack->GetLeftBuf().size();
        if (now > left) std::abort();
        left = now;
    }
}

} // namespace Quorlimend::Fuzz
