#pragma once

#include <string>
#include <vector>

#include "engine/core/Data.h"
#include "engine/core/Values.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

class Asset;

/// Creates nodes and assets from content files, whose format docs/content.md describes.
///
/// Each file is read in two passes. The first creates all nodes and components. The second reads their fields, which
/// may refer to any of these objects, even if two files refer to each other. Required fields are checked last, when no
/// file is being read any more.
class TreeReader final : public ReadContext {
public:
    /// Creates the nodes of a scene from the file "scenes/<its name>.json".
    static void FillScene(Scene& scene);
    /// Loads a content file. Returns the root node of a template, an asset, or an AssetBundle if the file has several
    /// assets. Returns null if the class of the asset is unknown. Throws a DataError if the file is not valid JSON, or
    /// if a template would have to copy itself.
    static Object* Load(const std::string& path);
    /// Logs all required fields that are empty in an asset, or in the components of a node and its descendants. If
    /// files are still being read, checks the fields after the last file.
    static void CheckRequired(const std::string& file, Object& object);
    /// Implements the function with the same name in FieldReport.h.
    static void ReportField(const Component& component, std::string_view field, std::string_view problem,
                            std::size_t item);
    /// Returns the node in the tree of `root` whose path ends with `name`, such as "Mage/Wand", or one of its
    /// components, as in "Mage/Wand:Light". Returns null if there is no such object of the class `wanted`.
    static Object* FindInTree(Node& root, std::string_view name, const Type& wanted);

    Object* Find(const Data& reference, const Type& wanted) override;
    Object* ReadPart(const Data& record, const Type& wanted, Object* present) override;
    Object* FindCallee(const Data& reference, std::string_view method) override;

private:
    /// A component whose fields are read from `data` later, when all components exist.
    struct Unfilled {
        Ptr<Component> component;
        const Data* data;
    };
    /// A component that a file defines inside a field and gives a name. It is created before any field is read, so that
    /// references can find it.
    struct NamedPart {
        std::string name;
        int line;
        Ptr<Component> component;
    };

    Scene& scene;
    std::vector<Ptr<Node>> roots;
    std::vector<Unfilled> unfilled;
    std::vector<NamedPart> namedParts;
    /// All components that the file defines inside fields, with their lines.
    std::vector<std::pair<Ptr<Component>, int>> parts;
    Node* currentNode = nullptr;
    TreeReader* const outer;

    static inline TreeReader* innermost = nullptr;

    TreeReader(std::string file, Scene& scene);
    ~TreeReader() override;

    Object* LoadAsset(const Data& data);
    Object* LoadBundle(const Data& data);
    void FillAsset(const Data& data, Asset& asset);

    Node& MakeNode(const Data& data, Node* parent, const std::string& name);
    void ApplyNode(const Data& data, Node& node);
    void ReadPlace(const Data& data, Node& node);
    void MakeComponents(const Data& data, Node& node);
    void MakeComponent(const Data& className, int number, const Data& fields, Node& node);
    void MakeChildren(const Data& children, Node& node);
    void MakeNamedParts(const Data& value, Node* parent);
    Component& MakePart(const Type& type, const std::string& name, Node* parent);

    void FillFields();
    void Fill(const Data& data, Component& component);
    Object* ReadSharedPart(const Data& record, const Type& wanted);
    Node* FindHere(std::string_view path);
};

} // namespace Zorvan
