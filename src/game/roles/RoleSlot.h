#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Node.h"
#include "tree/stat/Property.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game {

/// Names a place on a role's body. Its symbol is the name of the asset: "pivot", "arm", "body" or "foot".
class RoleSlotAsset : public PropertyAsset {
    ZORVAN_CLASS(RoleSlotAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

/// The nodes of a role's body that wands, effects and other roles refer to.
struct FRoleSlotData {
    Ptr<Node> _roleRoot;
    /// The middle of the role, from which aim, sight and distances are measured.
    Ptr<Node> _pivot;
    /// The node that is turned towards the aim in every frame.
    Ptr<Node> _aimSkill;
    Ptr<Node> _arm;
    /// The node whose animator moves the body as a whole. May be null.
    Ptr<Node> bodyRoot;
    /// The point that walks, and that enemies chase. The picture of the body is on it or below it.
    Ptr<Node> _body;
    /// The place where the role touches the ground.
    Ptr<Node> foot;
    /// What is shown and hidden together with the body: its shadow and its light.
    std::vector<Ptr<Node>> _subModels;
    /// Further pictures that flash together with the body when it is hit.
    std::vector<Ptr<Renderer>> _flashPrimitives;

    /// Returns the node for the symbol of a slot, and null for any other name. Upper and lower case differ.
    Node* GetSlotNode(std::string_view name) const;
    /// Returns all slots. Those that are missing are null.
    std::array<Node*, 7> EachSlots() const { return {_roleRoot, _pivot, _aimSkill, _arm, bodyRoot, _body, foot}; }

    static void Describe(RecordBuilder<FRoleSlotData>& record);
};

/// Implemented by whatever can find the nodes of a body by their slots.
class IRoleSlotFinder {
public:
    virtual ~IRoleSlotFinder() = default;
    virtual Node* GetSlotNode(const RoleSlotAsset* slot) const = 0;
    virtual Node* GetSlotNode(std::string_view name) const = 0;
};

} // namespace Zorvan::Game
