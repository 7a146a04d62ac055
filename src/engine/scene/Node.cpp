/*
 * Keeps the tree of nodes, their active state, their places in the world and their components. A
 * change of parent or of the active flag first updates the tree and then calls callbacks through
 * RefreshActive, so that these see a complete tree. Places are computed lazily: a move only marks
 * the nodes, and the next read computes what it needs. Destruction runs the last callbacks while
 * the whole tree still exists, and only then frees the memory.
 */
#include "engine/scene/Node.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Node) { ZORVAN_METHODS(SetActive, Destroy); }

namespace {

// An axis with scale 0 gives 0 instead of infinity: (6, 4, 5) by (2, 0, 1) gives (3, 0, 5).
Vec3 SafeDivide(Vec3 value, Vec3 by) {
    return {by.x != 0 ? value.x / by.x : 0, by.y != 0 ? value.y / by.y : 0, by.z != 0 ? value.z / by.z : 0};
}

} // namespace

Node& Node::Make(std::string name, Node* parent) {
    if (!parent) return MakeIn(Scenes::GetActive(), std::move(name));
    Node& node = *new Node;
    node.name = std::move(name);
    node.scene = parent->scene;
    node.parent = parent;
    node.layer = parent->layer;
    node.Link();
    node.RefreshActive();
    return node;
}

Node& Node::MakeIn(Scene& scene, std::string name) {
    Node& node = *new Node;
    node.name = std::move(name);
    node.scene = &scene;
    node.Link();
    node.RefreshActive();
    return node;
}

// Calls neither End nor Unlink, so both must be done before. Each child's `next` is read before
// the child is deleted.
Node::~Node() {
    for (Component* component : components) delete component;
    for (Node* child = children.first; child;) delete std::exchange(child, child->next);
}

std::string Node::GetPath() const { return (parent ? parent->GetPath() : std::string()) + "/" + name; }

bool Node::IsTemplate() const { return scene == &Scenes::GetTemplates(); }

// Parent, children and siblings.

Siblings& Node::GetSiblings() const { return parent ? parent->children : scene->roots; }

// Parent and scene must be set before, because they decide which list the node joins.
void Node::Link() {
    Siblings& siblings = GetSiblings();
    previous = siblings.last;
    next = nullptr;
    (previous ? previous->next : siblings.first) = this;
    siblings.last = this;
    ++siblings.count;
}

void Node::Unlink() {
    Siblings& siblings = GetSiblings();
    // Fails if the node is already unlinked, or if its parent or scene was changed before this call.
    ZORVAN_ASSERT((previous ? previous->next : siblings.first) == this);
    ZORVAN_ASSERT((next ? next->previous : siblings.last) == this);
    (previous ? previous->next : siblings.first) = next;
    (next ? next->previous : siblings.last) = previous;
    --siblings.count;
}

void Node::SetParent(Node* newParent, bool keepWorldPlace) {
    if (newParent == parent) return;
    // A loop in the tree would make the recursive functions run forever.
    for (Node* above = newParent; above; above = above->parent)
        if (above == this) throw std::logic_error(GetPath() + " cannot be put below itself");
    // Read before the parent changes, because these values are computed through the old parent.
    const Vec3 position = GetPosition(), scale = GetWorldScale();
    const Quat rotation = GetRotation();
    if (!isDoomed) Unlink();
    parent = newParent;
    // Comes after Unlink, which finds the list of a node without a parent through its old scene.
    if (newParent && newParent->scene != scene) MoveToScene(*newParent->scene);
    if (!isDoomed) Link();
    isMoved = false;
    SpreadMoved();
    if (keepWorldPlace) {
        // World scale 6 below a parent of scale 2 becomes local scale 3. Needs no MarkMoved,
        // because the node is still marked from SpreadMoved.
        localScale = newParent ? SafeDivide(scale, newParent->GetWorldScale()) : scale;
        SetPositionAndRotation(position, rotation);
    }
    RefreshActive();
    TellParentChanged();
}

void Node::MoveToScene(Scene& newScene) {
    scene = &newScene;
    for (Node* child = children.first; child; child = child->next) child->MoveToScene(newScene);
}

void Node::TellParentChanged() {
    // Uses an index, because a callback may add components and so move the vector's memory.
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        if (component.isCreated && component.Overrides(Component::ParentChanged))
            FrameLoop::Guard(component, "OnParentChanged", [&] { component.OnParentChanged(); });
    }
    for (Node* child = children.first; child; child = child->next) child->TellParentChanged();
}

Node* Node::GetChild(int index) const {
    Node* child = index >= 0 ? children.first : nullptr;
    while (child && index-- > 0) child = child->next;
    return child;
}

int Node::GetSiblingIndex() const {
    int index = 0;
    for (Node* node = previous; node; node = node->previous) ++index;
    return index;
}

// A doomed node is in no list, so Unlink would fail.
void Node::MoveToLast() {
    if (isDoomed) return;
    Unlink();
    Link();
}

std::vector<Node*> Node::GetChildren() const {
    std::vector<Node*> all;
    all.reserve(static_cast<std::size_t>(children.count));
    for (Node* child = children.first; child; child = child->next) all.push_back(child);
    return all;
}

Node* Node::FindChild(std::string_view path) const {
    const std::size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (Node* child = children.first; child; child = child->next) {
        if (child->name != first) continue;
        if (slash == std::string_view::npos) return child;
        // If this child lacks the rest of the path, the search goes on with later siblings of the
        // same name.
        if (Node* found = child->FindChild(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

// Active and inactive nodes.
//
// When a node is activated or deactivated, all nodes below are updated first, and their components are collected. Then
// OnEnable or OnDisable of these components is called, in the order of their ranks. These callbacks may activate and
// deactivate nodes themselves, so the state of each node is read just before its component is called.

void Node::SetActive(bool value) {
    if (isActive == value) return;
    isActive = value;
    RefreshActive();
}

void Node::RefreshActive() {
    Node* self = this;
    RefreshActive(std::span(&self, 1));
}

void Node::RefreshActive(std::span<Node* const> nodes) {
    static std::vector<Ptr<Component>> changed; // nested calls append to it and remove only what they have added
    const std::size_t begin = changed.size();
    for (Node* node : nodes) {
        const bool value =
            node->isActive && !node->scene->IsAsleep() && (!node->parent || node->parent->isActiveInHierarchy);
        // If the value is unchanged, nothing below can change either, and no callback is due.
        if (value != node->isActiveInHierarchy) node->MarkActive(value, changed);
    }
    const std::size_t end = changed.size();
    // Needs no check for null, because no callback has run since the components were collected.
    auto rank = [](const Ptr<Component>& c) { return c->type->GetRank(); };
    const auto first = changed.begin() + static_cast<std::ptrdiff_t>(begin);
    // Skips the sorting if all ranks are 0. Equal ranks keep the order of the tree, so ranks 5, 0,
    // 0 become 0, 0, 5 with both zeros in their old order.
    if (std::any_of(first, changed.end(), rank))
        std::stable_sort(first, changed.end(), [&](const auto& a, const auto& b) { return rank(a) < rank(b); });

    // Uses indices, because a nested call may append to the vector and invalidate iterators.
    for (std::size_t i = begin; i < end; ++i) {
        Component* component = changed[i].Get();
        // An earlier callback in this loop may have deleted the component.
        if (!component) continue;
        if (component->node->isActiveInHierarchy) {
            component->Activate();
        } else {
            component->Deactivate();
            component->StopAllRoutines();
        }
    }
    changed.resize(begin);
}

void Node::MarkActive(bool value, std::vector<Ptr<Component>>& changed) {
    isActiveInHierarchy = value;
    changed.insert(changed.end(), components.begin(), components.end());
    // Children that are inactive themselves are skipped with all below them, since their state is
    // false before and after.
    for (Node* child = children.first; child; child = child->next)
        if (child->isActive) child->MarkActive(value, changed);
}

// Destruction.

void Node::Destroy() { Scenes::Doom(*this); }

void Node::DestroyAfter(float seconds) {
    // The routine has no owner, so that it still runs while the node is inactive.
    Routines::StartFree([](Ptr<Node> node, float wait) -> Routine {
        // The node is a parameter, not a capture, because the coroutine keeps its parameters,
        // while the lambda object is gone after this statement.
        co_await Seconds(wait);
        if (node) node->Destroy();
    }(this, seconds));
}

void Node::DestroyNow() {
    // Doomed nodes are no longer among the children, so End and the destructor would not reach
    // them.
    Scenes::FreeDoomedBelow(*this);
    if (!isDoomed) Unlink();
    // Keeps callbacks in End from linking the node again with SetParent or MoveToLast.
    isDoomed = true;
    End();
    delete this;
}

// Deactivates the whole tree first, so OnDisable runs in the order of ranks before the components
// are ended from parent to child.
void Node::End() {
    isActive = false;
    RefreshActive();
    EndComponents();
}

void Node::EndComponents() {
    for (std::size_t i = 0; i < components.size(); ++i) components[i]->End();
    // If a callback has moved or deleted the child, begins again with the first child. Components that have already
    // ended are skipped.
    for (Ptr<Node> child = children.first; child; child = child && child->parent == this ? child->next : children.first)
        child->EndComponents();
}

// Position, rotation and scale.

void Node::SpreadMoved() {
    isMoved = true;
    // Stops here if no child has read its place since the last move. Ten moves between two reads
    // thus visit the descendants at most once.
    if (!isFollowed) return;
    isFollowed = false;
    for (Node* child = children.first; child; child = child->next) child->MarkMoved();
}

void Node::UpdateWorld() const {
    glm::mat3 linear = glm::mat3_cast(localRotation);
    linear[0] *= localScale.x;
    linear[1] *= localScale.y;
    linear[2] *= localScale.z;
    if (parent) {
        const WorldPlace& above = parent->World();
        // Without this, the next move of the parent would not mark this node, and `world` would
        // stay outdated.
        parent->isFollowed = true;
        // With an unrotated parent at x = 10 with scale 2, local x = 3 gives 10 + 2 * 3 = 16.
        world.position = above.position + above.linear * localPosition;
        world.rotation = above.rotation * localRotation;
        world.linear = above.linear * linear;
    } else {
        world.position = localPosition;
        world.rotation = localRotation;
        world.linear = linear;
    }
    // Counts computations, not moves: several moves between two reads raise it by one.
    ++world.version;
    isMoved = false;
}

// Multiplies axis by axis and ignores rotations, unlike `world.linear`.
Vec3 Node::GetWorldScale() const { return parent ? parent->GetWorldScale() * localScale : localScale; }

Vec3 Node::ToLocalPoint(Vec3 point) const {
    // Converts the point from parent to child, step by step. An inverse matrix cannot be used, because there is none if
    // a scale is 0.
    if (parent) point = parent->ToLocalPoint(point);
    // Undoes position, rotation and scale in this order. The conjugate is the inverse only for a
    // rotation of length 1.
    return SafeDivide(glm::conjugate(localRotation) * (point - localPosition), localScale);
}

void Node::SetPosition(Vec3 value) { SetLocalPosition(parent ? parent->ToLocalPoint(value) : value); }

void Node::SetRotation(const Quat& value) {
    SetLocalRotation(parent ? glm::conjugate(parent->GetRotation()) * value : value);
}

void Node::SetPositionAndRotation(Vec3 position, const Quat& rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

// `way` is turned by the node's rotation for Space::Self, but never scaled.
void Node::Translate(Vec3 way, Space space) {
    SetPosition(GetPosition() + (space == Space::Self ? GetRotation() * way : way));
}

void Node::Rotate(Vec3 axis, float degrees, Space space) {
    const Quat turn = RotationAbout(Normalized(axis), degrees);
    // A turn on the right acts about the node's own axes, one on the left about those of the
    // world. Normalizing keeps rounding errors from adding up.
    if (space == Space::Self)
        SetLocalRotation(glm::normalize(localRotation * turn));
    else
        SetRotation(glm::normalize(turn * GetRotation()));
}

Mat4 Node::GetMatrix() const {
    const WorldPlace& place = World();
    Mat4 matrix(place.linear);
    // The fourth column of a glm matrix holds the translation.
    matrix[3] = Vec4(place.position, 1);
    return matrix;
}

// Components.

Component& Node::AddComponent(const Type& type) {
    if (!type.Is(TypeOf<Component>)) throw std::logic_error(std::string(type.GetName()) + " is no component");
    Component::nodeOfNext = this;
    Typed* made = nullptr;
    {
        const OwnerScope making;
        made = type.Make();
    }
    Component::nodeOfNext = nullptr;
    if (!made) throw std::logic_error("a " + std::string(type.GetName()) + " cannot be made by its name");
    ZORVAN_ASSERT(dynamic_cast<void*>(made) == made); // the base with ZORVAN_CLASS must come first
    auto& component = static_cast<Component&>(*made);
    // Must be set before the component joins the list, because searches and RefreshActive read it
    // there.
    component.type = &component.GetType();
    components.push_back(&component);
    // Comes after push_back, so callbacks can already find the component on its node. On an
    // inactive node, a later RefreshActive does this.
    if (isActiveInHierarchy) component.Activate();
    return component;
}

} // namespace Zorvan
