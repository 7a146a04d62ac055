#pragma once

#include <string>

#include "engine/core/Data.h"
#include "game/accounts/Account.h"

namespace Zorvan::Game {

/// The way in which the player left an arena.
enum class ClearType { Clear, Win, Defeat, Quit };

/// Base class for analytics events. Subclasses collect the properties of one event from the running game.
class TelemetrixPack {
public:
    virtual ~TelemetrixPack() = default;
    virtual void Serialize(Data& properties) const {}
    virtual std::string GetName() const { return {}; }
    Data GetData() const;
};

/// Contains the player's device, version and best level. It is sent as a user profile and not as an event.
class UserProfileTelemetrixPack : public TelemetrixPack {
public:
    explicit UserProfileTelemetrixPack(Account account) : account(std::move(account)) {}
    void Serialize(Data& properties) const override;

private:
    Account account;
};

/// Reports that a player has signed in and leaves the title.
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

/// Reports which cards were picked before a fight. Can be created only in the dungeon.
class ArenaLootTelemetrixPack : public TelemetrixPack {
public:
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "arena_loot"; }
};

/// Reports how the player left an arena, and the hero's cards and health at that time. Can be created only in the
/// dungeon.
class ArenaClearTelemetrixPack : public TelemetrixPack {
public:
    explicit ArenaClearTelemetrixPack(ClearType clearType) : clearType(clearType) {}
    void Serialize(Data& properties) const override;
    std::string GetName() const override { return "arena_clear"; }

private:
    ClearType clearType;
};

} // namespace Zorvan::Game
