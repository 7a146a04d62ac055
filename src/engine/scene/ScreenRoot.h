#pragma once

namespace Zorvan {

/// Marks a component below whose node places are pixels of the screen and say nothing about the world: a canvas.
/// Modules that know no user interface ask `node.GetAbove<ScreenRoot>()`.
class ScreenRoot {
public:
    virtual ~ScreenRoot() = default;
};

} // namespace Zorvan
