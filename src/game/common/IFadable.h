#pragma once

namespace Zorvan::Game {

/// Interface for objects that are not destroyed when their AnimationEffect is over. Fade is called instead.
class IFadable {
public:
    /// Called when the AnimationEffect of this object is over.
    virtual void Fade() = 0;

protected:
    ~IFadable() = default;
};

} // namespace Zorvan::Game
