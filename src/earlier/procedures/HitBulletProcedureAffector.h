#pragma once

#include <vector>

#include "earlier/procedures/ProcedureAffector.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

enum class AimType;
enum class DamageCategory;

/// Makes a bullet react when it touches other bullets, for example to erase the enemies' shots. The component casts its
/// spells at the touched bullets. The collider of the component's own bullet needs isMeetingSkills = true.
class HitBulletProcedureAffector : public ProcedureAffector {
    ZORVAN_CLASS(HitBulletProcedureAffector, ProcedureAffector)
public:
    /// Says where the spells take effect. `focus` and `all` mean the touched bullet, and `none` means this component's
    /// node. All other values mean the bullet to which this component belongs.
    AimType aimType{};
    /// Seconds after which the spells are cast again while the other bullet still touches this component's bullet. If
    /// 0, the spells are cast once per touch. Only bullets from _sources cause repeated casts.
    float tickSpan = 0;

    void Init() override;
    void StartAffect() override;
    /// Called by the bullet when it touches another bullet or area.
    void Hit(ProcedureNode& other);
    /// Called by the bullet when it no longer touches the other bullet or area.
    void Leave(ProcedureNode& other);
    void AffectProcedure(ProcedureNode& other);

private:
    std::vector<Ptr<ProcedureNode>> _sources; ///< Templates of the bullets and areas to which this affector reacts.
    /// If true, bullets and areas of the opposite side are affected too, even if they are not in _sources.
    bool _selectBattle = false;
    /// If _selectBattle is true, bullets of the opposite side are only affected if their attack has one of these
    /// categories. If the list is empty, all are affected.
    std::vector<DamageCategory> _damageCategories;
    std::vector<Ptr<Spell>> _procedureSpells;
    bool _fade = false; ///< If true, this component's bullet fades after it has touched one of the _sources.

    std::vector<Ptr<ProcedureNode>> targetProcedures;
    CoroutineTask hitTask{*this};

    bool IsSelectedOpponent(const ProcedureNode& other) const;
    void Tick();
};

} // namespace Zorvan::Game::Earlier
