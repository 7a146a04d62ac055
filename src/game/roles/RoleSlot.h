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

/// Identifies one of the nodes in FRoleSlotData. Its symbol is the name of the asset: "pivot", "arm", "body" or "foot".
class RoleSlotAsset : public PropertyAsset {
    ZORVAN_CLASS(RoleSlotAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

/// The nodes of a role's body that wands, effects and other roles refer to.
struct FRoleSlotData {
    Ptr<Node> _roleRoot;
    /// The center of the role. Aim, sight and distances are measured from here.
    Ptr<Node> _pivot;
    /// The node that is rotated towards the aim every frame.
    Ptr<Node> _aimSkill;
    Ptr<Node> _arm;
    /// A node whose animator moves the whole body. May be null.
    Ptr<Node> bodyRoot;
    /// The node whose position counts when the role walks or is chased. The picture of the body is on this node or
    /// below it.
    Ptr<Node> _body;
    /// The place where the role touches the ground.
    Ptr<Node> foot;
    /// Nodes that are shown and hidden together with the body: its shadow and its light.
    std::vector<Ptr<Node>> _subModels;
    /// Additional renderers that flash together with the body when it is hit.
    std::vector<Ptr<Renderer>> _flashPrimitives;

    /// Returns the node of the slot "pivot", "arm", "body" or "foot", or null for any other name.
    Node* GetSlotNode(std::string_view name) const;
    /// Returns the nodes of all slots. A slot that content has not set is null.
    std::array<Node*, 7> EachSlots() const { return {_roleRoot, _pivot, _aimSkill, _arm, bodyRoot, _body, foot}; }

    static void Describe(RecordBuilder<FRoleSlotData>& record);
};

/// Interface for classes that find the nodes of a role by their slots.
class IRoleSlotFinder {
public:
    virtual ~IRoleSlotFinder() = default;
    virtual Node* GetSlotNode(const RoleSlotAsset* slot) const = 0;
    virtual Node* GetSlotNode(std::string_view name) const = 0;
};

} // namespace Zorvan::Game
