#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace Zorvan {

/// A set of nodes: a scene that was loaded, the nodes that stay when another scene is loaded, or all templates.
class Scene {
public:
    Scene(std::string name, int index, bool isAsleep = false)
        : name(std::move(name)), index(index), isAsleep(isAsleep) {}
    Scene(const Scene&) = delete;

    const std::string& GetName() const { return name; }
    /// Returns the index in the list of Scenes::SetList, or -1 if the scene is not in it.
    int GetIndex() const { return index; }
    /// Returns true for the scene that contains the templates, and for other scenes while they are being loaded or
    /// deleted. All nodes of such a scene are inactive.
    bool IsAsleep() const { return isAsleep; }
    Node* GetFirstRoot() const { return roots.first; }

private:
    friend class Node;
    friend class Scenes;
    std::string name;
    int index;
    bool isAsleep;
    Siblings roots;
};

/// Loads scenes, and finds active nodes in them.
class Scenes {
public:
    static Scene& GetActive();
    /// Returns the scene with the nodes that stay when another scene is loaded (see Keep).
    static Scene& GetLasting();
    static Scene& GetTemplates();

    /// Sets the names of all scenes. Load and GetIndex use the indexes in this list.
    static void SetList(std::vector<std::string> names);
    /// Sets the function that creates the nodes of a scene. All of them become active together after the function has
    /// returned.
    static void SetLoader(std::function<void(Scene&)> loader);

    /// Replaces the active scene by another one at the end of the frame.
    static void Load(int index);
    static void Load(std::string name);
    /// Replaces the active scene by another one at once. Use this only at the start of the program and in tests.
    static void LoadNow(std::string name);
    /// From now on, keeps a node and everything below it when another scene is loaded. Removes the node from its
    /// parent, unless the parent is kept, too.
    static void Keep(Node& node);

    /// Asks the main loop to end.
    static void Quit();
    static bool IsQuitting();
    /// Calls OnFocus of all components. Must be called when the game's window gets or loses the keyboard focus.
    static void TellFocus(bool hasFocus);
    /// Calls OnPause of all components. Must be called when the main loop stops running frames, and when it goes on.
    static void TellPause(bool isPaused);
    /// Deletes all nodes and scenes. Called at the end of the program and before each test.
    static void Clear();

    // These functions search only active nodes, in the active scene and among the nodes that Keep has kept.

    template<class T> static T* Find();
    template<class T> static std::vector<T*> FindAll();
    static Node* FindByName(std::string_view name);
    static Node* FindByTag(std::string_view tag);
    static std::vector<Node*> FindAllByTag(std::string_view tag);
    /// Returns the node with the given path, such as "/Arena/Mage", or null. The first slash may be omitted.
    static Node* FindByPath(std::string_view path);

private:
    friend class Component;
    friend class FrameLoop;
    friend class Node;
    /// Deletes the nodes and components that were destroyed in this frame. Then loads the scene for which Load was
    /// called, if any.
    static void FinishFrame();
    static void Doom(Node& node);
    static void Doom(Component& component);
    static bool ForEachRoot(const std::function<bool(Node&)>& function);
    static void FreeDoomed();
    /// Deletes all nodes below `node` that were destroyed in this frame. They are no longer among the children of their
    /// parents, so they would not be deleted together with `node`.
    static void FreeDoomedBelow(const Node& node);
    static void FreeScenes(std::initializer_list<Scene*> scenes);
    /// Calls the function with each component that overrides the given callback, also on inactive nodes. Skips
    /// components whose OnCreate was never called.
    static void TellAll(Component::Overridden callback, const std::function<void(Component&)>& function);
};

/// Copies a template, or any other node, with everything below it. Where the original refers to a part of itself, the
/// copy refers to its own copy of this part. All other references stay the same. The copy is active if the original is,
/// and "(Clone)" is added to its name. OnCreate and OnEnable are called before this function returns.
Node& Instantiate(const Node& original, Vec3 position, const Quat& rotation, Node* parent = nullptr);
/// Copies a template, or any other node, with its local position, rotation and scale.
Node& Instantiate(const Node& original, Node* parent = nullptr);

/// Copies a node while content is being loaded. The copy has the same name, and its components get no callbacks yet.
Node& CopyTree(const Node& original, Scene& scene, Node* parent);

/// Replaces a component by one of a subclass and copies its fields. References to the old component in the same tree
/// then refer to the new one. Use this only while content is being loaded.
Component& Specialise(Component& component, const Type& subclass);
/// Puts `substitute` in the place of `old`, and deletes `old`. Both must have the same parent, and `substitute` must
/// come after `old`. References to `old` in the same tree then refer to `substitute`. References to parts of `old`
/// refer to the matching parts of `substitute`: components of the same class, and descendants with the same name. Use
/// this only while content is being loaded.
void Replace(Node& old, Node& substitute);

/// Returns the component of `copy` that was copied from `original`. `copy` must be a copy of the node of `original`.
Component* CounterpartIn(const Node& copy, const Component& original);

/// Copies the node of a component and puts the copy at the given position. Returns the copy of the component.
template<class T> T& Instantiate(const T& original, Vec3 position, const Quat& rotation, Node* parent = nullptr) {
    return *static_cast<T*>(CounterpartIn(Instantiate(original.GetNode(), position, rotation, parent), original));
}
/// Copies the node of a component with its local position, rotation and scale. Returns the copy of the component.
template<class T> T& Instantiate(const T& original, Node* parent = nullptr) {
    return *static_cast<T*>(CounterpartIn(Instantiate(original.GetNode(), parent), original));
}

template<class T> T* Scenes::Find() {
    T* found = nullptr;
    ForEachRoot([&](Node& root) { return (found = root.GetBelow<T>(false)) != nullptr; });
    return found;
}

template<class T> std::vector<T*> Scenes::FindAll() {
    std::vector<T*> all;
    ForEachRoot(
        [&](Node& root) { return root.FindBelow<T>([&](T& found) { return all.push_back(&found), false; }, false); });
    return all;
}

} // namespace Zorvan
