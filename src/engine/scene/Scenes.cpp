#include "engine/scene/Scenes.h"

#include <algorithm>
#include <memory>

#include "engine/core/Log.h"
#include "engine/scene/FrameLoop.h"

namespace Zorvan {

namespace {

struct World {
    std::unique_ptr<Scene> active = std::make_unique<Scene>("", -1);
    Scene lasting{"Lasting", -1};
    Scene templates{"Templates", -1, true};
    std::vector<std::string> names;
    std::function<void(Scene&)> loader;
    std::vector<Ptr<Node>> doomedNodes;
    std::vector<Ptr<Component>> doomedComponents;
    /// The scene that was asked for, until the frame has ended.
    std::string wanted;
    bool isWanted = false;
    bool isQuitting = false;
};

World& GetWorld() {
    static World* world = new World; // freed by Clear; what is left at the very end goes with the process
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

void Scenes::Load(int index) {
    const auto& names = GetWorld().names;
    if (index < 0 || index >= static_cast<int>(names.size()))
        return Log::Error("there is no scene ", index, "; there are ", names.size());
    Load(names[static_cast<std::size_t>(index)]);
}

void Scenes::Load(std::string name) {
    GetWorld().wanted = std::move(name);
    GetWorld().isWanted = true;
}

void Scenes::LoadNow(std::string name) {
    World& world = GetWorld();
    world.isWanted = false;
    const auto entry = std::find(world.names.begin(), world.names.end(), name);
    const int index = entry == world.names.end() ? -1 : static_cast<int>(entry - world.names.begin());
    FreeScene(*world.active);
    world.active = std::make_unique<Scene>(std::move(name), index, true);
    Scene& scene = *world.active;
    if (world.loader) world.loader(scene);
    scene.isAsleep = false;
    std::vector<Node*> roots;
    for (Node* root = scene.roots.first; root; root = root->next) roots.push_back(root);
    Node::RefreshActive(roots);
}

void Scenes::Keep(Node& node) {
    Scene& from = node.GetScene();
    if (&from == &GetLasting()) return;
    node.SetParent(nullptr);
    node.Unlink();
    node.MoveToScene(GetLasting());
    node.Link();
    // Some of the scene's plain objects belong to the kept node: all of them now live on.
    PlainHeap::Process().Adopt(from.GetHeap());
}

void Scenes::Doom(Node& node) {
    if (node.isDoomed) return;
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
    World& world = GetWorld();
    // The callbacks of all come before the memory of any is freed, since they may look at each other.
    for (std::size_t i = 0; i < world.doomedNodes.size(); ++i)
        if (Node* node = world.doomedNodes[i].Get()) node->Free();
    for (const Ptr<Component>& doomed : std::exchange(world.doomedComponents, {})) {
        Component* component = doomed.Get();
        if (!component) continue;
        component->Deactivate();
        component->StopAllRoutines();
        if (component->isCreated) FrameLoop::Guard(*component, "OnDestroy", [&] { component->OnDestroy(); });
        std::erase(component->GetNode().components, component);
        delete component;
    }
    for (const Ptr<Node>& doomed : std::exchange(world.doomedNodes, {})) delete doomed.Get();

    if (world.isWanted) LoadNow(std::move(world.wanted));
}

void Scenes::FreeScene(Scene& scene) {
    while (scene.roots.first) Doom(*scene.roots.first);
    const std::string wanted = std::exchange(GetWorld().wanted, {});
    const bool isWanted = std::exchange(GetWorld().isWanted, false);
    FinishFrame();
    if (!isWanted) return;
    GetWorld().wanted = wanted;
    GetWorld().isWanted = true;
}

void Scenes::Clear() {
    World& world = GetWorld();
    for (Scene* scene : {&world.lasting, world.active.get()})
        for (Node* root = scene->roots.first; root; root = root->next)
            root->FindBelow<Component>([](Component& component) {
                if (component.isCreated && component.Overrides(Component::Quit))
                    FrameLoop::Guard(component, "OnQuit", [&] { component.OnQuit(); });
                return false;
            });
    Routines::StopAll();
    for (Scene* scene : {world.active.get(), &world.lasting, &world.templates}) FreeScene(*scene);
    FrameLoop::Reset();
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

/// The first active node, depth first, for which the function holds.
Node* FindActive(Node& node, const std::function<bool(Node&)>& function) {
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
        return (found = FindActive(root, [&](Node& node) { return node.GetName() == name; })) != nullptr;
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
            if (node.GetTag() == tag) all.push_back(&node);
            return false;
        });
        return false;
    });
    return all;
}

Node* Scenes::FindByPath(std::string_view path) {
    if (!path.empty() && path.front() == '/') path.remove_prefix(1);
    const std::size_t slash = path.find('/');
    Node* found = nullptr;
    ForEachRoot([&](Node& root) {
        if (root.GetName() != path.substr(0, slash)) return false;
        Node* node = slash == std::string_view::npos ? &root : root.FindChild(path.substr(slash + 1));
        if (node && node->IsActiveInHierarchy()) found = node;
        return found != nullptr;
    });
    return found;
}

} // namespace Zorvan
