/*
 * Runs a cast as a chain of steps. StartCast checks CanCast and handles the preparation,
 * EnergyCost takes the energy, CastBegin announces the cast and starts the cooldown, and Cast
 * plays the spell, pays the mana and raises the events around both. StopCast and FinishCast end
 * the cast through CastEnd. The steps find their spell and Magic through getters that prefer the
 * caster's own spell to the skill's, and without a Magic there are no costs and no limits. The
 * control state at the end lets a cast wait in the queue of the owner's body before it enters
 * StartCast.
 */
#include "earlier/casting/Caster.h"

#include "earlier/affixes/MagicCostAffix.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/casting/CasterTargetCollector.h"
#include "earlier/casting/ChargeCaster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/Item.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/Magic.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Caster, _spell, _collectors, _subCasters, onPreCast, onCastBegin, onCast, onCastEnd);
ZORVAN_FIELDS(AimCaster, _aim, _aimAngle);

void Caster::Init() {
    ZORVAN_ASSERT(skill);
    SkillComponent::Init();
    if (_spell) {
        _spell->InitFor(*skill);
        SetSpell(_spell);
    }
    if (_collectors.empty())
        CollectionExtention::Init(collectors, GetNode().GetAll<CasterTargetCollector>());
    else
        collectors = _collectors;
    // Null entries from content are removed before the collectors are initialized, since the loop
    // below calls each one unchecked.
    std::erase(collectors, nullptr);
    for (CasterTargetCollector* collector : collectors) collector->Init(*this);
}

FunctionAffix* Caster::GetCostAffix() const {
    // Without a Magic there is no cost to change, so the affix is left alone even if the skill has
    // one.
    return skill && GetMagic() ? Zorvan::Cast<MagicCostAffix>(skill->functionAffix) : nullptr;
}

void Caster::Attach(Skill* parent) {
    if (FunctionAffix* affix = GetCostAffix()) affix->Attach(skill);
    if (Spell* spell = GetSpell()) spell->Attach(parent);
}

void Caster::Detach(Skill* parent) {
    if (FunctionAffix* affix = GetCostAffix()) affix->Detach(skill);
    if (Spell* spell = GetSpell()) spell->Detach(parent);
}

void Caster::DetachAll() {
    if (FunctionAffix* affix = GetCostAffix()) affix->Detach(skill);
    if (Spell* spell = GetSpell()) spell->DetachAll();
}

// The steps of a cast.

void Caster::StartCast(Skill* user) {
    if (!CanCast()) return;
    Magic* magic = GetMagic();
    // A Magic with a preparation needs two calls: the first starts the preparation, and a later
    // one, once it is done, finishes it and casts. A call in between casts nothing here, but still
    // starts the sub casters. If CanCast fails, they are not started either.
    bool isDue = !magic || !magic->HasPreparation();
    if (!isDue && magic->IsPrepareReady()) {
        magic->StartPrepare();
        SetPreparing(true);
    } else if (!isDue && magic->IsPrepareDone()) {
        magic->FinishPrepare();
        SetPreparing(false);
        isDue = true;
    }
    if (isDue) {
        EnergyCost(true);
        CastBegin(true);
    }
    StartSubCasters(user);
}

void Caster::ImmediateCast() {
    EnergyCost(false);
    CastBegin(false);
}

void Caster::EnergyCost(bool use) {
    Magic* magic = GetMagic();
    if (!magic) return;
    StartCooldown();
    if (use) return magic->CostEnergy();
    // The energy is filled up first, so a cast that the caster starts by itself does not depend on
    // how much was stored.
    magic->SetEnergy(100);
    magic->CostEnergy(100);
}

void Caster::CastBegin(bool use) {
    AnnounceBegin(use);
    StartCooldown();
    Cast(use);
}

void Caster::StartCooldown() {
    if (Magic* magic = GetMagic(); magic && !magic->controlSpell) magic->StartCooldown();
}

// The mana is paid after the spell has been played and before onCast, so listeners of onCast run
// after the payment. It is also paid if nothing was played, for example with collectors and
// AimType::none.
void Caster::Cast(bool use) {
    onPreCast.Invoke({this, use});
    if (Spell* spell = GetSpell(); spell && collectors.empty()) {
        // With AimType::all this call advances currentAimIndex, so it must be made only once per
        // cast.
        Skill* target = GetNextAimTarget();
        if (use) spell->Cast();
        AffectAt(target, GetSpellPivot());
    } else if (spell && GetAimType() != AimType::none) {
        AffectCollected();
    }
    ManaCost(use);
    onCast.Invoke({this, use});
}

void Caster::AffectCollected() {
    for (CasterTargetCollector* collector : collectors) {
        if (!collector) continue;
        for (Skill* target : collector->GetTargets()) {
            AffectAt(target, GetSpellPivot());
            // This leaves only the inner loop, so focus plays the spell on the first target of
            // each collector. For two collectors with 3 and 2 targets, that is 2 plays, while the
            // other aim types that get here give 5.
            if (GetAimType() == AimType::focus) break;
        }
    }
}

void Caster::ManaCost(bool use) {
    Magic* magic = GetMagic();
    if (!magic) return;
    if (use)
        magic->CostMana();
    else
        magic->CostRepeatMana();
}

void Caster::StopCast(Skill* user) {
    ResetPreparation();
    // The end counts as used only if a ProxySkill, a fighter's body, asked for it. FinishCast
    // passes false because the cast ran out by itself.
    CastEnd(user && user->Is<ProxySkill>());
    StopSubCasters(user);
}

void Caster::FinishCast() {
    ResetPreparation();
    CastEnd(false);
}

void Caster::CastEnd(bool use) {
    // The effect on the skill's current target ends before the listeners of onCastEnd are called.
    DefectSpell(skill ? skill->GetTarget() : nullptr);
    onCastEnd.Invoke({this, use});
}

bool Caster::IsPreparing() const {
    const Magic* magic = GetMagic();
    return magic && magic->HasPreparation() && (magic->IsPreparing() || magic->IsPrepareDone());
}

void Caster::SetPreparing(bool value) const {
    if (ProxySkill* body = GetProxy()) body->preparing = value;
}

void Caster::ResetPreparation() {
    // The body's flag must be cleared before ResetPrepare, because IsPreparing reads the state of
    // the Magic. In the other order the flag could stay set.
    if (IsPreparing()) SetPreparing(false);
    if (Magic* magic = GetMagic(); magic && magic->HasPreparation()) magic->ResetPrepare();
}

void Caster::AnnounceBegin(bool use) {
    onCastBegin.Invoke({this, use});
    if (ProxySkill* body = GetProxy(); body && use) body->onCastSkill.Invoke(skill);
}

void Caster::AnnounceEnd(bool use) {
    onCastEnd.Invoke({this, use});
    if (ProxySkill* body = GetProxy(); body && use) body->onCancelSkill.Invoke(skill);
}

void Caster::AffectAt(Skill* target, const Node& place) const {
    if (Spell* spell = GetSpell()) spell->Affect(target, place.GetPosition(), place.GetRotation());
}

void Caster::DefectSpell(Skill* target) const {
    if (Spell* spell = GetSpell()) spell->Defect(target);
}

void Caster::StartSubCasters(Skill* user) const {
    for (Caster* caster : _subCasters)
        if (caster) caster->StartCast(user);
}

void Caster::StopSubCasters(Skill* user) const {
    for (Caster* caster : _subCasters)
        if (caster) caster->StopCast(user);
}

bool Caster::CanCast() const {
    Magic* magic = GetMagic();
    return !magic || magic->CanCast();
}

bool Caster::CanRepeat() const {
    const Item* item = GetItem();
    return CanCast() && !(item && item->group && item->group->chargeCaster);
}

// The components that a cast uses.

Spell* Caster::GetSpell() const {
    if (overrideSpell) return localSpell;
    return skill ? skill->spell.Get() : nullptr;
}

void Caster::SetSpell(Spell* value) {
    localSpell = value;
    overrideSpell = value != nullptr;
}

FunctionAffix* Caster::GetFunctionAffix() const {
    if (overrideFunctionAffix) return localFunctionAffix;
    return skill ? skill->functionAffix.Get() : nullptr;
}

void Caster::SetFunctionAffix(FunctionAffix* value) {
    localFunctionAffix = value;
    overrideFunctionAffix = value != nullptr;
}

Attacker* Caster::GetAttacker() const {
    if (const Spell* spell = GetSpell(); spell && spell->overrideAttacker) return spell->GetAttacker();
    return skill ? skill->GetAttacker() : nullptr;
}

void Caster::SetAttacker(Attacker* value) {
    if (Spell* spell = GetSpell()) spell->SetAttacker(value);
    skill->SetAttacker(value);
}

Magic* Caster::GetMagic() const {
    if (const Spell* spell = GetSpell()) {
        if (Magic* magic = spell->GetMagic()) return magic;
        // A sub caster with a spell on its own node does not fall back to the skill's Magic. Its
        // casts then cost no mana or energy, start no cooldown, and always pass CanCast.
        if (isSubCaster && &spell->GetNode() == &GetNode()) return nullptr;
    }
    return skill ? skill->GetMagic() : nullptr;
}

void Caster::SetMagic(Magic* value) {
    if (Spell* spell = GetSpell()) spell->SetMagic(value);
    skill->SetMagic(value);
}

Emitter* Caster::GetCreatingEmitter() const {
    const auto* procedure = Zorvan::Cast<ProcedureNode>(skill);
    return procedure ? procedure->GetCreater() : nullptr;
}

PropertyHandler* Caster::GetStatTable() const {
    // A bullet uses the root table of the skill that fired it, and gets null if the emitter has no
    // skill. Any other skill prefers its own table to that of its root, and must not be null here.
    if (const Emitter* creator = GetCreatingEmitter())
        return creator->skill ? creator->skill->GetRoot()->propertyHandler.Get() : nullptr;
    return skill->propertyHandler ? skill->propertyHandler : skill->GetRoot()->propertyHandler;
}

bool Caster::IsInBattle() const {
    const ProxySkill* body = GetProxy();
    const BattleCharacter* master = body ? body->GetMaster() : nullptr;
    const auto* heroBody = master ? Zorvan::Cast<HeroProxySkill>(master->proxySkill) : nullptr;
    // Without a hero body there is no battle state to wait for, so the answer is true. Otherwise a
    // monster's AutoCaster with _battleCastOnly would never fire.
    return !heroBody || heroBody->IsBattle();
}

Skill* Caster::GetNextAimTargetByAimType(AimType aimType) {
    if (aimType == AimType::skill) return skill ? skill->GetTarget() : nullptr;
    ProxySkill* body = GetProxy();
    if (body && aimType == AimType::focus) return body->GetTarget();
    if (!body || aimType != AimType::all) return nullptr;
    const int count = body->GetTargetCount();
    // The index advances before it is used: with 3 targets, a new caster returns 1, 2, 0 and so
    // on. The modulo also keeps it in range when targets disappear. At index 4 with 2 targets
    // left, the next is 5 % 2 = 1.
    currentAimIndex = count > 0 ? (currentAimIndex + 1) % count : 0;
    return body->GetTarget(currentAimIndex);
}

void Caster::AddProcedureSpell(Spell& spell) {
    procedureSpellList.push_back(MakeRef<ProcedureSpellHandle>(*spell.NewProcedureSpell()));
}

// Listeners.

void Caster::AddCastBeginListener(CastEvent::Listener action, bool copyable) {
    onCastBegin.AddListener(std::move(action), copyable);
}

void Caster::AddPreCastListener(CastEvent::Listener action, bool copyable) {
    onPreCast.AddListener(std::move(action), copyable);
}

void Caster::AddCastListener(CastEvent::Listener action) { onCast.AddListener(std::move(action)); }
void Caster::AddCastEndListener(CastEvent::Listener action) { onCastEnd.AddListener(std::move(action)); }
void Caster::AddTempCastEndListener(CastEvent::Listener action) { tempOnCastEndList.push_back(std::move(action)); }
void Caster::RemoveCastBeginListener(const CastEvent::Listener& action) { onCastBegin.RemoveListener(action); }
void Caster::RemovePreCastListener(const CastEvent::Listener& action) { onPreCast.RemoveListener(action); }
void Caster::RemoveCastListener(const CastEvent::Listener& action) { onCast.RemoveListener(action); }
void Caster::RemoveCastEndListener(const CastEvent::Listener& action) { onCastEnd.RemoveListener(action); }

void Caster::MoveTempCastListeners(Caster& other) {
    // The exchange empties the other caster's list before the first listener is registered, so
    // each stored listener moves only once and a second call adds nothing.
    for (CastEvent::Listener& listener : std::exchange(other.tempOnCastEndList, {}))
        onCastEnd.AddListener(std::move(listener));
}

// CasterControlState

bool CasterControlState::Execute() {
    // The result is true even if the caster is gone and nothing was started.
    Cast();
    return true;
}

void CasterControlState::Cast() {
    if (caster) caster->StartCast(user);
}

void CasterControlState::PushToOwner() {
    // The cast will run later with the caster's own skill as its user. The caster must already be
    // set through Construct, and without a body nothing is queued.
    user = caster->skill;
    if (ProxySkill* body = caster->GetProxy()) body->stateQueue->Push(*this);
}

bool CasterControlState::MayCutIn(int castPrior) const {
    if (!characterQueue) return false;
    const AnimationCasterControlState* running = characterQueue->animateState;
    // Equal priority is not enough: against a running priority of 2, a cast with 3 may cut in, but
    // one with 2 may not.
    return !running || running->prior < castPrior;
}

bool CasterControlState::IsChargeWaiting() const {
    return characterQueue && characterQueue->GetNextState<ChargeCasterControlState>();
}

} // namespace Zorvan::Game::Earlier
