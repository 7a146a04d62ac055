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
        marks.Clear();
    }

    /// Lets the finished copy come alive.
    Node& Finish() {
        root.name += "(Clone)";
        root.RefreshActive();
        return root;
    }

    /// Its place among the components that are copied.
    static std::size_t GetPlace(const Component& original) {
        std::size_t place = 0;
        for (const Component* component : original.node->components) {
            if (component == &original) break;
            if (!component->isDoomed) ++place;
        }
        return place;
    }

private:
    std::vector<std::pair<const Component*, Component*>> pairs;

    /// The originals that remember their copies. They forget them also when a constructor or a setter throws.
    struct Marks {
        std::vector<const Object*> originals;

        ~Marks() { Clear(); }
        void Set(const Object& original, Object& copy) {
            ObjectSlot::Of(&original).copy = &copy;
            originals.push_back(&original);
        }
        void Clear() {
            for (const Object* original : originals) ObjectSlot::Of(original).copy = nullptr;
            originals.clear();
        }
    } marks;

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
        marks.Set(from, node);

        node.components.reserve(from.components.size());
        PlainHeap::Scope scope(scene.GetHeap());
        for (const Component* original : from.components) {
            if (original->isDoomed) continue;
            Component::nodeOfNext = &node;
            auto* component = static_cast<Component*>(original->type->Make());
            component->type = original->type;
            node.components.push_back(component);
            marks.Set(*original, *component);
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
    return copy.GetComponents()[TreeCopy::GetPlace(original)];
}

} // namespace Zorvan
