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

/// Names a place on a role's body. The asset's own name gives the symbol: "pivot", "arm", "body" or "foot".
class RoleSlotAsset : public PropertyAsset {
    ZORVAN_CLASS(RoleSlotAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

/// The nodes of a role's body that others need to find.
struct FRoleSlotData {
    Ptr<Node> _roleRoot;
    /// The middle of the role: aim, sight and distances are measured from here.
    Ptr<Node> _pivot;
    /// Turned towards the aim every frame.
    Ptr<Node> _aimSkill;
    Ptr<Node> _arm;
    /// Carries the animator that moves the body as a whole, when there is one.
    Ptr<Node> bodyRoot;
    /// The point that walks and is chased. The body's model is on it or below it.
    Ptr<Node> _body;
    /// Where the role touches the ground.
    Ptr<Node> foot;
    /// Shown and hidden with the body: its shadow, its light.
    std::vector<Ptr<Node>> _subModels;
    /// They flash with the body when it is hit.
    std::vector<Ptr<Renderer>> _flashPrimitives;

    Node* GetBody() const { return _body; }

    /// By a slot's symbol, letter case included; none for any other name.
    Node* GetSlotNode(std::string_view name) const;
    /// Missing ones too.
    std::array<Node*, 7> EachSlots() const { return {_roleRoot, _pivot, _aimSkill, _arm, bodyRoot, _body, foot}; }

    static void Describe(RecordBuilder<FRoleSlotData>& record);
};

/// Finds the nodes of a body by their slots.
class IRoleSlotFinder {
public:
    virtual ~IRoleSlotFinder() = default;
    virtual Node* GetSlotNode(const RoleSlotAsset* slot) const = 0;
    virtual Node* GetSlotNode(std::string_view name) const = 0;
};

} // namespace Zorvan::Game
