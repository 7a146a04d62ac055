#pragma once

namespace Zorvan {

/// The base class of canvases. The positions of all nodes below a canvas are pixels of the screen, and not points in
/// the world. Modules that cannot use the module `ui` call `node.GetAbove<ScreenRoot>()` to recognise such nodes.
class ScreenRoot {
public:
    virtual ~ScreenRoot() = default;
};

} // namespace Zorvan
