#include "engine/content/TreeReader.h"

#include <cctype>
#include <span>

#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Layers.h"

namespace Zorvan {

namespace {

/// Parses a content file. If the file is invalid, throws a DataError that names the file and the line.
Data Parse(const std::string& path) {
    try {
        return Data::Parse(Assets::ReadText(path));
    } catch (const DataError& error) {
        throw DataError(Concat(path, ":", error.GetLine(), ": ", error.what()), error.GetLine());
    }
}

/// A template or an asset that is being read. `outer` is the template or asset that refers to this one and is still
/// being read, or null.
struct Reading {
    const std::string_view path; ///< The path of the template. Empty for an asset.
    /// False while the nodes of a template are being created, true while fields are being read.
    bool isMade = false;
    const Reading* const outer = std::exchange(innermost, this);
    ~Reading() { innermost = outer; }
    static inline const Reading* innermost = nullptr;

    /// Called before a template is loaded. Returns true if the template is needed to create its own nodes, directly or
    /// through other templates. This is an error.
    static bool IsBeingMade(std::string_view path) {
        for (const Reading* reading = innermost; reading && !reading->isMade; reading = reading->outer)
            if (reading->path == path) return true;
        return false;
    }
    /// Returns true while the fields of the template with this path are being read. Other files may refer to the
    /// template, but must not copy it, because the copy would lack the remaining fields.
    static bool IsBeingFilled(std::string_view path) {
        for (const Reading* reading = innermost; reading; reading = reading->outer)
            if (reading->isMade && reading->path == path.substr(0, path.find('#'))) return true;
        return false;
    }
};

/// Represents a file with several assets. Each of them also has its own path.
class AssetBundle : public Asset {
    ZORVAN_CLASS(AssetBundle, Asset)
};

int openReaders = 0;
std::vector<std::pair<std::string, Ptr<Object>>> waitingChecks;

bool NamesComponent(std::string_view member) {
    return !member.empty() && std::isupper(static_cast<unsigned char>(member.front()));
}

Data Without(Data record, std::string_view name) {
    std::erase_if(record.GetMembers(), [&](const Data::Member& member) { return member.first == name; });
    return record;
}

Data TextAt(std::string_view text, int line) {
    Data data(text);
    data.SetLine(line);
    return data;
}

void ReportUnset(const std::string& place, const Object& object) {
    for (const std::string& field : FindUnsetFields(object))
        Log::Error(place, object.GetType().GetName(), ".", field, " must be set");
}

void TellFieldsRead(const Node& root) {
    // The loop uses a copy of this list that contains Ptr, because OnFieldsRead may delete other components.
    const std::vector<Component*> all = root.GetAllBelow<Component>();
    for (const Ptr<Component>& component : std::vector<Ptr<Component>>(all.begin(), all.end())) {
        if (!component) continue;
        const OwnerScope scope(component);
        component->OnFieldsRead();
    }
}

/// Returns true if `part` may have been defined inside a field of a component on `node`. Such parts have nodes of their
/// own, which are children of `node` or of one of its ancestors.
bool IsPartOf(const Component& part, const Node* node) {
    while (node && node != part.GetNode().GetParent()) node = node->GetParent();
    return node != nullptr;
}

/// Returns true if the path of a node ends with the given path, such as "Mage/Wand".
bool EndsWith(const Node& node, std::string_view path) {
    const std::size_t slash = path.rfind('/');
    if (node.name != path.substr(slash == std::string_view::npos ? 0 : slash + 1)) return false;
    return slash == std::string_view::npos || (node.GetParent() && EndsWith(*node.GetParent(), path.substr(0, slash)));
}

Node* FindBelow(Node& node, std::string_view path) {
    if (EndsWith(node, path)) return &node;
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling())
        if (Node* found = FindBelow(*child, path)) return found;
    return nullptr;
}

/// Returns the object on `node` to which the reference `name` refers, or null. "Wand:Light" refers to the component of
/// the class Light. "Wand" refers to the node if `wanted` allows a node, otherwise to the first component of the class
/// `wanted`.
Object* PickOn(Node* node, std::string_view name, const Type& wanted) {
    const std::size_t colon = name.find(':');
    const Type* type = colon == std::string_view::npos ? &wanted : Type::Find(name.substr(colon + 1));
    if (!node || !type) return nullptr;
    if (colon == std::string_view::npos && TypeOf<Node>.Is(wanted)) return node;
    for (Component* component : node->GetComponents())
        if (component->GetType().Is(*type) && component->GetType().Is(wanted)) return component;
    return nullptr;
}

/// Returns the first member with the given name in a record or in the records inside it, or null.
const Data* FindMember(const Data& record, std::string_view name) {
    if (const Data* member = record.Find(name)) return member;
    for (const auto& [key, value] : record.GetMembers())
        if (const Data* member = FindMember(value, name)) return member;
    return nullptr;
}

std::string ListComponents(const Node& node) {
    std::string names;
    for (const Component* component : node.GetComponents())
        names += Concat(names.empty() ? "" : ", ", component->GetType().GetName());
    return names.empty() ? "no components" : names;
}

/// Returns the first component of a class on a node if `number` is 1, the second if it is 2, and so on. Counts only
/// components of exactly this class. If there are too few, counts again and includes subclasses. Returns null if there
/// are still too few.
Component* FindInherited(const Node& node, const Type& type, int number) {
    for (const bool isExact : {true, false}) {
        int count = 0;
        for (Component* component : node.GetComponents())
            if ((isExact ? &component->GetType() == &type : component->GetType().Is(type)) && ++count == number)
                return component;
    }
    return nullptr;
}

} // namespace

TreeReader::TreeReader(std::string file, Scene& scene)
    : ReadContext(std::move(file)), scene(scene), outer(std::exchange(innermost, this)) {
    ++openReaders;
}

TreeReader::~TreeReader() {
    innermost = outer;
    if (--openReaders > 0) return;
    for (const auto& [file, object] : std::exchange(waitingChecks, {}))
        if (object) CheckRequired(file, *object);
}

void TreeReader::CheckRequired(const std::string& file, Object& object) {
    if (openReaders > 0) return void(waitingChecks.emplace_back(file, &object));
    const auto* root = object.As<Node>();
    if (!root) return ReportUnset(file + ": ", object);
    for (const Component* component : root->GetAllBelow<Component>()) {
        const Node& node = component->GetNode();
        ReportUnset(file + ": " + (&node == root && root->IsTemplate() ? "" : node.GetPath().substr(1) + "."),
                    *component);
    }
}

void TreeReader::FillScene(Scene& scene) {
    const std::string path = "scenes/" + scene.GetName() + ".json";
    if (!Assets::Exists(path)) return Log::Error(path, ": there is no such scene in the content folders");
    try {
        const Data data = Parse(path);
        TreeReader reader(path, scene);
        for (const auto& [name, value] : data.GetMembers())
            if (name != "children")
                reader.Report("a scene has only \"children\", not \"" + name + "\"", value.GetLine());
        const Data& children = data["children"];
        if (!children.IsList() && !children.IsRecord()) reader.Expected("a scene: {\"children\": {…}}", data);
        for (const auto& [name, child] : children.GetMembers()) reader.MakeNode(child, nullptr, name);
        for (const Data& child : children.GetItems()) reader.MakeNode(child, nullptr, {});
        reader.FillFields();
        for (const Ptr<Node>& root : reader.roots) CheckRequired(path, *root);
    } catch (const DataError& error) {
        Log::Error(error.what());
    }
}

Object* TreeReader::Load(const std::string& path) {
    const Data data = Parse(path);
    TreeReader reader(path, Scenes::GetTemplates());
    if (data["assets"].IsRecord()) return reader.LoadBundle(data);
    if (!data["type"].IsNone()) return reader.LoadAsset(data);

    if (Reading::IsBeingMade(path)) throw DataError(path + ": this template is made from itself", 0);
    Reading reading{path};
    const std::size_t begin = path.rfind('/') + 1;
    Node& root = reader.MakeNode(data, nullptr, path.substr(begin, path.rfind('.') - begin));
    Assets::Remember(path, root); // before FillFields, because fields may refer to this path
    reading.isMade = true;
    reader.FillFields();
    return &root;
}

// Functions that load assets.

namespace {

Asset* MakeAsset(const Type* type, const std::string& path) {
    if (!type) return nullptr;
    const OwnerScope making;
    auto* asset = static_cast<Asset*>(type->Make());
    Assets::Add(path, *asset);
    return asset;
}

} // namespace

Object* TreeReader::LoadAsset(const Data& data) {
    Asset* asset = MakeAsset(FindNamedType(data, TypeOf<Asset>, *this), GetFile());
    if (asset) FillAsset(data, *asset);
    return asset;
}

Object* TreeReader::LoadBundle(const Data& data) {
    for (const auto& [name, value] : data.GetMembers())
        if (name != "type" && name != "assets")
            Report("a file of many assets has \"assets\", and \"type\" for those that name none", value.GetLine());
    auto* bundle = new AssetBundle;
    Assets::Add(GetFile(), *bundle);
    const auto& members = data["assets"].GetMembers();
    std::vector<Asset*> assets;
    for (const auto& [name, record] : members) {
        Place place(*this, name);
        const Data& typed = record.IsRecord() && record["type"].IsNone() && data["type"].IsText() ? data : record;
        assets.push_back(MakeAsset(FindNamedType(typed, TypeOf<Asset>, *this), GetFile() + "#" + name));
    }
    for (std::size_t i = 0; i < assets.size(); ++i) {
        Place place(*this, members[i].first);
        if (assets[i]) FillAsset(members[i].second, *assets[i]);
    }
    return bundle;
}

void TreeReader::FillAsset(const Data& data, Asset& asset) {
    const Reading reading{.path = {}, .isMade = true};
    const std::size_t firstPart = roots.size();
    MakeNamedParts(data, nullptr);
    ReadObject(data, asset, *this);
    for (const Ptr<Node>& part : std::span(roots).subspan(firstPart)) {
        TellFieldsRead(*part);
        CheckRequired(asset.GetPath(), *part);
    }
    const OwnerScope scope(&asset);
    asset.OnLoaded();
    CheckRequired(asset.GetPath(), asset);
}

// The first pass over a file creates the nodes and components.

Node& TreeReader::MakeNode(const Data& data, Node* parent, const std::string& name) {
    Node* node = nullptr;
    const Data& from = data["from"];
    const bool isPath = from.IsText() && !from.AsText().empty() && !from.AsText().starts_with('#');
    if (isPath && Reading::IsBeingFilled(from.AsText())) {
        Report(from.AsText() + " cannot be copied here, since one of its own fields leads here; move what both have " +
                   "in common to a template of its own",
               from.GetLine());
    } else if (isPath) {
        const Assets::Named original = Assets::LoadBase(from.AsText());
        if (!original.problem.empty()) Report(original.problem, from.GetLine());
        if (original.object) node = &CopyTree(static_cast<const Node&>(*original.object), scene, parent);
    } else if (!from.IsNone()) {
        Expected("the path of a template", from);
    }
    const bool isWhole = node || from.IsNone();
    if (!node) node = parent ? &Node::Make("Node", parent) : &Node::MakeIn(scene, "Node");
    if (!name.empty()) node->name = name;
    if (!parent) roots.push_back(node);
    ApplyNode(data, *node);
    // If the template is missing, an inactive node takes its place, so that references still find a node.
    if (!isWhole) node->SetActive(false);
    return *node;
}

void TreeReader::ApplyNode(const Data& data, Node& node) {
    if (!data.IsRecord()) return Expected("a node: {\"position\": …, \"Light\": {…}, \"children\": {…}}", data);
    if (data["name"].IsText()) node.name = data["name"].AsText();
    const std::string name = node.name;
    Place place(*this, name);
    ReadPlace(data, node);
    const std::size_t first = unfilled.size();
    MakeComponents(data, node);
    const std::size_t end = unfilled.size();
    MakeChildren(data["children"], node);
    for (std::size_t i = first; i < end; ++i) MakeNamedParts(*unfilled[i].data, &node);
}

void TreeReader::ReadPlace(const Data& data, Node& node) {
    for (const auto& [name, value] : data.GetMembers()) {
        Place place(*this, name);
        if (name == "name" || name == "tag") {
            std::string text;
            KindOf<std::string>().Read(value, &text, *this);
            if (name == "tag") node.tag = text;
        } else if (name == "layer") {
            int layer = -1;
            for (const Layers::Name& entry : Layers::Names)
                if (value.IsText() && value.AsText() == entry.name) layer = entry.layer;
            if (value.IsInteger() && value.AsInteger() >= 0 && value.AsInteger() < 32)
                layer = static_cast<int>(value.AsInteger());
            if (layer < 0)
                Expected("a layer: default, sprite, block, wall, skill, cameraBounds, or 0 to 31", value);
            else
                node.layer = layer;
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
        } else if (name != "from" && name != "components" && name != "children" && name != "remove" &&
                   !NamesComponent(name)) {
            Report("a node has no such member; it has: name, tag, layer, active, position, rotation, scale, from, "
                   "children, and components by their classes",
                   value.GetLine());
        }
    }
}

void TreeReader::MakeComponents(const Data& data, Node& node) {
    for (const auto& [member, fields] : data.GetMembers()) {
        if (!NamesComponent(member)) continue;
        const std::size_t sign = member.find('#');
        const int number = sign == std::string::npos ? 1 : std::atoi(member.c_str() + sign + 1);
        MakeComponent(TextAt(member.substr(0, sign), fields.GetLine()), number, fields, node);
    }
    // In a list, the first entry of a class changes the node's first component of that class, the second entry its
    // second one, and so on. Missing components are added.
    const Data& list = data["components"];
    if (!list.IsNone() && !list.IsList()) return Expected("a list of components", list);
    std::map<std::string, int> counts;
    for (const Data& item : list.GetItems()) {
        int& count = counts[item["type"].AsText()];
        if (!item["type"].IsText())
            Expected("a component: {\"type\": …}", item);
        else if (item["remove"].AsBool())
            MakeComponent(item["type"], count + 1, Data(), node);
        else
            MakeComponent(item["type"], ++count, item, node);
    }
}

void TreeReader::MakeComponent(const Data& className, int number, const Data& fields, Node& node) {
    Data named = Data::Record();
    named.Set("type", className);
    const Type* type = FindNamedType(named, TypeOf<Component>, *this);
    if (!type) return;
    if (!fields.IsNone() && !fields.IsRecord()) return Expected("the component's fields, {…}, or null", fields);

    // Returns true if an entry of the file has already changed the component. No other entry may then change it.
    auto isWritten = [&](const Component* component) {
        return std::ranges::any_of(unfilled, [&](const Unfilled& entry) { return entry.component == component; });
    };
    Component* component = FindInherited(node, *type, number);
    if (component && isWritten(component)) component = nullptr;
    if (fields.IsNone()) {
        if (!component) return Report(Concat("there is no ", type->GetName(), " to take away"), className.GetLine());
        return component->DestroyNow();
    }
    for (std::size_t i = 0; !component && number == 1 && i < node.GetComponents().size(); ++i)
        if (Component* base = node.GetComponents()[i]; type->Is(base->GetType()) && !isWritten(base))
            component = &Specialise(*base, *type);
    unfilled.push_back({component ? component : &node.AddComponent(*type), &fields});
}

void TreeReader::MakeChildren(const Data& children, Node& node) {
    if (!children.IsNone() && !children.IsList() && !children.IsRecord())
        return Expected("nodes by their names: {\"Body\": {…}}", children);
    std::vector<Node*> inherited = node.GetChildren();
    auto make = [&](const std::string& name, const Data& data) {
        const auto found = std::ranges::find(inherited, name, &Node::name);
        Node* child = found == inherited.end() ? nullptr : *found;
        if (child) inherited.erase(found);
        if (data.IsNone() || data["remove"].AsBool()) {
            if (!child) return Report("there is no child \"" + name + "\" to take away", data.GetLine());
            child->DestroyNow();
        } else if (!child) {
            MakeNode(data, &node, name);
        } else if (data["from"].IsNone()) {
            ApplyNode(data, *child);
        } else {
            Replace(*child, MakeNode(data, &node, name));
        }
    };
    for (const auto& [name, data] : children.GetMembers()) make(name, data);
    for (const Data& data : children.GetItems()) make(data["name"].AsText(), data);
}

void TreeReader::MakeNamedParts(const Data& value, Node* parent) {
    auto visit = [&](const Data& inner) {
        if (!inner["from"].IsNone()) return; // ReadSharedPart creates the parts of copied templates
        const Type* type = inner["name"].IsText() ? FindType(inner["type"].AsText(), TypeOf<Component>) : nullptr;
        const std::string& name = inner["name"].AsText();
        if (type) namedParts.push_back({name, inner.GetLine(), &MakePart(*type, name, parent)});
        MakeNamedParts(inner, parent);
    };
    for (const Data::Member& member : value.GetMembers()) visit(member.second);
    for (const Data& item : value.GetItems()) visit(item);
}

Component& TreeReader::MakePart(const Type& type, const std::string& name, Node* parent) {
    const std::string nodeName = name.empty() ? Concat("(", type.GetName(), ")") : name;
    Node* inherited = parent && !name.empty() ? parent->FindChild(name) : nullptr;
    Node& node = parent ? Node::Make(nodeName, parent) : Node::MakeIn(scene, nodeName);
    if (!parent) roots.push_back(&node);
    Component& part = node.AddComponent(type);
    if (inherited && inherited->GetComponents().size() == 1) Replace(*inherited, node);
    return part;
}

// The second pass fills the fields. They may refer to any node or component that the first pass has created.

void TreeReader::FillFields() {
    for (const auto& [component, data] : unfilled) {
        if (!component) continue;
        const std::string path = component->GetNode().GetPath().substr(1);
        Place node(*this, path), type(*this, component->GetType().GetName());
        Fill(*data, *component);
    }
    for (const Ptr<Node>& root : roots) TellFieldsRead(*root);
}

void TreeReader::ReportField(const Component& component, std::string_view field, std::string_view problem,
                             std::size_t item) {
    TreeReader* const reader = innermost;
    if (!reader) return Log::Error(component.GetNode().GetPath(), ": ", field, ": ", problem);
    int line = 0;
    std::string name(field);
    const auto written =
        std::ranges::find_if(reader->unfilled, [&](const Unfilled& entry) { return entry.component == &component; });
    if (written != reader->unfilled.end()) {
        const Data* value = FindMember(*written->data, field);
        line = value ? value->GetLine() : written->data->GetLine();
        if (value && item < value->GetItems().size()) {
            line = value->GetItems()[item].GetLine();
            name += Concat("[", item, "]");
        }
    } else {
        const auto part = std::ranges::find_if(reader->parts, [&](auto& entry) { return entry.first == &component; });
        if (part == reader->parts.end()) return; // copied from a template, for which the error was logged
        line = part->second;
    }
    const std::string path = component.GetNode().GetPath().substr(1);
    Place node(*reader, path), type(*reader, component.GetType().GetName()), member(*reader, name);
    reader->Report(std::string(problem), line);
}

void TreeReader::Fill(const Data& data, Component& component) {
    Node* const outer = std::exchange(currentNode, &component.GetNode());
    ReadObject(data, component, *this);
    currentNode = outer;
}

Object* TreeReader::ReadPart(const Data& record, const Type& wanted, Object* present) {
    if (!record["from"].IsNone() || !wanted.Is(TypeOf<Component>)) return ReadSharedPart(record, wanted);

    const auto named = std::ranges::find_if(namedParts, [&](const NamedPart& part) {
        return part.line == record.GetLine() && part.name == record["name"].AsText();
    });
    Component* part = Cast<Component>(present);
    // A record without "type" changes the part that the node has copied from a template, if there is one. Otherwise the
    // record gets a new part.
    if (!part || !record["type"].IsNone() || !IsPartOf(*part, currentNode)) {
        const Type* type = FindNamedType(record, wanted, *this);
        if (!type) return nullptr;
        const bool isMade = named != namedParts.end() && named->component && &named->component->GetType() == type;
        part = isMade ? named->component.Get() : &MakePart(*type, record["name"].AsText(), currentNode);
    }
    Fill(part->GetType().FindField("name") ? record : Without(record, "name"), *part);
    parts.emplace_back(part, record.GetLine());
    return part;
}

Object* TreeReader::ReadSharedPart(const Data& record, const Type& wanted) {
    // The object is created only once, even if the scene that contains it is loaded several times.
    const std::string place = Concat(GetFile(), ":", record.GetLine()), key = place + record.ToJson();
    if (Object* known = Assets::GetKnown(key)) {
        auto* node = known->As<Node>();
        return node ? PickOn(node, {}, wanted) : known;
    }
    TreeReader reader(GetFile(), Scenes::GetTemplates());
    if (record["from"].IsNone() && wanted.Is(TypeOf<Asset>)) {
        const Type* type = FindNamedType(record, wanted, *this);
        const bool isNamed = type && record["name"].IsText() && !type->FindField("name");
        Asset* asset = MakeAsset(type, isNamed ? place + "#" + record["name"].AsText() : place);
        if (!asset) return nullptr;
        Assets::Remember(key, *asset);
        reader.FillAsset(isNamed ? Without(record, "name") : record, *asset);
        return asset;
    }
    Node& root = reader.MakeNode(record, nullptr, {});
    Assets::Remember(key, root);
    reader.FillFields();
    CheckRequired(place, root);
    Object* found = PickOn(&root, {}, wanted);
    if (!found) Report(Concat("expected a ", wanted.GetName(), ", found a template without one"), record.GetLine());
    return found;
}

Object* TreeReader::Find(const Data& reference, const Type& wanted) {
    const std::string& text = reference.AsText();
    const bool isHere = text.starts_with('#');
    if (!isHere && text.find('.') == std::string::npos) {
        Expected(Concat("a ", wanted.GetName(), ": \"#name\" of a node in this file, or the path of a file"),
                 reference);
        return nullptr;
    }
    const std::string_view name = std::string_view(text).substr(1);
    Node* node = isHere ? FindHere(name.substr(0, name.find(':'))) : nullptr;
    if (Object* found = PickOn(node, name, wanted)) return found;
    if (!isHere || Assets::GetKnown(GetFile() + text)) {
        const Assets::Named found = Assets::LoadNamed(isHere ? GetFile() + text : text, wanted);
        if (!found.problem.empty()) Report(found.problem, reference.GetLine());
        return found.object;
    }
    Report(node ? Concat("expected a ", wanted.GetName(), ", but \"", text, "\" has: ", ListComponents(*node))
                : Concat("nothing in this file is named \"", name, "\""),
           reference.GetLine());
    return nullptr;
}

Object* TreeReader::FindCallee(const Data& reference, std::string_view method) {
    Object* found = Find(reference, TypeOf<Object>);
    auto* node = Cast<Node>(found);
    if (!node || TypeOf<Node>.FindMethod(method)) return found;
    for (Component* component : node->GetComponents())
        if (component->GetType().FindMethod(method)) return component;
    Report(Concat("expected an operation of the components of ", node->GetPath(), " (", ListComponents(*node),
                  "), found \"", method, "\"; content may call what a class lists in ZORVAN_METHODS"),
           reference.GetLine());
    return nullptr;
}

Node* TreeReader::FindHere(std::string_view path) {
    // An empty path means the current node. Otherwise searches the current node and everything below it, then does the
    // same with its parent and so on, and finally searches the other trees of the file.
    Node* node = path.empty() ? currentNode : nullptr;
    for (Node* around = currentNode; around && !node; around = around->GetParent()) node = FindBelow(*around, path);
    for (std::size_t i = 0; i < roots.size() && !node; ++i) node = FindBelow(*roots[i], path);
    return node;
}

Object* TreeReader::FindInTree(Node& root, std::string_view name, const Type& wanted) {
    const std::string_view path = name.substr(0, name.find(':'));
    return PickOn(path.empty() ? &root : FindBelow(root, path), name, wanted);
}

} // namespace Zorvan
