#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

/// Copies a node and everything below it, in three steps. The first creates all nodes and components, and stores each
/// copy in the ObjectSlot of its original. The second copies the described fields. If a field refers to an original,
/// the copied field refers to the copy in the ObjectSlot of that original. The last step clears the ObjectSlots again.
class TreeCopy {
public:
    TreeCopy(const Node& original, Scene& scene, Node* parent) : root(MakeTree(original, scene, parent)) {
        CopyContext context;
        for (const auto& [from, to] : pairs) CopyObject(from->GetType(), *from, *to, context);
        marks.Clear();
    }

    /// Adds "(Clone)" to the name of the copy, and activates the copy if the original is active.
    Node& Finish() {
        root.name += "(Clone)";
        root.RefreshActive();
        return root;
    }

    /// Returns the index of a component on its node. Destroyed components do not count, because they are not copied.
    static std::size_t GetPlace(const Component& original) {
        std::size_t place = 0;
        for (const Component* component : original.node->components) {
            if (component == &original) break;
            if (!component->isDoomed) ++place;
        }
        return place;
    }

    static Component& Specialise(Component& old, const Type& subclass) {
        ZORVAN_ASSERT(subclass.Is(old.GetType())); // references to the old component must also fit the new one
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
    /// Returns an empty vector with enough capacity for most copies, so that it allocates memory only once.
    template<class T> static std::vector<T> MakeRoom() {
        std::vector<T> list;
        list.reserve(32);
        return list;
    }

    using Pair = std::pair<const Component*, Component*>;
    std::vector<Pair> pairs = MakeRoom<Pair>();

    /// The originals whose ObjectSlots point to their copies. The destructor resets these pointers, even if a
    /// constructor or a setter has thrown.
    struct Marks {
        std::vector<const Object*> originals = MakeRoom<const Object*>();

        ~Marks() { Clear(); }
        void Set(const Object& original, Object& copy) {
            ZORVAN_ASSERT(!ObjectSlot::Of(&original).copy); // an original can only have one copy at a time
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
    /// Searches the whole tree that contains the node. If a field refers to an object whose ObjectSlot stores a copy,
    /// makes the field refer to this copy. To do so, copies each component to itself, which changes nothing else.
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
    // The callers cast the result without a check, so its class is checked here. The check fails if the copy has lost a
    // component in OnCreate or OnEnable.
    ZORVAN_ASSERT(place < components.size() && &components[place]->GetType() == &original.GetType());
    return components[place];
}

} // namespace Zorvan
