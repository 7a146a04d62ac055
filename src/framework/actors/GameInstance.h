#pragma once

#include <utility>
#include <vector>

#include "framework/actors/GameMode.h"

namespace Zorvan::Runtime {

/// Somebody who plays, with what is played and the pawn that is played with. Games derive their own kind.
class Player : public PlainObject {
    ZORVAN_CLASS(Player, PlainObject)
public:
    Ptr<GameMode> gameMode;
    Ptr<Pawn> pawn;
};

/// The running game, of which there is one from its start to its end. It holds the players and stops the clock.
class GameInstance : public PlainObject {
    ZORVAN_CLASS(GameInstance, PlainObject)
public:
    /// Makes a game of a subclass the running one. It outlives all scenes.
    template<class T> static T* New() {
        T* game = NewOwned<T>(PlainHeap::Process());
        instance = game;
        return game;
    }
    static GameInstance* GetInstance() { return instance; }

    virtual void Init() {}

    const std::vector<Ptr<Player>>& GetPlayers() const { return players; }
    void SetPlayers(std::vector<Ptr<Player>> value) { players = std::move(value); }
    bool IsPaused() const { return isPaused; }

    /// Game time stands still from the next frame on, also when there is no game yet.
    static void Pause();
    static void Resume();
    static void Quit();

protected:
    /// For games that start in a way of their own.
    static void SetInstance(GameInstance* value) { instance = value; }

private:
    static inline GameInstance* instance = nullptr;
    std::vector<Ptr<Player>> players;
    bool isPaused = false;

    static void SetPaused(bool value);
};

} // namespace Zorvan::Runtime
