#include "engine/content/TreeReader.h"

#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Layers.h"

namespace Zorvan {

namespace {

/// Errors name the file as content does.
Data Parse(const std::string& path) {
    try {
        return Data::Parse(Assets::ReadText(path));
    } catch (const DataError& error) {
        throw DataError(Concat(path, ":", error.GetLine(), ": ", error.what()), error.GetLine());
    }
}

/// A template whose nodes are being made, and the one that is made from it. What only refers to a template may well be
/// reached from it, so an empty path ends the chain.
struct Making {
    const std::string_view path;
    const Making* const outer = std::exchange(innermost, this);
    ~Making() { innermost = outer; }
    static inline const Making* innermost = nullptr;
};

} // namespace

void TreeReader::FillScene(Scene& scene) {
    const std::string path = "scenes/" + scene.GetName() + ".json";
    if (!Assets::Exists(path)) return Log::Error(path, ": there is no such scene in the content folders");
    try {
        const Data data = Parse(path);
        TreeReader reader(path, scene);
        for (const auto& [name, value] : data.GetMembers())
            if (name != "children")
                reader.Report("a scene has only \"children\", not \"" + name + "\"", value.GetLine());
        if (!data["children"].IsList()) reader.Expected("a scene: {\"children\": […]}", data);
        for (const Data& child : data["children"].GetItems()) reader.MakeNode(child, nullptr);
        reader.FillFields();
    } catch (const DataError& error) {
        Log::Error(error.what());
    }
}

Object* TreeReader::Load(const std::string& path) {
    const Data data = Parse(path);
    TreeReader reader(path, Scenes::GetTemplates());
    if (data["type"].IsNone()) {
        const std::size_t begin = path.rfind('/') + 1;
        for (const Making* outer = Making::innermost; outer && !outer->path.empty(); outer = outer->outer)
            if (outer->path == path) throw DataError(path + ": this template is made from itself", 0);
        Making making{path};
        Node& root = reader.MakeNode(data, nullptr, path.substr(begin, path.rfind('.') - begin));
        Assets::Remember(path, root); // before its fields are read, which may lead back here
        Making references{{}};
        reader.FillFields();
        return &root;
    }
    const Type* type = FindNamedType(data, TypeOf<Asset>, reader);
    Typed* made = type ? type->Make() : nullptr;
    if (!made) return nullptr;
    Asset& asset = static_cast<Asset&>(*made);
    Assets::Add(path, asset);
    ReadFields(type->GetFields(), data, &asset, reader);
    asset.OnLoaded();
    return &asset;
}

// First pass: nodes and components.

Node& TreeReader::MakeNode(const Data& data, Node* parent, const std::string& name) {
    Node* node = nullptr;
    const Data& from = data["from"];
    if (from.IsText()) {
        if (const Object* original = FindFile(from, TypeOf<Node>))
            node = &CopyTree(static_cast<const Node&>(*original), scene, parent);
    } else if (!from.IsNone()) {
        Expected("the path of a template", from);
    }
    const bool isWhole = node || from.IsNone();
    if (!node) node = parent ? &Node::Make("Node", parent) : &Node::MakeIn(scene, "Node");
    if (!name.empty()) node->SetName(name);
    if (!parent) roots.push_back(node);
    ApplyNode(data, *node);
    // Without its template it can only stand in for what refers to it.
    if (!isWhole) node->SetActive(false);
    return *node;
}

void TreeReader::ApplyNode(const Data& data, Node& node) {
    if (!data.IsRecord()) return Expected("a node: {\"name\": …, \"components\": […], \"children\": […]}", data);
    if (data["name"].IsText()) node.SetName(data["name"].AsText());
    const std::string name = node.GetName();
    Place place(*this, name);
    ReadPlace(data, node);
    MakeComponents(data["components"], node);
    MakeChildren(data["children"], node);
}

void TreeReader::ReadPlace(const Data& data, Node& node) {
    for (const auto& [name, value] : data.GetMembers()) {
        Place place(*this, name);
        if (name == "name" || name == "tag") {
            std::string text;
            KindOf<std::string>().Read(value, &text, *this);
            if (name == "tag") node.SetTag(text);
        } else if (name == "layer") {
            int layer = -1;
            for (const Layers::Name& entry : Layers::Names)
                if (value.IsText() && value.AsText() == entry.name) layer = entry.layer;
            if (value.IsInteger() && value.AsInteger() >= 0 && value.AsInteger() < 32)
                layer = static_cast<int>(value.AsInteger());
            if (layer < 0)
                Expected("a layer: default, sprite, block, wall, skill, cameraBounds, or 0 to 31", value);
            else
                node.SetLayer(layer);
        } else if (name == "active") {
            bool isActive = true;
            KindOf<bool>().Read(value, &isActive, *this);
            node.SetActive(isActive);
        } else if (name == "position") {
            Vec3 position = node.GetLocalPosition();
            KindOf<Vec3>().Read(value, &position, *this);
            node.SetLocalPosition(position);
        } else if (name == "rotation") {
            Quat rotation = node.GetLocalRotation();
            KindOf<Quat>().Read(value, &rotation, *this);
            node.SetLocalRotation(rotation);
        } else if (name == "scale") {
            Vec3 scale = node.GetLocalScale();
            if (value.IsNumber())
                scale = Vec3(static_cast<float>(value.AsReal()));
            else
                KindOf<Vec3>().Read(value, &scale, *this);
            node.SetLocalScale(scale);
        } else if (name != "from" && name != "components" && name != "children" && name != "remove") {
            Report("a node has no such member; it has: name, tag, layer, active, position, rotation, scale, from, "
                   "components, children, remove",
                   value.GetLine());
        }
    }
}

void TreeReader::MakeComponents(const Data& list, Node& node) {
    if (!list.IsNone() && !list.IsList()) return Expected("a list of components", list);
    // What the template already has is changed, each entry taking the next component of its class; the rest is added.
    std::vector<Component*> taken;
    for (const Data& item : list.GetItems()) {
        if (!item.IsRecord() || !item["type"].IsText()) {
            Expected("a component: {\"type\": …}", item);
            continue;
        }
        const Type* type = FindNamedType(item, TypeOf<Component>, *this);
        if (!type) continue;
        Component* component = nullptr;
        for (Component* existing : node.GetComponents())
            if (&existing->GetType() == type && std::find(taken.begin(), taken.end(), existing) == taken.end()) {
                component = existing;
                break;
            }
        if (item["remove"].AsBool()) {
            if (component) component->Destroy();
            continue;
        }
        if (!component) component = &node.AddComponent(*type);
        taken.push_back(component);
        parts.push_back({component, &item, &node});
    }
}

void TreeReader::MakeChildren(const Data& list, Node& node) {
    if (!list.IsNone() && !list.IsList()) return Expected("a list of nodes", list);
    std::vector<Node*> inherited = node.GetChildren();
    for (const Data& item : list.GetItems()) {
        auto existing = std::find_if(inherited.begin(), inherited.end(),
                                     [&](Node* child) { return child->GetName() == item["name"].AsText(); });
        if (existing == inherited.end()) {
            MakeNode(item, &node);
        } else {
            Node* child = *existing;
            inherited.erase(existing);
            if (item["remove"].AsBool())
                child->DestroyNow();
            else
                ApplyNode(item, *child);
        }
    }
}

// Second pass: fields and what they refer to.

void TreeReader::FillFields() {
    PlainHeap::Scope scope(scene.GetHeap());
    for (const Part& part : parts) {
        currentNode = part.node;
        const std::string path = part.node->GetPath().substr(1);
        Place node(*this, path), component(*this, part.object->GetType().GetName());
        Data fields = *part.data;
        std::erase_if(fields.GetMembers(), [](const Data::Member& member) { return member.first == "remove"; });
        ReadFields(part.object->GetType().GetFields(), fields, part.object, *this);
    }
}

Object* TreeReader::Find(const Data& reference, const Type& wanted) {
    if (reference.IsText() && !reference.AsText().empty()) {
        const std::string& text = reference.AsText();
        if (text.front() == '#') {
            if (Object* found = FindHere(std::string_view(text).substr(1), wanted)) return found;
        } else {
            return FindFile(reference, wanted);
        }
    }
    Expected(Concat("a ", wanted.GetName(), ": \"#name\" of a node in this file, or the path of a file"), reference);
    return nullptr;
}

Object* TreeReader::FindFile(const Data& path, const Type& wanted) {
    const Assets::Named found = Assets::LoadNamed(path.AsText(), wanted);
    if (!found.problem.empty()) Report(found.problem, path.GetLine());
    return found.object;
}

Object* TreeReader::FindCallee(const Data& reference, std::string_view method) {
    Object* found = Find(reference, TypeOf<Object>);
    auto* node = Cast<Node>(found);
    if (!node || TypeOf<Node>.FindMethod(method)) return found;
    std::string names;
    for (Component* component : node->GetComponents()) {
        if (component->GetType().FindMethod(method)) return component;
        names += (names.empty() ? "" : ", ") + std::string(component->GetType().GetName());
    }
    Report(Concat("expected an operation of the components of ", node->GetPath(), " (", names, "), found \"", method,
                  "\""),
           reference.GetLine());
    return nullptr;
}

namespace {

/// Whether a node is the one that a path such as "Mage/Wand" ends at.
bool EndsWith(const Node& node, std::string_view path) {
    const std::size_t slash = path.rfind('/');
    if (node.GetName() != path.substr(slash == std::string_view::npos ? 0 : slash + 1)) return false;
    return slash == std::string_view::npos || (node.GetParent() && EndsWith(*node.GetParent(), path.substr(0, slash)));
}

Node* FindBelow(Node& node, std::string_view path) {
    if (EndsWith(node, path)) return &node;
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling())
        if (Node* found = FindBelow(*child, path)) return found;
    return nullptr;
}

} // namespace

Object* TreeReader::FindHere(std::string_view name, const Type& wanted) {
    // "#" alone is the node itself; a name is looked for below the node first, then further and further around it.
    const std::size_t colon = name.find(':');
    const std::string_view path = name.substr(0, colon);
    Node* node = path.empty() ? currentNode : nullptr;
    for (Node* around = currentNode; around && !node; around = around->GetParent()) node = FindBelow(*around, path);
    for (std::size_t i = 0; i < roots.size() && !node; ++i) node = FindBelow(*roots[i], path);
    if (!node) return nullptr;

    const Type* type = &wanted;
    if (colon != std::string_view::npos) type = Type::Find(name.substr(colon + 1));
    if (!type) return nullptr;
    if (colon == std::string_view::npos && TypeOf<Node>.Is(wanted)) return node;
    for (Component* component : node->GetComponents())
        if (component->GetType().Is(*type) && component->GetType().Is(wanted)) return component;
    return nullptr;
}

} // namespace Zorvan
