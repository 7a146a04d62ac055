#pragma once

#include "tree/domain/GameModeRoot.h"
#include "tree/domain/PlayerInput.h"
#include "tree/pawn/RolePawn.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

/// Writes down what the player wants: "u1" for a use of button 1, "c1" for its cancel.
class TestInput : public PlayerInputLeaf {
    ZORVAN_CLASS(TestInput, PlayerInputLeaf)
public:
    std::vector<std::string> buttons = {"Fire0", "Fire1"};
    std::string heard;
    Vec2 axis = Vec2(0);
    int axisCalls = 0;
    void Use(FPlayerInputProbeContext* context) override { heard += "u" + std::to_string(context->GetIndex()); }
    void Cancel(FPlayerInputProbeContext* context) override { heard += "c" + std::to_string(context->GetIndex()); }
    void Axis(FPlayerInputProbeContext* context) override {
        axis = context->inputAxisVector;
        ++axisCalls;
    }
    const std::vector<std::string>* GetButtons() const override { return &buttons; }
};

/// A hero who only listens to the player.
class TestHero : public RoleConcreteBranch {
    ZORVAN_CLASS(TestHero, RoleConcreteBranch)
public:
    void Edit() override {
        RoleConcreteBranch::Edit();
        leaf->playerInputPointer = New<TestInput>();
    }
};

/// Spawns a hero, lets the current game mode possess it, and returns its input, which notes what it hears.
inline TestInput& PossessHero() {
    Node& node = Node::MakeIn(Scenes::GetTemplates(), "Hero");
    auto& heroClass = node.Add<RolePawn>();
    node.Add<TestHero>();
    node.Add<ActorPoolEntry>();
    RolePawn* pawn = SpawnEntity(&heroClass, FTransform(), nullptr, nullptr);
    GameModeRootBranch::Get()->PossesPlayerPawn(pawn);
    return *Cast<TestInput>(pawn->GetRoleRoot()->GetPlayerInput());
}

} // namespace Zorvan::Game
