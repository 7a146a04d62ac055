#include "engine/core/Assert.h"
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
        for (const auto& [from, to] : pairs) CopyObject(from->GetType(), *from, *to, context);
        marks.Clear();
    }

    /// Lets the finished copy come alive.
    Node& Finish() {
        root.name += "(Clone)";
        root.RefreshActive();
        return root;
    }

    /// Returns the place of a component among those that are copied.
    static std::size_t GetPlace(const Component& original) {
        std::size_t place = 0;
        for (const Component* component : original.node->components) {
            if (component == &original) break;
            if (!component->isDoomed) ++place;
        }
        return place;
    }

    static Component& Specialise(Component& old, const Type& subclass) {
        ZORVAN_ASSERT(subclass.Is(old.GetType())); // what refers to the old one refers to the new one from now on
        Node& node = old.GetNode();
        Component& special = node.AddComponent(subclass);
        std::iter_swap(std::find(node.components.begin(), node.components.end(), &old), node.components.end() - 1);
        CopyContext context;
        CopyObject(old.GetType(), old, special, context);
        {
            Marks marks;
            marks.Set(old, special);
            FollowMarks(node);
        }
        old.DestroyNow();
        return special;
    }

    static void Replace(Node& old, Node& substitute) {
        {
            Marks marks;
            marks.SetAlike(old, substitute);
            FollowMarks(old);
        }
        std::vector<Node*> behind;
        for (Node* next = old.GetNextSibling(); next; next = next->GetNextSibling())
            if (next != &substitute) behind.push_back(next);
        for (Node* next : behind) next->MoveToLast();
        old.DestroyNow();
    }

private:
    /// Returns an empty list with room for what most trees hold, so that a copy asks for memory once and not five
    /// times.
    template<class T> static std::vector<T> MakeRoom() {
        std::vector<T> list;
        list.reserve(32);
        return list;
    }

    using Pair = std::pair<const Component*, Component*>;
    std::vector<Pair> pairs = MakeRoom<Pair>();

    /// The originals that remember their copies. They forget them also when a constructor or a setter throws.
    struct Marks {
        std::vector<const Object*> originals = MakeRoom<const Object*>();

        ~Marks() { Clear(); }
        void Set(const Object& original, Object& copy) {
            ZORVAN_ASSERT(!ObjectSlot::Of(&original).copy); // a second copy made meanwhile would take its references
            ObjectSlot::Of(&original).copy = &copy;
            originals.push_back(&original);
        }
        void SetAlike(const Node& original, Node& copy) {
            Set(original, copy);
            std::vector<Component*> untaken(copy.components.begin(), copy.components.end());
            for (const Component* component : original.components) {
                const auto alike = std::ranges::find_if(
                    untaken, [&](const Component* other) { return other->GetType().Is(component->GetType()); });
                if (alike == untaken.end()) continue;
                Set(*component, **alike);
                untaken.erase(alike);
            }
            for (const Node* child = original.GetFirstChild(); child; child = child->GetNextSibling())
                if (Node* alike = copy.FindChild(child->name)) SetAlike(*child, *alike);
        }
        void Clear() {
            for (const Object* original : originals) ObjectSlot::Of(original).copy = nullptr;
            originals.clear();
        }
    } marks;

public:
    Node& root;

private:
    /// Leads all references to what is marked to the copies. Copying a component onto itself changes nothing else.
    static void FollowMarks(Node& node) {
        Node* top = &node;
        while (top->parent) top = top->parent;
        CopyContext context;
        for (Component* each : top->GetAllBelow<Component>()) CopyObject(each->GetType(), *each, *each, context);
    }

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
        for (const Component* original : from.components) {
            if (original->isDoomed) continue;
            Component::nodeOfNext = &node;
            const OwnerScope making;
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

Component& Specialise(Component& component, const Type& subclass) { return TreeCopy::Specialise(component, subclass); }

void Replace(Node& old, Node& substitute) { TreeCopy::Replace(old, substitute); }

Component* CounterpartIn(const Node& copy, const Component& original) {
    const std::size_t place = TreeCopy::GetPlace(original);
    const auto& components = copy.GetComponents();
    // The callers cast it. A copy must not take components away from its own node while it comes alive.
    ZORVAN_ASSERT(place < components.size() && &components[place]->GetType() == &original.GetType());
    return components[place];
}

} // namespace Zorvan
