/*
 * Holds the active scene, the kept nodes and the templates, and does the loading, deleting and
 * searching on them. All state is in one World object. Load and Doom only record a request there,
 * and FinishFrame carries the requests out, first the deletions and then the change of scene.
 * LoadNow and Clear act at once, through the same FreeScenes and FreeDoomed. The searches by name,
 * tag and path go through ForEachRoot, so they meet kept nodes before those of the active scene.
 */
#include "engine/scene/Scenes.h"

#include <algorithm>
#include <memory>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "engine/scene/FrameLoop.h"

namespace Zorvan {

namespace {

struct World {
    // There is an active scene from the start, so GetActive can return a reference before anything
    // was loaded.
    std::unique_ptr<Scene> active = std::make_unique<Scene>("", -1);
    Scene lasting{"Lasting", -1};
    Scene templates{"Templates", -1, true};
    std::vector<std::string> names;
    std::function<void(Scene&)> loader;
    std::vector<Ptr<Node>> doomedNodes;
    std::vector<Ptr<Component>> doomedComponents;
    /// The name of the scene that will be loaded at the end of the frame, if isWanted is true.
    std::string wanted;
    bool isWanted = false;
    bool isQuitting = false;
};

World& GetWorld() {
    static World* world = new World; // never deleted, but emptied by Clear
    return *world;
}

} // namespace

Scene& Scenes::GetActive() { return *GetWorld().active; }
Scene& Scenes::GetLasting() { return GetWorld().lasting; }
Scene& Scenes::GetTemplates() { return GetWorld().templates; }
void Scenes::SetList(std::vector<std::string> names) { GetWorld().names = std::move(names); }
void Scenes::SetLoader(std::function<void(Scene&)> loader) { GetWorld().loader = std::move(loader); }
void Scenes::Quit() { GetWorld().isQuitting = true; }
bool Scenes::IsQuitting() { return GetWorld().isQuitting; }

// An index outside the list only logs an error, and an earlier request stays in force. With 3
// names, 0 to 2 are accepted.
void Scenes::Load(int index) {
    const auto& names = GetWorld().names;
    if (index < 0 || index >= static_cast<int>(names.size()))
        return Log::Error("there is no scene ", index, "; there are ", names.size());
    Load(names[static_cast<std::size_t>(index)]);
}

// A later call in the same frame replaces the earlier request. The name is not checked against the
// list.
void Scenes::Load(std::string name) {
    GetWorld().wanted = std::move(name);
    GetWorld().isWanted = true;
}

void Scenes::LoadNow(std::string name) {
    World& world = GetWorld();
    // Cleared before the old scene is freed, so that a Load called by a callback during the steps
    // below is kept for the next FinishFrame.
    world.isWanted = false;
    const auto entry = std::find(world.names.begin(), world.names.end(), name);
    // A name that is not in the list is loaded all the same, with index -1. In a list of "Menu"
    // and "Arena", "Arena" gets 1.
    const int index = entry == world.names.end() ? -1 : static_cast<int>(entry - world.names.begin());
    FreeScenes({world.active.get()});
    PlainHeap::Sweep();
    // The new scene starts asleep, so its nodes stay inactive until the loader has created all of
    // them. The old scene object is deleted here, after FreeScenes has emptied it.
    world.active = std::make_unique<Scene>(std::move(name), index, true);
    Scene& scene = *world.active;
    if (world.loader) world.loader(scene);
    scene.isAsleep = false;
    // Collects the roots first, because callbacks of nodes that become active may change the
    // linked list.
    std::vector<Node*> roots;
    for (Node* root = scene.roots.first; root; root = root->next) roots.push_back(root);
    Node::RefreshActive(roots);
}

void Scenes::Keep(Node& node) {
    if (&node.GetScene() == &GetLasting() || node.isDoomed) return;
    ZORVAN_ASSERT(!node.GetScene().IsAsleep()); // otherwise the node would never become active
    node.SetParent(nullptr);
    node.Unlink();
    node.MoveToScene(GetLasting());
    node.Link();
}

void Scenes::Doom(Node& node) {
    if (node.isDoomed) return;
    // FreeScenes relies on this step: it dooms the first root again and again until the list is
    // empty. The flag prevents a node from being entered twice.
    node.Unlink();
    node.isDoomed = true;
    GetWorld().doomedNodes.push_back(&node);
}

void Scenes::Doom(Component& component) {
    if (component.isDoomed) return;
    component.isDoomed = true;
    GetWorld().doomedComponents.push_back(&component);
}

void Scenes::FinishFrame() {
    FreeDoomed();
    if (GetWorld().isWanted) LoadNow(std::move(GetWorld().wanted));
}

void Scenes::FreeDoomed() {
    auto& nodes = GetWorld().doomedNodes;
    auto& components = GetWorld().doomedComponents;
    // Calls all callbacks before it deletes anything, because the callbacks may still use other destroyed objects. They
    // may also destroy more objects, which are then handled here, too.
    for (std::size_t node = 0, component = 0; node < nodes.size() || component < components.size();) {
        // Indexes stay valid when a callback makes the lists grow. A component gets its turn only
        // when no node is left to handle, so nodes doomed by a component's callback come before
        // the next component.
        if (node < nodes.size()) {
            if (Node* doomed = nodes[node++].Get()) doomed->End();
        } else if (Component* doomed = components[component++].Get()) {
            doomed->End();
        }
    }
    // Components are deleted before nodes, because each one must still be removed from the list of
    // its living node. A null pointer means that the component is already gone.
    for (const Ptr<Component>& doomed : std::exchange(components, {})) {
        if (!doomed) continue;
        std::erase(doomed->GetNode().components, doomed.Get());
        delete doomed.Get();
    }
    for (const Ptr<Node>& doomed : std::exchange(nodes, {})) delete doomed.Get();
}

void Scenes::FreeDoomedBelow(const Node& node) {
    // Loops over a copy, because DestroyNow may change the list. The walk starts at the parent, so
    // `node` itself never matches.
    for (const Ptr<Node>& doomed : std::vector(GetWorld().doomedNodes)) {
        const Node* above = doomed ? doomed->GetParent() : nullptr;
        while (above && above != &node) above = above->GetParent();
        if (above) doomed->DestroyNow();
    }
}

void Scenes::FreeScenes(std::initializer_list<Scene*> scenes) {
    // OnDestroy may still create nodes. They stay inactive, so that they get no callbacks and create no further nodes.
    for (Scene* scene : scenes) scene->isAsleep = true;
    // Repeats until a pass finds no roots. With two roots, the first pass dooms and frees both,
    // and the second finds none, unless callbacks have created more.
    for (bool isEmpty = false; !isEmpty;) {
        isEmpty = true;
        for (Scene* scene : scenes)
            for (; scene->roots.first; isEmpty = false) Doom(*scene->roots.first);
        FreeDoomed();
    }
}

void Scenes::TellAll(Component::Overridden callback, const std::function<void(Component&)>& function) {
    // Collects the components before calling any, because a callback may create or destroy nodes.
    // Those deleted in the meantime are skipped below.
    std::vector<Ptr<Component>> all;
    for (Scene* scene : {&GetLasting(), &GetActive()})
        for (Node* root = scene->roots.first; root; root = root->next)
            root->FindBelow<Component>([&](Component& component) {
                if (component.isCreated && component.Overrides(callback)) all.push_back(&component);
                return false;
            });
    for (const Ptr<Component>& component : all)
        if (component) function(*component);
}

void Scenes::TellFocus(bool hasFocus) {
    TellAll(Component::Focus, [&](Component& component) {
        FrameLoop::Guard(component, "OnFocus", [&] { component.OnFocus(hasFocus); });
    });
}

void Scenes::TellPause(bool isPaused) {
    TellAll(Component::Pause, [&](Component& component) {
        FrameLoop::Guard(component, "OnPause", [&] { component.OnPause(isPaused); });
    });
}

void Scenes::Clear() {
    World& world = GetWorld();
    TellAll(Component::Quit,
            [](Component& component) { FrameLoop::Guard(component, "OnQuit", [&] { component.OnQuit(); }); });
    // Runs after OnQuit, which may still start routines, and before the nodes are deleted, because
    // destroying a coroutine also destroys its local variables.
    Routines::StopAll();
    FreeScenes({world.active.get(), &world.lasting, &world.templates});
    PlainHeap::Sweep();
    FrameLoop::Reset();
    // Rebuilds the object at the same address, so the pointer in GetWorld stays valid. This also
    // resets the list of names, the loader and any request to load or quit.
    world.~World();
    new (&world) World;
}

bool Scenes::ForEachRoot(const std::function<bool(Node&)>& function) {
    for (Scene* scene : {&GetLasting(), &GetActive()})
        for (Node* root = scene->roots.first; root; root = root->next)
            if (function(*root)) return true;
    return false;
}

namespace {

/// Returns the first active node, depth first, for which the function returns true, or null.
Node* FindActive(Node& node, const std::function<bool(Node&)>& function) {
    // An inactive node ends the search in its whole branch.
    if (!node.IsActive()) return nullptr;
    if (function(node)) return &node;
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling())
        if (Node* found = FindActive(*child, function)) return found;
    return nullptr;
}

} // namespace

Node* Scenes::FindByName(std::string_view name) {
    Node* found = nullptr;
    ForEachRoot([&](Node& root) {
        return (found = FindActive(root, [&](Node& node) { return node.name == name; })) != nullptr;
    });
    return found;
}

Node* Scenes::FindByTag(std::string_view tag) {
    const auto all = FindAllByTag(tag);
    return all.empty() ? nullptr : all.front();
}

std::vector<Node*> Scenes::FindAllByTag(std::string_view tag) {
    std::vector<Node*> all;
    ForEachRoot([&](Node& root) {
        FindActive(root, [&](Node& node) {
            if (node.tag == tag) all.push_back(&node);
            // Returning false keeps the search going, so every active node is visited.
            return false;
        });
        return false;
    });
    return all;
}

namespace {

/// Returns the active node at the end of a path, or null. The path must begin with the name of `node`.
Node* FindActiveByPath(Node& node, std::string_view path) {
    // For "Arena/Mage", `slash` is 5: this node must be called "Arena", and the children are
    // searched for "Mage". If several siblings have the same name, the next one is tried when the
    // path fails below the first.
    const std::size_t slash = path.find('/');
    if (!node.IsActive() || node.name != path.substr(0, slash)) return nullptr;
    if (slash == std::string_view::npos) return &node;
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling())
        if (Node* found = FindActiveByPath(*child, path.substr(slash + 1))) return found;
    return nullptr;
}

} // namespace

Node* Scenes::FindByPath(std::string_view path) {
    if (!path.empty() && path.front() == '/') path.remove_prefix(1);
    Node* found = nullptr;
    ForEachRoot([&](Node& root) { return (found = FindActiveByPath(root, path)) != nullptr; });
    return found;
}

} // namespace Zorvan
