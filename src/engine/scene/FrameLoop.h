#pragma once

#include <functional>

#include "engine/core/Object.h"

namespace Zorvan {

class Component;

/// Runs the frames of the game. Each call of Step runs one frame, in this order:
///
///  1. pointer and button input
///  2. the physics steps that are due: OnPhysicsStep, then the movement of bodies and their contacts
///  3. OnStart
///  4. OnFrame
///  5. routines that are due
///  6. animations with their events, particles
///  7. OnLateFrame
///  8. OnStart of components that are new since step 3, then the layout
///  9. drawing
/// 10. routines that wait for the end of the frame
/// 11. deletion of what was destroyed, then the scene for which Scenes::Load was called
///
/// The modules of the engine add functions for their part of the frame with AddHook.
class FrameLoop {
public:
    enum class Moment { Input, Physics, Animation, Layout, Draw, Count };

    /// Runs one frame. `seconds` is the length of the frame in real time.
    static void Step(float seconds);
    /// Computes the layout and draws everything again. No time passes, and the frame number stays the same.
    static void Redraw();

    /// Calls the function in every frame from now on, at the given moment. Functions for the same moment are called in
    /// the order in which they were added.
    static void AddHook(Moment moment, std::function<void()> hook);

    /// Calls `function`, which calls a callback of the component. `callback` is the name of this callback, for the log.
    /// If the function throws, logs the error with the path of the node, and the frame goes on. The same error is
    /// logged only once.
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
    /// Starts to call OnFrame and similar callbacks of a component that has become active and enabled.
    static void Enter(Component& component);
    /// Stops calling OnFrame and similar callbacks of a component. Only another call of Enter starts them again.
    static void Leave(Component& component);
    /// Removes a component from all lists. Must be called before the component is deleted.
    static void Forget(Component& component);
    static void BeginNewcomers();
    static void Begin(Component& component);
    /// Sets all times to 0 and the speed of game time to 1. Forgets the components whose OnStart was not called yet.
    static void Reset();
};

} // namespace Zorvan
