#pragma once

#include "engine/core/Object.h"
#include "engine/scene/Routine.h"

namespace Zorvan {

class Collider;
class Node;

/// One aspect of a node: how it looks, moves or behaves. The engine calls a component back at the moments below;
/// a subclass overrides what it needs, as public operations, and pays for nothing else.
class Component : public Object {
    ZORVAN_CLASS(Component, Object)
public:
    ~Component() override;

    /// Returns the node of the component, which is known already in the constructor.
    Node& GetNode() const { return *node; }

    /// Returns the component's own switch. Contacts, clip events and routines go on while it is off.
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool value);
    /// Returns true if the component is enabled, and its node and all nodes above it are active.
    bool IsActiveAndEnabled() const;

    /// Returns the first component of a class on the same node, or null. More look-ups are on the node.
    template<class T> T* Get() const;

    /// Removes the component at the end of the frame.
    void Destroy();
    /// Removes the component before the call returns: for content that is being put together.
    void DestroyNow();

    /// Starts a routine that lives as long as the node is active. Its first step runs before the call returns. Nothing
    /// starts on an inactive node.
    RoutineHandle StartRoutine(Routine routine);
    /// Starts a routine whose handle is in its place before the first step runs, since that may already end the routine
    /// or look at it.
    void StartRoutine(RoutineHandle& handle, Routine routine);
    void StopRoutine(const RoutineHandle& handle);
    void StopAllRoutines();

    // Callbacks of the engine.

    /// Is called when a file that holds the component has been read, also one that only begins from its template. What
    /// is worked out here reaches the copies if it stands in described fields.
    virtual void OnFieldsRead() {}
    /// Is called once, before everything else, when the node is active for the first time.
    virtual void OnCreate() {}
    /// Is called each time the component becomes active and enabled.
    virtual void OnEnable() {}
    /// Is called each time the component stops being active and enabled.
    virtual void OnDisable() {}
    /// Is called once, before the first frame of the component.
    virtual void OnStart() {}
    /// Is called every frame.
    virtual void OnFrame() {}
    /// Is called every frame, after all animations.
    virtual void OnLateFrame() {}
    /// Is called in every physics step, before contacts are looked for.
    virtual void OnPhysicsStep() {}
    /// Is called before the component is freed, if OnCreate has run.
    virtual void OnDestroy() {}
    /// Is called when the node, or one above it, has got another parent.
    virtual void OnParentChanged() {}
    /// Is called when a collider on this node has begun to touch another one, if either is a trigger.
    virtual void OnTriggerEnter(Collider& other) {}
    /// Is called after each physics step in which a collider on this node touches another one, if either is a trigger.
    virtual void OnTriggerStay(Collider& other) {}
    /// Is called when a collider on this node no longer touches another one, if either is a trigger.
    virtual void OnTriggerExit(Collider& other) {}
    /// Is called when a solid collider on this node has begun to touch another solid one.
    virtual void OnContactEnter(Collider& other) {}
    /// Is called when a solid collider on this node no longer touches another solid one.
    virtual void OnContactExit(Collider& other) {}
    /// Is called when the camera on this node has drawn its picture.
    virtual void OnCameraRendered() {}
    /// Is called when the last particle of the system on this node is gone.
    virtual void OnParticlesStopped() {}
    /// Is called when the program is about to end.
    virtual void OnQuit() {}
    /// Is called when the player has turned to the game's window, or away from it.
    virtual void OnFocus(bool hasFocus) {}
    /// Is called when the game has gone out of sight, or come back.
    virtual void OnPause(bool isPaused) {}

    /// The callbacks for which the engine asks whether a class overrides them.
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

    /// A constructor may already ask for its node, so whoever makes a component leaves the node here.
    static inline Node* nodeOfNext = nullptr;

    Node* node;
    const Type* type = nullptr;
    /// The first of the routines that the component runs, which lead from one to the next.
    RoutineRun* firstRoutine = nullptr;
    /// The places in the lists of the frame loop, or -1.
    std::int32_t framePlace = -1, latePlace = -1, stepPlace = -1;
    bool isEnabled = true;
    bool isCreated = false;
    bool isLive = false;
    bool isStarted = false;
    bool isDoomed = false;
    bool isEnded = false;

    void Activate();
    void Deactivate();
    /// Makes the last callbacks. None come after them.
    void End();
};

} // namespace Zorvan

#include "engine/scene/Node.h"
