#pragma once

#include <string>
#include <vector>

#include "game/practice/Fighter.h"
#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

class ItemAbility;
class MageBranch;
class WandBranch;

/// Hands the player's wishes to the mage: the stick walks, each button uses a wand.
class MageInputLeaf : public PlayerInputLeaf {
    ZORVAN_CLASS(MageInputLeaf, PlayerInputLeaf)
public:
    void Use(FPlayerInputProbeContext* context) override;
    void Cancel(FPlayerInputProbeContext* context) override;
    void Axis(FPlayerInputProbeContext* context) override;
    const std::vector<std::string>* GetButtons() const override;

private:
    MageBranch& GetMage() const;
};

/// The player's fighter. It holds its wands in one hand, which points to where the player aims.
class MageLeaf : public FighterLeaf {
    ZORVAN_CLASS(MageLeaf, FighterLeaf)
public:
    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    /// The gesture of casting.
    void Wave(bool value);
    void Steer(Vec2 direction) { steering = direction; }

    /// None for a number without a wand.
    WandBranch* GetWand(int number) const;
    const std::vector<Ptr<WandBranch>>& GetWands() const { return wands; }

private:
    Vec2 steering = Vec2(0), aim = Vec2(1, 0);
    std::vector<Ptr<WandBranch>> wands;

    void Aim();
};

class MageBranch : public Concrete<FighterBranch, MageLeaf> {
    ZORVAN_CLASS(MageBranch, Concrete<FighterBranch, MageLeaf>)
public:
    MageLeaf* GetLeaf() const { return leaf; }

private:
    friend class MageInputLeaf;
    friend class MageLeaf;
    /// The names of the buttons, and the wand for each.
    std::vector<std::string> buttons;
    std::vector<Ptr<ItemAbility>> wands;
    Ptr<Node> hand;
};

} // namespace Zorvan::Game
