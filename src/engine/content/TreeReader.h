#pragma once

#include <string>
#include <vector>

#include "engine/core/Data.h"
#include "engine/core/Values.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

class Asset;

/// Builds nodes and assets from content files. docs/content.md tells authors what the files may say.
///
/// A file is read in two passes. The first makes all nodes and components, so that the second, which fills their
/// fields, finds whatever they refer to, also in files that refer back to this one. Required fields are looked at last,
/// when no file is being read any more.
class TreeReader final : public ReadContext {
public:
    /// Fills a scene from "scenes/<its name>.json".
    static void FillScene(Scene& scene);
    /// Loads a template, an asset, or a file of many assets.
    static Object* Load(const std::string& path);
    /// Reports the required fields that an asset, or the components of a tree, have left empty.
    static void CheckRequired(const std::string& file, Object& object);
    /// Does what FieldReport.h says, where it is known what the file has written.
    static void ReportField(const Component& component, std::string_view field, std::string_view problem,
                            std::size_t item);
    /// Returns what a name such as "Mage/Wand" or "Mage/Wand:Light" means in a tree, or null.
    static Object* FindInTree(Node& root, std::string_view name, const Type& wanted);

    Object* Find(const Data& reference, const Type& wanted) override;
    Object* ReadPart(const Data& record, const Type& wanted, Object* present) override;
    Object* FindCallee(const Data& reference, std::string_view method) override;

private:
    /// A component whose fields the second pass has to fill.
    struct Unfilled {
        Ptr<Component> component;
        const Data* data;
    };
    /// A part with a name of its own, which the first pass has made so that others find it.
    struct NamedPart {
        std::string name;
        int line;
        Ptr<Component> component;
    };

    Scene& scene;
    std::vector<Ptr<Node>> roots;
    std::vector<Unfilled> unfilled;
    std::vector<NamedPart> namedParts;
    /// The parts that the file writes out in fields, with their lines.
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
