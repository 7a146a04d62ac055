/*
 * Manages the life of a hit record: SetCreater starts it anew, and Finish clears the outcome while
 * the attack values stay for the next hit. The owner, the body and the skill group are looked up
 * through the creater at each call. Add and Assign handle different fields: Add sums up numbers,
 * while Assign overwrites states and lists.
 */
#include "earlier/damage/Damage.h"

#include "earlier/bullets/Bullet.h"
#include "earlier/emitters/Emitter.h"

namespace Zorvan::Game::Earlier {

void Damage::SetCreater(SkillComponent* creater) {
    _creater = creater;
    Reset();
}

BattleCharacter* Damage::GetOwner() const { return _creater ? _creater->GetOwner() : nullptr; }
ProxySkill* Damage::GetProxy() const { return _creater ? _creater->GetProxy() : nullptr; }

SkillGroupId Damage::GetGroupId() const {
    Skill* origin = _creater ? _creater->skill.Get() : nullptr;
    // A bullet does not answer for itself: the search goes on to the root of the skill that its
    // emitter belongs to. If the emitter or its skill is missing, the group is `body`.
    if (const ProcedureNode* bullet = Cast<Bullet>(origin)) {
        const Emitter* emitter = bullet->GetCreater();
        origin = emitter && emitter->skill ? emitter->skill->GetRoot() : nullptr;
    }
    return origin ? origin->GetGroupId() : SkillGroupId::body;
}

void Damage::Reset() {
    baseValue = 0;
    baseScale = 100;
    armorCrack = armorBreak = 0;
    hitStun = breakStun = directRate = criticalRate = criticalPower = procedureRate = elitePower = 0;
    attackDead = false;
    categories = {};
    flags = {};
    elements = {};
    state = DamageState::usual;
    defenceState = DefenceState::usual;
}

void Damage::Finish() {
    value = 0;
    valuePlus = 0;
    state = DamageState::usual;
    defenceState = DefenceState::usual;
}

void Damage::Add(const Damage& other) {
    baseValue = baseValue + other.baseValue;
    baseConstantValue = baseConstantValue + other.baseConstantValue;
    baseScale += other.baseScale;
    armorCrack += other.armorCrack;
    armorBreak += other.armorBreak;
    hitStun += other.hitStun;
    breakStun += other.breakStun;
    directRate += other.directRate;
    criticalRate += other.criticalRate;
    criticalPower += other.criticalPower;
    procedureRate += other.procedureRate;
    elitePower += other.elitePower;
}

void Damage::Assign(const Damage& other) {
    state = other.state;
    defenceState = other.defenceState;
    categories = other.categories;
    flags = other.flags;
    elements = other.elements;
}

Ref<Damage> Damage::Clone() const {
    const Ref<Damage> clone = MakeRef<Damage>();
    clone->aimTarget = aimTarget;
    // This must come before Assign and Add, because it calls Reset, which would clear the copied
    // values.
    clone->SetCreater(_creater);
    clone->Assign(*this);
    clone->Add(*this);
    return clone;
}

} // namespace Zorvan::Game::Earlier
