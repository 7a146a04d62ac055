#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/scene/Component.h"

namespace Zorvan {

class Scene;

/// Whose axes a movement or a turn of a node follows: those of the world, or the node's own.
enum class Space { World, Self };

/// Nodes side by side: the children of a node, or those at the top of a scene.
struct Siblings {
    Node *first = nullptr, *last = nullptr;
    int count = 0;
};

/// A thing in a scene: a name, a place, children, and the components that make it what it is. Templates are nodes too;
/// they stand outside every scene, can be looked at and changed, and are never called back.
class Node final : public Object {
    ZORVAN_CLASS(Node, Object)
public:
    std::string name, tag;
    /// One of Layers, which decides what the colliders of the node meet.
    int layer = 0;

    /// Makes a node below a parent, or at the top of the active scene.
    static Node& Make(std::string name, Node* parent = nullptr);
    static Node& MakeIn(Scene& scene, std::string name);

    /// Returns the names from the top of the scene down: "/Arena/Mage/Wand".
    std::string GetPath() const;
    Scene& GetScene() const { return *scene; }
    bool IsTemplate() const;

    /// Returns the node's own switch.
    bool IsActive() const { return isActive; }
    void SetActive(bool value);
    /// Returns true if the node and all nodes above it are switched on.
    bool IsActiveInHierarchy() const { return isActiveInHierarchy; }

    // The tree.

    Node* GetParent() const { return parent; }
    /// Puts the node below another one, or at the top of its scene. It keeps its place in the world, or else its local
    /// values.
    void SetParent(Node* newParent, bool keepWorldPlace = true);
    int GetChildCount() const { return children.count; }
    Node* GetChild(int index) const;
    int GetSiblingIndex() const;
    void MoveToLast();
    /// Returns the first child, or null. GetNextSibling leads on to the others.
    Node* GetFirstChild() const { return children.first; }
    Node* GetNextSibling() const { return next; }
    std::vector<Node*> GetChildren() const;
    /// Returns a node below this one by its names with slashes between, or null. Inactive ones count, too.
    Node* FindChild(std::string_view path) const;

    /// Removes the node with everything below it at the end of the frame. Until then it works, but its parent no longer
    /// counts it. Doing it twice is harmless.
    void Destroy();
    /// Destroys the node after so many seconds of game time.
    void DestroyAfter(float seconds);
    /// Destroys the node before the call returns.
    void DestroyNow();
    bool IsDoomed() const { return isDoomed; }

    // The place.

    Vec3 GetLocalPosition() const { return localPosition; }
    Quat GetLocalRotation() const { return localRotation; }
    Vec3 GetLocalScale() const { return localScale; }
    void SetLocalPosition(Vec3 value) {
        localPosition = value;
        MarkMoved();
    }
    void SetLocalRotation(const Quat& value) {
        localRotation = value;
        MarkMoved();
    }
    void SetLocalScale(Vec3 value) {
        localScale = value;
        MarkMoved();
    }
    Vec3 GetPosition() const { return World().position; }
    Quat GetRotation() const { return World().rotation; }
    /// Returns the scales of the node and all above it, multiplied with each other.
    Vec3 GetWorldScale() const;
    void SetPosition(Vec3 value);
    void SetRotation(const Quat& value);
    void SetPositionAndRotation(Vec3 position, const Quat& rotation);

    Vec3 GetRight() const { return GetRotation() * Vec3(1, 0, 0); }
    Vec3 GetUp() const { return GetRotation() * Vec3(0, 1, 0); }
    Vec3 GetForward() const { return GetRotation() * Vec3(0, 0, 1); }
    Vec3 ToWorldPoint(Vec3 local) const { return World().position + World().linear * local; }
    Vec3 ToLocalPoint(Vec3 world) const;
    void Translate(Vec3 way, Space space = Space::Self);
    void Rotate(Vec3 axis, float degrees, Space space = Space::Self);

    /// Returns the matrix that turns local points into world points.
    Mat4 GetMatrix() const;
    /// Returns a number that changes whenever the node, or one above it, has moved.
    std::uint32_t GetPlaceVersion() const { return World().version; }

    // Components. Each look-up finds subclasses too, and also works for plain interfaces.

    template<class T> T& Add() { return static_cast<T&>(AddComponent(PrepareType<T>())); }
    /// Adds a component of a class that is only known at run time. It must be one that can be made.
    Component& AddComponent(const Type& type);
    const std::vector<Component*>& GetComponents() const { return components; }

    template<class T> T* Get() const;
    template<class T> std::vector<T*> GetAll() const;
    /// Returns the first component of a class on this node or below it, depth first, or null. Without inactive ones,
    /// only nodes count that are switched on from this one down.
    template<class T> T* GetBelow(bool withInactive = true) const;
    /// Returns all components of a class on this node and below it, depth first. Without inactive ones, only nodes
    /// count that are switched on from this one down.
    template<class T> std::vector<T*> GetAllBelow(bool withInactive = true) const;
    /// Returns the component of a class on this node, or on the nearest one above that has one, or null.
    template<class T> T* GetAbove() const;
    /// Calls the function with each T on this node and below it until it returns true. Returns whether it did.
    template<class T, class Function> bool FindBelow(Function&& function, bool withInactive = true) const;

private:
    friend class Component;
    friend class Scenes;
    friend class TreeCopy;

    struct WorldPlace {
        Vec3 position = Vec3(0);
        Quat rotation = Quat(1, 0, 0, 0);
        glm::mat3 linear = glm::mat3(1);
        std::uint32_t version = 0;
    };

    // What every frame reads stands together at the beginning.

    /// Whether the node has moved since its place in the world was worked out, and whether a child has worked out its
    /// own since then.
    mutable bool isMoved = true;
    bool isFollowed = false;
    bool isActive = true;
    bool isActiveInHierarchy = false;
    bool isDoomed = false;
    Node *next = nullptr, *parent = nullptr;
    Siblings children;
    Vec3 localPosition = Vec3(0);
    Quat localRotation = Quat(1, 0, 0, 0);
    Vec3 localScale = Vec3(1);
    mutable WorldPlace world;

    Node* previous = nullptr;
    Scene* scene = nullptr;
    std::vector<Component*> components;

    Node() = default;
    ~Node() override;

    void MarkMoved() {
        if (!isMoved) SpreadMoved();
    }
    void SpreadMoved();
    const WorldPlace& World() const {
        if (isMoved) UpdateWorld();
        return world;
    }
    void UpdateWorld() const;

    Siblings& GetSiblings() const;
    void Link();
    void Unlink();
    void MoveToScene(Scene& newScene);
    /// Follows a change of its own switch, its parent or its scene.
    void RefreshActive();
    static void RefreshActive(std::span<Node* const> nodes);
    void MarkActive(bool value, std::vector<Ptr<Component>>& changed);
    void TellParentChanged();
    /// Calls OnDisable and OnDestroy on everything here and below; then it can be deleted.
    void End();
    void EndComponents();

    template<class T> static const Type& PrepareType() {
        if (!DetailsOf<T>.make) DetailsOf<T>.make = MakerOf<T>();
        return TypeOf<T>;
    }
    template<class T> static T* Match(Component* component) {
        if (component->isDoomed) return nullptr;
        if constexpr (std::is_base_of_v<Component, T>)
            return component->type->Is(TypeOf<T>) ? static_cast<T*>(component) : nullptr;
        else
            return dynamic_cast<T*>(component);
    }
};

template<class T> T* Node::Get() const {
    for (Component* component : components)
        if (T* found = Match<T>(component)) return found;
    return nullptr;
}

template<class T> std::vector<T*> Node::GetAll() const {
    std::vector<T*> all;
    for (Component* component : components)
        if (T* found = Match<T>(component)) all.push_back(found);
    return all;
}

template<class T, class Function> bool Node::FindBelow(Function&& function, bool withInactive) const {
    if (!withInactive && !isActive) return false;
    for (std::size_t i = 0; i < components.size(); ++i)
        if (T* found = Match<T>(components[i]); found && function(*found)) return true;
    for (Node* child = children.first; child; child = child->next)
        if (child->FindBelow<T>(function, withInactive)) return true;
    return false;
}

template<class T> T* Node::GetBelow(bool withInactive) const {
    T* first = nullptr;
    FindBelow<T>([&](T& found) { return first = &found, true; }, withInactive);
    return first;
}

template<class T> std::vector<T*> Node::GetAllBelow(bool withInactive) const {
    std::vector<T*> all;
    FindBelow<T>([&](T& found) { return all.push_back(&found), false; }, withInactive);
    return all;
}

template<class T> T* Node::GetAbove() const {
    for (const Node* node = this; node; node = node->parent)
        if (T* found = node->Get<T>()) return found;
    return nullptr;
}

template<class T> T* Component::Get() const { return node->Get<T>(); }

} // namespace Zorvan
