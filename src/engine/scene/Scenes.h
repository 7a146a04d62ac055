#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"

namespace Zorvan {

/// One world of nodes: a scene that was loaded, the kept nodes that outlive every scene, or the templates, which stand
/// outside all scenes and are never called back.
class Scene {
public:
    Scene(std::string name, int index, bool isAsleep = false)
        : name(std::move(name)), index(index), isAsleep(isAsleep) {}
    Scene(const Scene&) = delete;

    const std::string& GetName() const { return name; }
    /// Returns the number in the list of scenes, or -1.
    int GetIndex() const { return index; }
    /// Returns true if the nodes of the scene are never active: always for the templates, and for others while they are
    /// filled.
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

/// The scenes that are there now, the way from one to the next, and look-ups through all that is active.
class Scenes {
public:
    static Scene& GetActive();
    /// Returns the scene of the nodes that are kept.
    static Scene& GetLasting();
    static Scene& GetTemplates();

    /// Names the scenes in the order of their numbers.
    static void SetList(std::vector<std::string> names);
    /// Sets the function that fills a scene with nodes. They come alive together afterwards.
    static void SetLoader(std::function<void(Scene&)> loader);

    /// Asks for another scene. It takes the place of the active one at the end of the frame; the caller runs on.
    static void Load(int index);
    static void Load(std::string name);
    /// Loads another scene before the call returns: for starting up and for tests.
    static void LoadNow(std::string name);
    /// Keeps a node and everything below it across scene loads.
    static void Keep(Node& node);

    /// Asks the main loop to end.
    static void Quit();
    static bool IsQuitting();
    /// Tells all components that the game's window has got or lost the player's attention.
    static void TellFocus(bool hasFocus);
    /// Tells all components that the game has gone out of sight, or come back.
    static void TellPause(bool isPaused);
    /// Frees every node and scene: the end of the program, and the start of each test.
    static void Clear();

    // Active nodes of the loaded scenes only.

    template<class T> static T* Find();
    template<class T> static std::vector<T*> FindAll();
    static Node* FindByName(std::string_view name);
    static Node* FindByTag(std::string_view tag);
    static std::vector<Node*> FindAllByTag(std::string_view tag);
    /// Returns a node by the names from the top of a scene, with or without the first slash, or null.
    static Node* FindByPath(std::string_view path);

private:
    friend class Component;
    friend class FrameLoop;
    friend class Node;
    /// Frees what was destroyed in this frame, then carries out the load that was asked for.
    static void FinishFrame();
    static void Doom(Node& node);
    static void Doom(Component& component);
    static bool ForEachRoot(const std::function<bool(Node&)>& function);
    static void FreeDoomed();
    /// What was destroyed below a node in this frame no longer counts as its child, but must not outlive it.
    static void FreeDoomedBelow(const Node& node);
    static void FreeScenes(std::initializer_list<Scene*> scenes);
    /// Calls the function with each component that was created, inactive ones too, and overrides a callback.
    static void TellAll(Component::Overridden callback, const std::function<void(Component&)>& function);
};

/// Makes a copy of a template, or of any node, that is alive when the call returns. References inside the template
/// point into the copy; assets, other templates and outside nodes stay shared. The copy keeps the template's own active
/// flag and is named after it, with "(Clone)" behind.
Node& Instantiate(const Node& original, Vec3 position, const Quat& rotation, Node* parent = nullptr);
/// Makes a copy that is alive when the call returns, at the template's own local place.
Node& Instantiate(const Node& original, Node* parent = nullptr);

/// Makes a copy for content that is still being put together: it has the original's name and is not yet alive.
Node& CopyTree(const Node& original, Scene& scene, Node* parent);

/// Puts a component of a subclass in the place of another, with its fields. References to it in its tree are led to the
/// new one. Only content that is being put together needs this.
Component& Specialise(Component& component, const Type& subclass);
/// Puts one child of a node in the place of another. The old one goes; references to it, to its components and to what
/// is below it are led to what has the same name and class in the new one. Only content that is being put together
/// needs this.
void Replace(Node& old, Node& substitute);

/// Returns the component that has the same place in the copy as the original has in its own node.
Component* CounterpartIn(const Node& copy, const Component& original);

/// Copies the node of a component, and returns that component of the copy.
template<class T> T& Instantiate(const T& original, Vec3 position, const Quat& rotation, Node* parent = nullptr) {
    return *static_cast<T*>(CounterpartIn(Instantiate(original.GetNode(), position, rotation, parent), original));
}
/// Copies the node of a component at its own local place, and returns that component of the copy.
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
