#pragma once

#include <vector>

#include "framework/actors/Player.h"

namespace Zorvan::Runtime {

/// The running game. There is only one, which exists until the program ends. It contains the players and can pause the
/// game.
class GameInstance : public PlainObject {
    ZORVAN_CLASS(GameInstance, PlainObject)
public:
    std::vector<Ptr<Player>> players;

    /// Creates a game of the class T and makes it the running one. It outlives all scenes.
    template<class T> static T* New() {
        T* game = NewOwned<T>(PlainHeap::Process());
        instance = game;
        return game;
    }
    /// Returns the running game, or null before there is one.
    static GameInstance* GetInstance() { return instance; }

    virtual void Init() {}

    bool IsPaused() const { return isPaused; }

    /// Stops game time from the next frame on. Works even if there is no GameInstance yet.
    static void Pause();
    static void Resume();
    static void Quit();

protected:
    /// Sets the running game. Only needed if it was not created by New.
    static void SetInstance(GameInstance* value) { instance = value; }

private:
    static inline GameInstance* instance = nullptr;
    bool isPaused = false;

    static void SetPaused(bool value);
};

} // namespace Zorvan::Runtime
