#pragma once

#include <vector>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PieceGrid.h"
#include "engine/scene/CallbackOrder.h"

namespace Zorvan {

/// Stores all colliders that can be touched, and finds those within given bounds.
///
/// The swarm consists of the colliders on the layer Skill, such as those of bullets and spells, except colliders with
/// isMeetingSkills. The swarm may have thousands of colliders. Nearly all of them move in every physics step, and they
/// do not touch each other. So they are only kept in a list, and each of them searches the grid, which contains all
/// other colliders.
class ColliderIndex {
public:
    static ColliderIndex& Get();

    void Enter(Collider& collider);
    void Leave(Collider& collider);
    /// Removes a collider from the list that contains it. Must be called before the collider is freed.
    void Forget(Collider& collider);
    void PutIntoGrid(ColliderPiece& piece) { grid.Put(piece); }
    void TakeFromGrid(Collider& collider);

    /// Updates all colliders to the present positions and layers of their nodes. Called once per physics step.
    void Refresh();

    /// Calls the function with each collider in the grid, in the order in which they were first added.
    template<class Function> void ForEachInGrid(Function&& function) { ForEach(others, function); }
    /// Calls the function with each collider in the swarm (see ColliderIndex), in the order in which they were first
    /// added.
    template<class Function> void ForEachInSwarm(Function&& function) { ForEach(swarm, function); }
    /// Calls the function with each piece in the grid whose bounds overlap the given ones.
    template<class Function> void FindInGrid(const Bounds& bounds, Function&& function) { grid.Find(bounds, function); }
    /// Calls the function with each piece whose bounds overlap the given ones and whose collider passes the filter.
    /// Uses the present positions of the nodes.
    template<class Function> void Find(const Bounds& bounds, const ContactFilter& filter, Function&& function);

private:
    CallbackOrder swarm, others;
    PieceGrid grid;
    /// Colliders whose nodes have changed their layer since the last refresh.
    std::vector<Collider*> strays;

    template<class Function> static void ForEach(CallbackOrder& order, Function&& function) {
        order.ForEach([&](Component& component) { function(static_cast<Collider&>(component)); });
    }
};

template<class Function>
void ColliderIndex::Find(const Bounds& bounds, const ContactFilter& filter, Function&& function) {
    auto findAdmitted = [&](ColliderPiece& piece) {
        const Collider& collider = *piece.collider;
        if ((filter.layerMask >> collider.GetNode().layer & 1) && (filter.useTriggers || !collider.IsTrigger()))
            function(piece);
    };
    ForEachInGrid([](Collider& collider) { collider.Follow(); });
    grid.Find(bounds, findAdmitted);
    if (!(filter.layerMask >> Layers::Skill & 1)) return;
    ForEachInSwarm([&](Collider& collider) {
        collider.Follow();
        for (ColliderPiece& piece : collider.pieces)
            if (piece.bounds.Meets(bounds)) findAdmitted(piece);
    });
}

} // namespace Zorvan
