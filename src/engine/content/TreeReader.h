#pragma once

#include <string>
#include <vector>

#include "engine/core/Data.h"
#include "engine/core/Values.h"
#include "engine/scene/Scenes.h"

namespace Zorvan {

/// Builds nodes and assets from content files. docs/content.md tells authors what the files may say.
///
/// A file is read in two passes. The first makes all nodes and components, so that the second, which fills their
/// fields, finds whatever they refer to, also in files that refer back to this one.
class TreeReader final : public ReadContext {
public:
    /// Fills a scene from "scenes/<its name>.json".
    static void FillScene(Scene& scene);
    /// Loads a template or an asset.
    static Object* Load(const std::string& path);

    Object* Find(const Data& reference, const Type& wanted) override;
    Object* FindCallee(const Data& reference, std::string_view method) override;

private:
    struct Part {
        Typed* object;
        const Data* data;
        Node* node;
    };

    Scene& scene;
    std::vector<Node*> roots;
    /// What the second pass has to fill.
    std::vector<Part> parts;
    Node* currentNode = nullptr;

    TreeReader(std::string file, Scene& scene) : ReadContext(std::move(file)), scene(scene) {}

    Node& MakeNode(const Data& data, Node* parent, const std::string& name = {});
    void ApplyNode(const Data& data, Node& node);
    void ReadPlace(const Data& data, Node& node);
    void MakeComponents(const Data& list, Node& node);
    void MakeChildren(const Data& list, Node& node);
    void FillFields();
    Object* FindFile(const Data& path, const Type& wanted);
    Object* FindHere(std::string_view name, const Type& wanted);
};

} // namespace Zorvan
