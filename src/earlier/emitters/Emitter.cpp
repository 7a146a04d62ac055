/*
 * Turns a template into a running procedure in two steps. InstanceProcedure chooses the template,
 * places the copy, applies the affectors and enters the copy in instanceList; EmitEnd then starts
 * it and raises the events. Whatever the start depends on, such as target, delay or extra spells,
 * has to be set between the two. Init rebuilds the working lists of spells and affectors from the
 * content lists, so it has to run before the first emission. Affect does the whole sequence for a
 * single procedure.
 */
#include "earlier/emitters/Emitter.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/BulletMovement.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/emitters/EmitAffector.h"
#include "earlier/emitters/EmitterBulletReference.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/items/Item.h"
#include "earlier/procedures/ProcedureAffector.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/spells/BulletOverrideSpell.h"
#include "earlier/spells/Gather.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(PriorityProcedure, procedure, prior);
ZORVAN_DESCRIBE(Emitter) {
    // The field is described under the name _procedure, so content has to use that name and not
    // the member's.
    type.Field("_procedure", &Emitter::sourceProcedure);
    ZORVAN_OPTIONAL(_randProcedures, _procedureSpells, _emitterAffectors, procedureAffectors, emitSpace, _emitNode,
                    _maxInstance, _damageScale);
}
ZORVAN_REGISTER(TargetEmitter);

// The list must never be null, because the methods below dereference it without a check.
// SetProcedureSpells keeps this rule by replacing null with a new empty list.
Emitter::Emitter() : localProcedureSpellList(MakeRef<ProcedureSpells>()) {}

Emitter::~Emitter() = default;

void Emitter::Init() {
    Spell::Init();
    // Clearing first keeps a repeated Init from adding the content spells twice. It also drops
    // spells that were only added locally.
    localProcedureSpellList->clear();
    for (Spell* spell : _procedureSpells) {
        if (!spell) continue;
        if (spell->InitFor(*skill)) spell->InitSub();
        AddLocalProcedureSpell(*spell);
    }
    localEmitterAffectorList = GatherWith(GetNode(), _emitterAffectors);
    localProcedureAffectorList = GatherWith(GetNode(), procedureAffectors);
    for (ProcedureAffector* affector : localProcedureAffectorList) {
        // The skill is set first so that the affector's Init can already use it.
        affector->skill = skill;
        affector->Init();
    }
}

void Emitter::InitSub() {
    Spell::InitSub();
    if (ProcedureNode* procedure = GetProcedure()) procedure->SetAttacker(GetAttacker());
}

void Emitter::Attach(Skill* parent) {
    Spell::Attach(parent);
    localBulletReference = Get<EmitterBulletReference>();
    if (localBulletReference) localBulletReference->Attach(*this);
}

void Emitter::Reset() {
    Spell::Reset();
    if (ProcedureNode* procedure = GetProcedure()) procedure->Reset();
}

void Emitter::Cast() {
    for (const ProcedureSpell* procedureSpell : *localProcedureSpellList)
        if (procedureSpell->spell) procedureSpell->spell->affection.Reset();
}

void Emitter::SetLocalProcedure(ProcedureNode* value) {
    localProcedure = value;
    overrideProcedure = value != nullptr;
}

void Emitter::SetProcedure(ProcedureNode* value) {
    sourceProcedure = value;
    SetLocalProcedure(nullptr);
}

ProcedureNode* Emitter::BuildLocalProcedure() {
    if (!localProcedure && sourceProcedure) SetLocalProcedure(&sourceProcedure->Spawn(&GetNode()));
    return localProcedure;
}

bool Emitter::ProcedureEqual(const ProcedureNode* value) const {
    const ProcedureNode* procedure = GetProcedure();
    // If the current template has a procedureSource, only that source counts as equal, not the
    // copy itself. Null equals an emitter without a template.
    return value == (procedure && procedure->procedureSource ? procedure->procedureSource.Get() : procedure);
}

void Emitter::SetBulletOverride(BulletOverrideSpell* value) {
    if (bulletOverrideSpell == value) return;
    // The old spells go before the new ones come. A spell that is in both overrides would
    // otherwise be added and then removed again.
    if (bulletOverrideSpell) RemoveProcedureSpells(bulletOverrideSpell->overrideProcedureSpells);
    if (value) AddProcedureSpells(value->overrideProcedureSpells);
    bulletOverrideSpell = value;
}

void Emitter::SetProcedureSpells(ProcedureSpells* value) {
    // The given list is shared, not copied. A spell added through one holder of the list is also
    // seen by the others.
    localProcedureSpellList = value ? Ref<ProcedureSpells>(value) : MakeRef<ProcedureSpells>();
}

void Emitter::AddLocalProcedureSpell(Spell& spell) {
    ProcedureSpells& list = *localProcedureSpellList;
    std::erase_if(list, [](const ProcedureSpell* held) { return !held->spell; });
    const Ref<ProcedureSpell> added = spell.NewProcedureSpell();
    const auto isLater = [&](const ProcedureSpell* held) { return held->CompareTo(*added) > 0; };
    // Inserts before the first entry that compares greater, so the list stays sorted and equal
    // entries keep the order in which they were added. A rank of 2 added to 1, 2, 3 lands between
    // 2 and 3.
    list.insert(std::ranges::find_if(list, isLater), added);
}

void Emitter::AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    for (Spell* spell : spells)
        if (spell) AddLocalProcedureSpell(*spell);
}

void Emitter::RemoveLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    std::erase_if(*localProcedureSpellList,
                  [&](const ProcedureSpell* held) { return std::ranges::count(spells, held->spell) > 0; });
}

void Emitter::AddProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    // The entry in _procedureSpells lets the spell survive the next Init, and the local entry
    // makes it work at once. The spells are not initialised here; Init does that.
    _procedureSpells.insert(_procedureSpells.end(), spells.begin(), spells.end());
    AddLocalProcedureSpells(spells);
}

void Emitter::RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    // Erases all entries that hold the spell, so one removal also undoes a repeated addition.
    for (const Ptr<Spell>& spell : spells) std::erase(_procedureSpells, spell);
    RemoveLocalProcedureSpells(spells);
}

void Emitter::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3) {
    const Ptr<ProcedureNode> parentProcedure = GetParentProcedure();
    ProcedureNode* procedure =
        InitSingle(target, position, rotation, parentProcedure ? parentProcedure->GetNode() : GetNode());
    // HandOverCastListeners returns true only if there is a parent procedure, and the dereference
    // relies on that. The callbacks move before EmitEnd, so they are in place when the new
    // procedure starts.
    if (procedure && HandOverCastListeners(*procedure)) parentProcedure->childCasterFadeProcedure = procedure;
    EmitEnd(procedure);
}

ProcedureNode* Emitter::InitSingle(Skill* target, Vec3 position, const Quat& rotation, Node& parentNode) {
    // Earlier procedures are only forgotten, not faded. They therefore no longer count towards
    // _maxInstance.
    instanceList.Clear();
    ProcedureNode* procedure = InstanceProcedure(GetProcedure(), target, position, rotation, &parentNode);
    if (!procedure) return nullptr;
    procedure->SetTarget(target);
    procedure->Init();
    return procedure;
}

bool Emitter::HandOverCastListeners(ProcedureNode& procedure) {
    Caster *own = GetCaster(), *heir = procedure.GetCaster();
    if (!GetParentProcedure() || !own || !heir) return false;
    heir->MoveTempCastListeners(*own);
    return true;
}

ProcedureNode* Emitter::Emit(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    // The override supplies only the template here. Its spells were already merged by
    // SetBulletOverride.
    const bool isOverridden = bulletOverrideSpell && bulletOverrideSpell->procedure;
    return Emit(isOverridden ? bulletOverrideSpell->procedure.Get() : GetProcedure(), target, position, rotation,
                scale);
}

ProcedureNode* Emitter::Emit(ProcedureNode*, Skill*, Vec3, const Quat&, Vec3) { return nullptr; }

ProcedureNode* Emitter::InstanceProcedure(ProcedureNode* source, Skill* target, Vec3 position, const Quat& rotation,
                                          Node* parentNode) {
    ProcedureNode* original = ChooseTemplate(source);
    // The redirect comes after the choice, so it also applies to a random template or to the
    // prefab of the parent procedure.
    if (ProxySkill* proxy = GetProxy(); proxy && original) original = proxy->GetRedirectProcedure(original);
    if (!original) return nullptr;

    ProcedureNode& procedure = Place(*original, target, position, rotation, parentNode);
    procedure.SetCreater(this);
    procedure.procedureSource = original;
    // Without a template passed in, the new procedure continues the parent procedure: it takes
    // over the parent's spells, and the parent fades. This also holds if the template came from
    // _randProcedures.
    if (ProcedureNode* continued = source ? nullptr : GetParentProcedure()) {
        procedure.procedureSpells.Combine(continued->procedureSpells);
        continued->Fade();
    }
    for (EmitAffector* affector : localEmitterAffectorList)
        if (affector) affector->Affect(procedure);
    for (ProcedureAffector* affector : localProcedureAffectorList)
        if (affector) procedure.AddAffector(*affector);

    instanceList.Add(procedure);
    // With _maxInstance 3, the fourth procedure raises the count to 4, and the oldest one fades.
    // The new procedure is added before the count, but it is the youngest, so even with a limit of
    // 1 its predecessor is taken. TakeOldest also removes the entry, so a procedure that is still
    // fading isn't counted again. It can't return null here, because the count is above 0.
    if (_maxInstance > 0 && instanceList.GetCount() > _maxInstance) instanceList.TakeOldest()->ImmediateFade();
    currentEmission = &procedure;
    return &procedure;
}

ProcedureNode* Emitter::ChooseTemplate(ProcedureNode* source) const {
    if (source) return source;
    // With the weights 1 and 3, the second template is chosen three times out of four. If this
    // list has entries, the parent's prefab is not considered, even if the chosen entry holds no
    // template.
    if (!_randProcedures.empty())
        return CollectionExtention::RandomElement(_randProcedures, std::mem_fn(&PriorityProcedure::prior)).procedure;
    const ProcedureNode* parentProcedure = GetParentProcedure();
    return parentProcedure ? parentProcedure->GetPrefab() : nullptr;
}

ProcedureNode& Emitter::Place(const ProcedureNode& original, Skill* target, Vec3 position, const Quat& rotation,
                              Node* parentNode) const {
    const bool staysUpright = emitSpace == EmitSpace::worldOrientation || emitSpace == EmitSpace::localOrientation ||
                              emitSpace == EmitSpace::parentOrientation;
    ProcedureNode* carrier = nullptr;
    if (emitSpace == EmitSpace::parent || emitSpace == EmitSpace::parentOrientation) {
        if (const BattleCharacter* character = target ? target->GetOwner() : nullptr) {
            parentNode = character->GetSkillAttachSlot(CharacterSlotType::orientationRoot);
        } else if (!target && GetParentProcedure()) {
            carrier = GetParentProcedure();
            parentNode = &carrier->GetChildAttachSlot(&original);
            // Keeps the offset from the parent procedure while the frame changes to its attach
            // slot. A point one unit ahead of the parent becomes a point one unit ahead of the
            // slot.
            position = parentNode->ToWorldPoint(carrier->GetNode().ToLocalPoint(position));
        }
    } else if (emitSpace != EmitSpace::local && emitSpace != EmitSpace::localOrientation) {
        parentNode = nullptr;
    }

    ProcedureNode& procedure = Instantiate(original, position, staysUpright ? Quat(1, 0, 0, 0) : rotation, parentNode);
    if (carrier) carrier->AddChild(procedure);
    // The copy itself isn't rotated, so the direction of the emission would be lost. It is given
    // to the movement instead: a rotation of 90 degrees around z gives the direction (0, 1, 0).
    if (emitSpace == EmitSpace::worldOrientation && procedure.GetMovement())
        procedure.GetMovement()->SetDirection(rotation * Vec3(1, 0, 0));
    return procedure;
}

void Emitter::EmitEnd(ProcedureNode* procedure) {
    if (!procedure) return;
    ZORVAN_ASSERT(procedure->GetCreater() == this);
    // Starts the procedure before the events, so listeners receive one that is already in use.
    procedure->Use();
    if (ProxySkill* proxy = GetProxy()) proxy->onEmitBullet.Invoke(procedure);
    if (const Item* item = GetItem(); item && item->group) item->group->onEmit.Invoke(procedure);
    onEmit.Invoke(procedure);
}

void Emitter::NotifyDead(ProcedureNode& procedure) {
    // Removed explicitly, because the object may still exist at this point and DropGone would then
    // keep it.
    instanceList.Remove(procedure);
    onDead.Invoke(&procedure);
}

void TargetEmitter::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    if (!target) {
        // Without this, GetEmissions would still return the procedure of the previous target.
        instanceList.Clear();
        return;
    }
    Node& place = target->GetNode();
    ProcedureNode* procedure = InitSingle(target, place.GetPosition(), place.GetRotation(), place);
    // The result isn't needed: unlike Emitter::Affect, this doesn't record the new procedure in
    // the parent's childCasterFadeProcedure.
    if (procedure) HandOverCastListeners(*procedure);
    EmitEnd(procedure);
}

} // namespace Zorvan::Game::Earlier
