#pragma once

namespace Zorvan::Game {

/// Something that ends in its own way instead of being destroyed when its AnimationEffect is over.
class IFadable {
public:
    virtual void Fade() = 0;

protected:
    ~IFadable() = default;
};

} // namespace Zorvan::Game
