#pragma once

#include <functional>

#include "engine/core/Object.h"

namespace Zorvan {

class Component;

/// Runs frames, one call each, in a fixed order:
///
///  1. pointer and button input
///  2. physics steps as due: OnPhysicsStep, then the movement of bodies and their contacts
///  3. OnStart
///  4. OnFrame
///  5. routines that are due
///  6. animations with their events, particles
///  7. OnLateFrame
///  8. OnStart of what has appeared since step 3, so that nothing is drawn before it; layout
///  9. drawing
/// 10. routines that wait for the end of the frame
/// 11. freeing of what was destroyed, then a scene load that was asked for
///
/// The modules of the engine hook in at their moment; whoever calls Step says how long the frame is.
class FrameLoop {
public:
    enum class Moment { Input, Physics, Animation, Layout, Draw, Count };

    /// Runs one frame of so many real seconds.
    static void Step(float seconds);
    /// Lays out and draws everything once more, while no time passes and no frame is counted.
    static void Redraw();

    /// Calls the function at its moment of every frame, those added first called first.
    static void AddHook(Moment moment, std::function<void()> hook);

    /// What an engine callback throws ends here: it is logged once, with the node's path, and the frame goes on.
    template<class Function> static void Guard(const Component& component, const char* callback, Function&& function) {
        try {
            function();
        } catch (const std::exception& error) {
            ReportThrown(component, callback, error);
        }
    }
    static void ReportThrown(const Component& component, const char* callback, const std::exception& error);

private:
    friend class Component;
    friend class Scenes;
    /// A live component enters its callbacks here, and leaves them when it is disabled or freed.
    static void Enter(Component& component);
    static void Leave(Component& component);
    static void Forget(Component& component);
    static void BeginNewcomers();
    static void Begin(Component& component);
    /// Sets all clocks back to the start.
    static void Reset();
};

} // namespace Zorvan
