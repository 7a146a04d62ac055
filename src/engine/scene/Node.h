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

/// The axes that a movement or rotation refers to: those of the world, or those of the node itself.
enum class Space { World, Self };

/// A linked list of nodes with the same parent, or of the nodes in a scene that have no parent.
struct Siblings {
    Node *first = nullptr, *last = nullptr;
    int count = 0;
};

/// An object in a scene. It has a name, a position, rotation and scale, child nodes, and components that decide how it
/// looks and behaves. Templates are nodes, too, but stay outside of the running scenes, and their components get no
/// callbacks.
class Node final : public Object {
    ZORVAN_CLASS(Node, Object)
public:
    std::string name, tag;
    /// The collision layer, which is one of Layers.
    int layer = 0;

    /// Creates a node as the last child of a parent. If the parent is null, creates it in the active scene.
    static Node& Make(std::string name, Node* parent = nullptr);
    static Node& MakeIn(Scene& scene, std::string name);

    /// Returns the names of all ancestors and of the node itself, such as "/Arena/Mage/Wand".
    std::string GetPath() const;
    Scene& GetScene() const { return *scene; }
    bool IsTemplate() const;

    /// Returns true if the node itself is active, even if one of its ancestors is not.
    bool IsActive() const { return isActive; }
    void SetActive(bool value);
    /// Returns true if the node and all its ancestors are active. Always returns false for templates.
    bool IsActiveInHierarchy() const { return isActiveInHierarchy; }

    // Parent, children and siblings.

    Node* GetParent() const { return parent; }
    /// Makes the node the last child of `newParent`. If `newParent` is null, the node stays in its scene but has no
    /// parent. If `keepWorldPlace` is true, the node keeps its position, rotation and scale in the world. Otherwise its
    /// local position, rotation and scale stay the same.
    void SetParent(Node* newParent, bool keepWorldPlace = true);
    int GetChildCount() const { return children.count; }
    Node* GetChild(int index) const;
    int GetSiblingIndex() const;
    void MoveToLast();
    /// Returns the first child, or null. Call GetNextSibling of a child to get the next one.
    Node* GetFirstChild() const { return children.first; }
    Node* GetNextSibling() const { return next; }
    std::vector<Node*> GetChildren() const;
    /// Returns the descendant with the given path, such as "Body/Hand", or null. Finds inactive nodes, too.
    Node* FindChild(std::string_view path) const;

    /// Deletes the node and everything below it at the end of the frame. Until then the node still works, but it is no
    /// longer among the children of its parent. A second call does nothing.
    void Destroy();
    /// Destroys the node after the given number of seconds in game time.
    void DestroyAfter(float seconds);
    /// Deletes the node and everything below it immediately, not at the end of the frame.
    void DestroyNow();
    /// Returns true if Destroy was called for the node. Returns false if Destroy was called only for an ancestor.
    bool IsDoomed() const { return isDoomed; }

    // Position, rotation and scale. Local values are relative to the parent, all others to the world.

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
    /// Returns the product of the scales of the node and all its ancestors.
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

    /// Returns the matrix that converts local points to world points.
    Mat4 GetMatrix() const;
    /// Returns a number that changes whenever the position, rotation or scale of the node in the world has changed.
    std::uint32_t GetPlaceVersion() const { return World().version; }

    // Components. T can be a class of components, or an interface that some of them implement.

    template<class T> T& Add() { return static_cast<T&>(AddComponent(PrepareType<T>())); }
    /// Adds a component of a class that is known only at run time. Throws if the class is abstract or not a component.
    Component& AddComponent(const Type& type);
    const std::vector<Component*>& GetComponents() const { return components; }

    template<class T> T* Get() const;
    template<class T> std::vector<T*> GetAll() const;
    /// Searches this node and its descendants, depth first, and returns the first T or null. If `withInactive` is
    /// false, skips inactive nodes and everything below them.
    template<class T> T* GetBelow(bool withInactive = true) const;
    /// Returns every T on this node and its descendants, depth first. If `withInactive` is false, skips inactive nodes
    /// and everything below them.
    template<class T> std::vector<T*> GetAllBelow(bool withInactive = true) const;
    /// Returns the first T on this node or, if it has none, on the nearest ancestor that has one. Returns null if there
    /// is none.
    template<class T> T* GetAbove() const;
    /// Calls the function with each T on this node and its descendants, until the function returns true. Returns false
    /// if the function never returned true. If `withInactive` is false, skips inactive nodes and everything below them.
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

    // The fields that are read in every frame come first, so that they are close together in memory.

    /// True if `world` must be computed again, because the node or one of its ancestors has moved.
    mutable bool isMoved = true;
    /// True if a child has computed its `world` since this node last moved. Otherwise isMoved is still true for all
    /// children, so the next move need not set it.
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
    /// Updates isActiveInHierarchy of the node and its descendants after a change of isActive, of the parent or of the
    /// scene. Then calls OnEnable or OnDisable of their components.
    void RefreshActive();
    static void RefreshActive(std::span<Node* const> nodes);
    void MarkActive(bool value, std::vector<Ptr<Component>>& changed);
    void TellParentChanged();
    /// Calls OnDisable and OnDestroy of all components on the node and its descendants. Must be called before the node
    /// is deleted.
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
