#pragma once

#include <string>

#include "engine/core/Data.h"
#include "game/accounts/Account.h"

namespace Zorvan::Game {

/// Says how an arena was left.
enum class ClearType { Clear, Win, Defeat, Quit };

/// Gathers the properties of one analytics event from the running game.
class TelemetrixPack {
public:
    virtual ~TelemetrixPack() = default;
    virtual void Serialize(Data& properties) const {}
    virtual std::string GetName() const { return {}; }
    Data GetData() const;
};

/// Describes the player by device, version and best level. It is sent as a profile and not as an event.
class UserProfileTelemetrixPack : public TelemetrixPack {
public:
    explicit UserProfileTelemetrixPack(Account account) : account(std::move(account)) {}
    void Serialize(Data& properties) const override;

private:
    Account account;
};

/// Reports that somebody has signed in and leaves the title.
class GameStartTelemetrixPack : public TelemetrixPack {
public:
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "game_start"; }
};

/// Reports that a run begins, and at which level.
class DungeonStartTelemetrixPack : public TelemetrixPack {
public:
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "dungeon_start"; }
};

/// Reports which cards were picked before a fight. It can be made only in the dungeon.
class ArenaLootTelemetrixPack : public TelemetrixPack {
public:
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "arena_loot"; }
};

/// Reports how an arena was left, and with which cards and how much health. It can be made only in the dungeon.
class ArenaClearTelemetrixPack : public TelemetrixPack {
public:
    explicit ArenaClearTelemetrixPack(ClearType clearType) : clearType(clearType) {}
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "arena_clear"; }

private:
    ClearType clearType;
};

} // namespace Zorvan::Game
