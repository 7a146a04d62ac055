#pragma once

#include <vector>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PieceGrid.h"
#include "engine/scene/CallbackOrder.h"

namespace Zorvan {

/// Knows where all present colliders stand and finds those near a place.
///
/// Bullets and spells, all that lies on the layer Skill, are the swarm: there may be thousands of them, nearly all move
/// at every step, and none meets another of its kind. So they only stand in a list, and each asks the grid, which holds
/// everybody else, whom it meets. The few skills that are set to meet skills stand in the grid.
class ColliderIndex {
public:
    static ColliderIndex& Get();

    void Enter(Collider& collider);
    void Leave(Collider& collider);
    /// Takes a collider out of its list for good, at the latest before it is freed.
    void Forget(Collider& collider);
    void PutIntoGrid(ColliderPiece& piece) { grid.Put(piece); }
    void TakeFromGrid(Collider& collider);

    /// Brings all colliders to where their nodes stand now, also if those have changed their layer. Each physics step
    /// calls it once.
    void Refresh();

    /// Calls the function with each collider, in the order in which they first came in.
    template<class Function> void ForEachInGrid(Function&& function) { ForEach(others, function); }
    template<class Function> void ForEachInSwarm(Function&& function) { ForEach(swarm, function); }
    /// Calls the function with each piece in the grid whose bounds meet the given ones.
    template<class Function> void FindInGrid(const Bounds& bounds, Function&& function) { grid.Find(bounds, function); }
    /// Calls the function with each piece whose bounds meet the given ones and whose collider the filter admits. It
    /// looks where the nodes stand at this moment.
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
