#pragma once

#include <vector>

#include "earlier/procedures/ProcedureAffector.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

enum class AimType;
enum class DamageCategory;

/// Lets a bullet play spells at the procedures that it strikes, instead of hitting fighters: a ward that erases shots.
/// The bullet's collider must be set to meet skills.
class HitBulletProcedureAffector : public ProcedureAffector {
    ZORVAN_CLASS(HitBulletProcedureAffector, ProcedureAffector)
public:
    /// With focus and all the spells play at the struck procedure, with none at the affector, and else at its bullet.
    AimType aimType{};
    float tickSpan = 0; ///< Seconds after which a struck source is affected again; 0 for never.

    void Init() override;
    void StartAffect() override;
    /// The bullet calls these when it begins and ceases to touch another procedure.
    void Hit(ProcedureNode& other);
    void Leave(ProcedureNode& other);
    void AffectProcedure(ProcedureNode& other);

private:
    std::vector<Ptr<ProcedureNode>> _sources;      ///< The templates of the procedures that it reacts to.
    bool _selectBattle = false;                    ///< Lets it react to those of the opposite side too.
    std::vector<DamageCategory> _damageCategories; ///< What it reacts to must have one of these; empty for any.
    std::vector<Ptr<Spell>> _procedureSpells;
    bool _fade = false; ///< Fades its bullet when that has struck a source.

    std::vector<Ptr<ProcedureNode>> targetProcedures;
    CoroutineTask hitTask{*this};

    bool IsSelectedOpponent(const ProcedureNode& other) const;
    void Tick();
};

} // namespace Zorvan::Game::Earlier
