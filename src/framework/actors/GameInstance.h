#pragma once

#include <vector>

#include "framework/actors/Player.h"

namespace Zorvan::Runtime {

/// The running game, of which there is one from its start to its end. It holds the players and stops the clock.
class GameInstance : public PlainObject {
    ZORVAN_CLASS(GameInstance, PlainObject)
public:
    std::vector<Ptr<Player>> players;

    /// Makes a game of a subclass the running one. It outlives all scenes.
    template<class T> static T* New() {
        T* game = NewOwned<T>(PlainHeap::Process());
        instance = game;
        return game;
    }
    /// Returns the running game, or null before there is one.
    static GameInstance* GetInstance() { return instance; }

    virtual void Init() {}

    bool IsPaused() const { return isPaused; }

    /// Stops game time from the next frame on, also when there is no game yet.
    static void Pause();
    static void Resume();
    static void Quit();

protected:
    /// Makes a game the running one that starts in a way of its own.
    static void SetInstance(GameInstance* value) { instance = value; }

private:
    static inline GameInstance* instance = nullptr;
    bool isPaused = false;

    static void SetPaused(bool value);
};

} // namespace Zorvan::Runtime
