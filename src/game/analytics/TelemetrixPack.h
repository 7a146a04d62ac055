#pragma once

#include <string>

#include "engine/core/Data.h"
#include "game/accounts/Account.h"

namespace Zorvan::Game {

/// How an arena was left.
enum class ClearType { Clear, Win, Defeat, Quit };

/// Gathers the properties of one analytics event from the game as it stands.
class TelemetrixPack {
public:
    virtual ~TelemetrixPack() = default;
    virtual void Serialize(Data& properties) const {}
    virtual std::string GetName() const { return {}; }
    Data GetData() const;
};

/// No event, but who the player is: device, version and best level.
class UserProfileTelemetrixPack : public TelemetrixPack {
public:
    explicit UserProfileTelemetrixPack(Account account) : account(std::move(account)) {}
    void Serialize(Data& properties) const override;

private:
    Account account;
};

/// Somebody has signed in and leaves the title.
class GameStartTelemetrixPack : public TelemetrixPack {
public:
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "game_start"; }
};

/// A run begins, at the level that was chosen at home.
class DungeonStartTelemetrixPack : public TelemetrixPack {
public:
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "dungeon_start"; }
};

/// The cards that were picked before a fight. Only in the dungeon.
class ArenaLootTelemetrixPack : public TelemetrixPack {
public:
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "arena_loot"; }
};

/// How an arena was left, and with which cards and health. Only in the dungeon.
class ArenaClearTelemetrixPack : public TelemetrixPack {
public:
    explicit ArenaClearTelemetrixPack(ClearType clearType) : clearType(clearType) {}
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "arena_clear"; }

private:
    ClearType clearType;
};

} // namespace Zorvan::Game
