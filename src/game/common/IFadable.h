#pragma once

namespace Zorvan::Game {

/// Interface for objects whose Fade is called when their AnimationEffect is over. All other objects are destroyed then.
class IFadable {
public:
    /// Called when the AnimationEffect is over.
    virtual void Fade() = 0;

protected:
    ~IFadable() = default;
};

} // namespace Zorvan::Game
