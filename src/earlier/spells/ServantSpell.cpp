/*
 * Lets spells act on the servants that a master already has. The emitter and the affix spell walk
 * the master's servant slots again at the time of use, while the skill group spell looks up one
 * servant by its template when it is attached. The emitter passes the servants to its spawn spell
 * as a sequence before BulletEmitter shoots.
 */
#include "earlier/spells/ServantSpell.h"

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/emitters/EmitterShape.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/monsters/Servant.h"
#include "earlier/spells/Gather.h"
#include "earlier/spells/SpawnSpell.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ServantCopyEmitter, _spawnSpell, _muzzlePerServant);
ZORVAN_FIELDS(ServantAffixSpell, _propertyAffixes);
ZORVAN_FIELDS(ServantSkillGroupSpell, _servant, _skillGroups);

namespace {

/// Returns the bodies of the master's servants, in the order of their slots. The master may be null.
std::vector<Skill*> GetServantsOf(const BattleCharacter* master) {
    std::vector<Skill*> servants;
    for (int slot = 0; master && slot < master->GetServantMax(); ++slot)
        if (ServantProxySkill* servant = master->GetServant(slot)) servants.push_back(servant);
    return servants;
}

} // namespace

void ServantCopyEmitter::Init() {
    BulletEmitter::Init();
    if (!_spawnSpell) return;
    _spawnSpell->affection.type = SpellProcedureType::emit;
    AddLocalProcedureSpell(*_spawnSpell);
}

void ServantCopyEmitter::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    std::vector<Ptr<BattleCharacter>> originals;
    for (const Skill* servant : GetServantsOf(GetOwner())) originals.emplace_back(servant->GetOwner());
    // With three servants and _muzzlePerServant 2, the muzzle count is set to 6. The spawn
    // sequence wraps around, so six spawns copy servants 0, 1, 2, 0, 1, 2.
    for (EmitterShape* gun : GetGuns()) gun->muzzleNode->Set(_muzzlePerServant * static_cast<int>(originals.size()));
    // Without servants the sequence is empty, and the spawn spell falls back to its own _pawn.
    if (_spawnSpell) _spawnSpell->SetSpawnSequence(std::move(originals));
    BulletEmitter::Affect(target, position, rotation, scale);
}

void ServantAffixSpell::Init() {
    Spell::Init();
    // Affect and Defect both go through this list, so the affixes taken back are the same ones
    // that were applied.
    localPropertyAffixes = GatherWith(GetNode(), _propertyAffixes);
    InitAllFor(*skill, localPropertyAffixes);
}

void ServantAffixSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    for (Skill* servant : GetServantsOf(GetOwner()))
        for (PropertyAffix* affix : localPropertyAffixes) affix->Affect(servant);
}

void ServantAffixSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    for (Skill* servant : GetServantsOf(GetOwner()))
        for (PropertyAffix* affix : localPropertyAffixes) affix->Defect(servant);
}

void ServantSkillGroupSpell::Attach(Skill* parent) {
    Spell::Attach(parent);
    const BattleCharacter* master = parent ? parent->GetOwner() : nullptr;
    const ServantProxySkill* servant = master && _servant ? master->GetServant(_servant.Get()) : nullptr;
    if (!servant) return;
    // No first id is given, so the groups replace the servant's groups from id 0 on.
    SpawnSpell::SetSkillGroups(*servant->GetOwner(), _skillGroups);
}

} // namespace Zorvan::Game::Earlier
