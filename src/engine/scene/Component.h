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

    /// The node it sits on, known already in the constructor.
    Node& GetNode() const { return *node; }

    /// Its own switch. Contacts, clip events and routines go on while it is off.
    bool IsEnabled() const { return isEnabled; }
    void SetEnabled(bool value);
    /// Enabled, on a node that is active together with all nodes above it.
    bool IsActiveAndEnabled() const;

    /// The first component of a class on the same node; more look-ups are on the node.
    template<class T> T* Get() const;

    /// Removes it at the end of the frame.
    void Destroy();
    /// The same before the call returns: for content that is being put together.
    void DestroyNow();

    /// Starts a routine that lives as long as the node is active. Its first step runs before the call returns. Nothing
    /// starts on an inactive node.
    RoutineHandle StartRoutine(Routine routine);
    /// The same, but the handle is in its place before the first step runs, which may already end the routine or look
    /// at it.
    void StartRoutine(RoutineHandle& handle, Routine routine);
    void StopRoutine(const RoutineHandle& handle);
    void StopAllRoutines();

    // Callbacks of the engine.

    /// A file that holds it has been read, also one that only begins from its template. What it works out here reaches
    /// its copies when it stands in described fields.
    virtual void OnFieldsRead() {}
    /// Once, before everything else, when the node is active for the first time.
    virtual void OnCreate() {}
    /// Each time the component becomes active and enabled, and each time it stops being so.
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    /// Once, before its first frame.
    virtual void OnStart() {}
    /// Every frame; every frame after all animations; every physics step.
    virtual void OnFrame() {}
    virtual void OnLateFrame() {}
    virtual void OnPhysicsStep() {}
    /// Before it is freed, when OnCreate has run.
    virtual void OnDestroy() {}
    /// The node, or one above it, has got another parent.
    virtual void OnParentChanged() {}
    /// A trigger on this node has begun to touch another collider, still touches it after a physics step, or has left
    /// it.
    virtual void OnTriggerEnter(Collider& other) {}
    virtual void OnTriggerStay(Collider& other) {}
    virtual void OnTriggerExit(Collider& other) {}
    /// The same between two solid colliders.
    virtual void OnContactEnter(Collider& other) {}
    virtual void OnContactExit(Collider& other) {}
    /// The camera on this node has drawn its picture.
    virtual void OnCameraRendered() {}
    /// The last particle of the system on this node is gone.
    virtual void OnParticlesStopped() {}
    /// The program is about to end.
    virtual void OnQuit() {}
    /// The player has turned to the game's window, or away from it.
    virtual void OnFocus(bool hasFocus) {}
    /// The game has gone out of sight, or come back.
    virtual void OnPause(bool isPaused) {}

    /// Which of these a class overrides.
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
    /// The routines it runs, as a chain.
    RoutineRun* firstRoutine = nullptr;
    /// Its places in the lists of the frame loop; -1 while it has none.
    std::int32_t framePlace = -1, latePlace = -1, stepPlace = -1;
    bool isEnabled = true;
    bool isCreated = false;
    bool isLive = false;
    bool isStarted = false;
    bool isDoomed = false;
    bool isEnded = false;

    void Activate();
    void Deactivate();
    /// The last callbacks; from then on there are no others.
    void End();
};

} // namespace Zorvan

#include "engine/scene/Node.h"
