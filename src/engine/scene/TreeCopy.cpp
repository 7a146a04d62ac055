#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

/// Copies a tree of nodes in three steps: first all nodes and components are made as their constructors leave them, and
/// each original remembers its copy; then the described fields are copied, while references find the copies that way;
/// last the marks are taken away.
class TreeCopy {
public:
    TreeCopy(const Node& original, Scene& scene, Node* parent) : root(MakeTree(original, scene, parent)) {
        CopyContext context;
        PlainHeap::Scope scope(scene.GetHeap());
        for (const auto& [from, to] : pairs)
            for (const Field* field : from->GetType().GetFields()) field->Copy(from, to, context);
        for (const auto& [from, to] : pairs) ObjectSlot::Of(from).copy = nullptr;
        for (const Node* node : originals) ObjectSlot::Of(node).copy = nullptr;
    }

    /// Lets the finished copy come alive.
    Node& Finish() {
        root.name += "(Clone)";
        root.RefreshActive();
        return root;
    }

private:
    std::vector<std::pair<const Component*, Component*>> pairs;
    std::vector<const Node*> originals;

public:
    Node& root;

private:
    Node& MakeTree(const Node& from, Scene& scene, Node* parent) {
        Node& node = *new Node;
        node.name = from.name;
        node.tag = from.tag;
        node.layer = from.layer;
        node.isActive = from.isActive;
        node.scene = &scene;
        node.parent = parent;
        node.localPosition = from.localPosition;
        node.localRotation = from.localRotation;
        node.localScale = from.localScale;
        node.Link();
        ObjectSlot::Of(&from).copy = &node;
        originals.push_back(&from);

        node.components.reserve(from.components.size());
        PlainHeap::Scope scope(scene.GetHeap());
        for (const Component* original : from.components) {
            if (original->isDoomed) continue;
            Component::nodeOfNext = &node;
            auto* component = static_cast<Component*>(original->type->Make());
            component->type = original->type;
            node.components.push_back(component);
            ObjectSlot::Of(original).copy = component;
            pairs.emplace_back(original, component);
        }
        for (const Node* child = from.GetFirstChild(); child; child = child->GetNextSibling())
            MakeTree(*child, scene, &node);
        return node;
    }
};

Node& Instantiate(const Node& original, Node* parent) {
    TreeCopy copy(original, parent ? parent->GetScene() : Scenes::GetActive(), parent);
    return copy.Finish();
}

Node& Instantiate(const Node& original, Vec3 position, const Quat& rotation, Node* parent) {
    TreeCopy copy(original, parent ? parent->GetScene() : Scenes::GetActive(), parent);
    copy.root.SetPositionAndRotation(position, rotation);
    return copy.Finish();
}

Node& CopyTree(const Node& original, Scene& scene, Node* parent) { return TreeCopy(original, scene, parent).root; }

Component* CounterpartIn(const Node& copy, const Component& original) {
    const auto& from = original.GetNode().GetComponents();
    const auto place = std::find(from.begin(), from.end(), &original) - from.begin();
    return copy.GetComponents()[static_cast<std::size_t>(place)];
}

} // namespace Zorvan
