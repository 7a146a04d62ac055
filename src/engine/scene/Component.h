#pragma once

#include "engine/core/Object.h"
#include "engine/scene/Routine.h"

namespace Zorvan {

class Collider;
class Node;

/// A part of a node that decides how the node looks, moves or behaves. The engine calls the callbacks below. A subclass
/// overrides the ones that it needs, as public functions. Callbacks that are not overridden cost no time.
class Component : public Object {
    ZORVAN_CLASS(Component, Object)
public:
    ~Component() override;

    /// Returns the node of the component. This already works in the constructor.
    Node& GetNode() const { return *node; }

    /// Returns true if the component itself is enabled, even if its node is inactive. A disabled component still gets
    /// contacts and animation events, and its routines go on.
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool value);
    /// Returns true if the component is enabled, and its node and all ancestors of the node are active.
    bool IsActiveAndEnabled() const;

    /// Returns the first component of the type T on the same node, or null. Node has more functions of this kind.
    template<class T> T* Get() const;

    /// Deletes the component at the end of the frame.
    void Destroy();
    /// Deletes the component at once. Use this only for nodes that are still being created from content files.
    void DestroyNow();

    /// Starts a routine, which is stopped when the node becomes inactive. Its first step runs before the call returns.
    /// On an inactive node, logs an error and returns an empty handle.
    RoutineHandle StartRoutine(Routine routine);
    /// Starts a routine and sets the handle before the first step runs, because this step may already use the handle.
    void StartRoutine(RoutineHandle& handle, Routine routine);
    void StopRoutine(const RoutineHandle& handle);
    void StopAllRoutines();

    // Callbacks of the engine.

    /// Is called after a content file with this component was read, even if the file has only copied the component from
    /// a template. Is not called for copies that are made at run time. Such a copy gets only those fields of its
    /// original that content files may set.
    virtual void OnFieldsRead() {}
    /// Is called once, when the component is on an active node for the first time, even if the component is disabled.
    /// Only OnFieldsRead is called earlier.
    virtual void OnCreate() {}
    /// Is called each time the component becomes active and enabled.
    virtual void OnEnable() {}
    /// Is called each time the component stops being active and enabled.
    virtual void OnDisable() {}
    /// Is called once, before the first call of OnFrame.
    virtual void OnStart() {}
    /// Is called every frame.
    virtual void OnFrame() {}
    /// Is called every frame, after all animations.
    virtual void OnLateFrame() {}
    /// Is called in every physics step, before bodies are moved.
    virtual void OnPhysicsStep() {}
    /// Is called before the component is deleted, but only if OnCreate was called.
    virtual void OnDestroy() {}
    /// Is called after the parent of the node, or of one of its ancestors, has changed.
    virtual void OnParentChanged() {}
    /// Is called when a collider on this node begins to touch another collider, and at least one of the two is a
    /// trigger.
    virtual void OnTriggerEnter(Collider& other) {}
    /// Is called after each physics step in which a collider on this node touches another collider, and at least one of
    /// the two is a trigger.
    virtual void OnTriggerStay(Collider& other) {}
    /// Is called when a collider on this node stops touching another collider, and at least one of the two is a
    /// trigger.
    virtual void OnTriggerExit(Collider& other) {}
    /// Is called when a collider on this node begins to touch another collider, and neither of the two is a trigger.
    virtual void OnContactEnter(Collider& other) {}
    /// Is called when a collider on this node stops touching another collider, and neither of the two is a trigger.
    virtual void OnContactExit(Collider& other) {}
    /// Is called when the camera on this node has rendered the frame.
    virtual void OnCameraRendered() {}
    /// Is called when the particle systems on this node and its descendants have stopped and their last particle is
    /// gone.
    virtual void OnParticlesStopped() {}
    /// Is called when the program is about to end.
    virtual void OnQuit() {}
    /// Is called when the game's window gets or loses the keyboard focus.
    virtual void OnFocus(bool hasFocus) {}
    /// Is called when the game begins to stand still, because its window is minimized or has lost the keyboard focus,
    /// and when the game goes on.
    virtual void OnPause(bool isPaused) {}

    /// One flag for each callback that the engine calls only if a class overrides it.
    enum Overridden : std::uint32_t {
        Start = 1 << 0,
        Frame = 1 << 1,
        LateFrame = 1 << 2,
        PhysicsStep = 1 << 3,
        ParentChanged = 1 << 4,
        TriggerEnter = 1 << 5,
        TriggerStay = 1 << 6,
        TriggerExit = 1 << 7,
        ContactEnter = 1 << 8,
        ContactExit = 1 << 9,
        CameraRendered = 1 << 10,
        ParticlesStopped = 1 << 11,
        Quit = 1 << 12,
        Focus = 1 << 13,
        Pause = 1 << 14,
    };
    bool Overrides(std::uint32_t callbacks) const { return (type->GetTraits() & callbacks) != 0; }

    using TraitsRoot = Component;
    template<class T> static consteval std::uint32_t FindTraits() {
        using Plain = void (Component::*)();
        using WithCollider = void (Component::*)(Collider&);
        auto bit = [](bool isInherited, std::uint32_t callback) { return isInherited ? 0u : callback; };
        return bit(std::is_same_v<decltype(&T::OnStart), Plain>, Start) |
               bit(std::is_same_v<decltype(&T::OnFrame), Plain>, Frame) |
               bit(std::is_same_v<decltype(&T::OnLateFrame), Plain>, LateFrame) |
               bit(std::is_same_v<decltype(&T::OnPhysicsStep), Plain>, PhysicsStep) |
               bit(std::is_same_v<decltype(&T::OnParentChanged), Plain>, ParentChanged) |
               bit(std::is_same_v<decltype(&T::OnTriggerEnter), WithCollider>, TriggerEnter) |
               bit(std::is_same_v<decltype(&T::OnTriggerStay), WithCollider>, TriggerStay) |
               bit(std::is_same_v<decltype(&T::OnTriggerExit), WithCollider>, TriggerExit) |
               bit(std::is_same_v<decltype(&T::OnContactEnter), WithCollider>, ContactEnter) |
               bit(std::is_same_v<decltype(&T::OnContactExit), WithCollider>, ContactExit) |
               bit(std::is_same_v<decltype(&T::OnCameraRendered), Plain>, CameraRendered) |
               bit(std::is_same_v<decltype(&T::OnParticlesStopped), Plain>, ParticlesStopped) |
               bit(std::is_same_v<decltype(&T::OnQuit), Plain>, Quit) |
               bit(std::is_same_v<decltype(&T::OnFocus), void (Component::*)(bool)>, Focus) |
               bit(std::is_same_v<decltype(&T::OnPause), void (Component::*)(bool)>, Pause);
    }

protected:
    Component();

private:
    friend class Node;
    friend class FrameLoop;
    friend class RoutineRun;
    friend class Scenes;
    friend class TreeCopy;

    /// The node of the next component that is created. Set before the constructor of the component runs, because the
    /// constructor may already call GetNode.
    static inline Node* nodeOfNext = nullptr;

    Node* node;
    const Type* type = nullptr;
    /// The first running routine of the component, or null. The others follow as a linked list.
    RoutineRun* firstRoutine = nullptr;
    std::int32_t framePlace = -1, ///< The position in FrameLoop's list for OnFrame, or -1.
        latePlace = -1,           ///< The position in FrameLoop's list for OnLateFrame, or -1.
        stepPlace = -1;           ///< The position in FrameLoop's list for OnPhysicsStep, or -1.
    bool isEnabled = true;
    bool isCreated = false;
    bool isLive = false;
    bool isStarted = false;
    bool isDoomed = false;
    bool isEnded = false;

    void Activate();
    void Deactivate();
    /// Calls OnDisable and OnDestroy. The component gets no callbacks afterwards.
    void End();
};

} // namespace Zorvan

#include "engine/scene/Node.h"
