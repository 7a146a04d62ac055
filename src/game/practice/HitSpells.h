/*
 * Splits each effect into a branch, which holds the values that content can author, and a leaf,
 * which acts on them. StrikeBranch hands its damage to the leaf once, during Construct; the flash
 * and shake leaves read their branch while they play.
 */
#pragma once

#include "tree/emitter/Attacker.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Game {

// What content lists in the procedures of a hit.

/// Hurts the fighter that was hit.
class StrikeLeaf : public AttackerLeaf {
    ZORVAN_CLASS(StrikeLeaf, AttackerLeaf)
public:
    void Play(FProbe* probe) override;
    void SetDamage(const RandFloat& value) { damage = value; }

private:
    RandFloat damage;
    // Made once for each leaf and filled again at every strike, so its value holds only until the
    // next one.
    Ref<FDamage> record = MakeRef<FDamage>();
};
class StrikeBranch : public Concrete<AttackerBranch, StrikeLeaf> {
    ZORVAN_CLASS(StrikeBranch, Concrete<AttackerBranch, StrikeLeaf>)
public:
    void Construct() override;

private:
    RandFloat damage = {8, 12};
};

/// Lets the body of its owner flash up.
class FlashLeaf : public SpellLeaf {
    ZORVAN_CLASS(FlashLeaf, SpellLeaf)
public:
    void Play(FProbe* probe) override;

private:
    // Keeps hold of the running fade, so that the next Play can stop it.
    RoutineHandle routine;
    Routine Fade();
};
class FlashBranch : public Concrete<SpellBranch, FlashLeaf> {
    ZORVAN_CLASS(FlashBranch, Concrete<SpellBranch, FlashLeaf>)
public:
    void Construct() override;

private:
    friend class FlashLeaf;
    // Looked up below the owner's node during Construct; while it is null, Fade ends at once.
    Ptr<SpriteRenderer> body;
    Color color = Color{1, 1, 1, 1};
    float duration = 0.12f;
};

/// Shakes the view.
class ShakeLeaf : public SpellLeaf {
    ZORVAN_CLASS(ShakeLeaf, SpellLeaf)
public:
    void Play(FProbe* probe) override;
};
class ShakeBranch : public Concrete<SpellBranch, ShakeLeaf> {
    ZORVAN_CLASS(ShakeBranch, Concrete<SpellBranch, ShakeLeaf>)
private:
    friend class ShakeLeaf;
    float strength = 0.1f;
};

} // namespace Zorvan::Game
