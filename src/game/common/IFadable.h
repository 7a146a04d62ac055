#pragma once

namespace Zorvan::Game {

/// Implemented by whatever ends in its own way when its AnimationEffect is over, instead of being destroyed.
class IFadable {
public:
    /// Begins to end.
    virtual void Fade() = 0;

protected:
    ~IFadable() = default;
};

} // namespace Zorvan::Game
