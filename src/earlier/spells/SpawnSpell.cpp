/*
 * Spawns characters from templates and keeps track of those still alive. Affect checks the limit,
 * takes a template, creates the character and then gives it a master, a death listener and skill
 * groups. The methods share spawnList: Affect adds to it, Refresh and PawnDead remove from it,
 * CanSpawn measures it and Defect can empty it. The item spell at the end works separately,
 * through the hero's inventory.
 */
#include "earlier/spells/SpawnSpell.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/EnemySummoner.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/monsters/Servant.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SpawnSpell, _pawn, _space, _defectDead, _skillGroups, _maxSpawn);
ZORVAN_FIELDS(SpawnItemSpell, _source);

namespace {

void EnrolInRoom(Enemy& enemy) {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (mode && mode->enemyGenerator && mode->enemyGenerator->spawnArea)
        mode->enemyGenerator->spawnArea->AddEnemy(enemy);
}

} // namespace

SpawnSpell::SpawnSpell() = default;

SpawnSpell::~SpawnSpell() = default;

void SpawnSpell::Affect(Skill*, Vec3 position, const Quat&, Vec3) {
    const BattleCharacter* owner = GetOwner();
    if (!owner || !owner->alive) return;
    // Entries that have become null would still count towards _maxSpawn, so they are dropped
    // before CanSpawn looks at the size.
    Refresh();
    // GetSource moves the sequence on, so it is called after the limit check. A refused spawn then
    // uses up no template.
    BattleCharacter* source = CanSpawn() ? GetSource() : nullptr;
    if (!source) return;

    BattleCharacter& character = SpawnPawn(*source, Vec3(Vec2(position), 0), GetSpawnParent());
    // A servant spawned in this mode hangs on the parent's node, so its own following is switched
    // off.
    if (Servant* servant = character.As<Servant>(); servant && _space == SpawnSpace::parent)
        servant->enableFollow = false;
    // The master is read from the owner's body, so a character spawned by a servant gets that
    // servant's master.
    character.proxySkill->SetMaster(owner->proxySkill->GetMaster());
    character.proxySkill->onDead.AddListener(this, &SpawnSpell::PawnDead);
    GiveSkillGroups(character, *source);
    spawnList.emplace_back(&character);

    if (Enemy* enemy = character.As<Enemy>()) {
        EnrolInRoom(*enemy);
        // If there is a summon effect, it calls StartControl itself.
        if (!source->As<Enemy>()->summonEffect) enemy->StartControl();
    }
}

void SpawnSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (!_defectDead) return;
    // The list is emptied before the loop. PawnDead erases from spawnList, and if Dead triggers
    // it, the loop still runs over its own list.
    for (const BattleCharacter* character : std::exchange(spawnList, {})) {
        if (!character) continue;
        const Ref<Damage> damage = MakeRef<Damage>();
        // PawnDead identifies the dead character through this target.
        damage->target = character->proxySkill;
        character->proxySkill->Dead(*damage);
    }
}

void SpawnSpell::SetSpawnSequence(std::vector<Ptr<BattleCharacter>> value) {
    spawnSequenceList = std::move(value);
    // A new sequence starts at its first template, which also keeps the index valid if the new
    // list is shorter.
    currentSequenceId = 0;
}

BattleCharacter* SpawnSpell::GetSource() {
    if (spawnSequenceList.empty()) return _pawn;
    ZORVAN_ASSERT(currentSequenceId < spawnSequenceList.size());
    // Returns the current template and steps the index with wrap-around: three templates give ids
    // 0, 1, 2, 0.
    return spawnSequenceList[std::exchange(currentSequenceId, (currentSequenceId + 1) % spawnSequenceList.size())];
}

BattleCharacter& SpawnSpell::SpawnPawn(BattleCharacter& source, Vec3 position, Node* parentNode) {
    if (Enemy* enemySource = source.As<Enemy>()) {
        Enemy& enemy = EnemySummoner::Spawn(*enemySource, position, parentNode, enemySource->summonEffect);
        enemy.source = &source;
        return enemy;
    }
    // The copy starts with the identity rotation. Its source is set before Init and Born run.
    BattleCharacter& character = Instantiate(source, position, Quat(1, 0, 0, 0), parentNode);
    character.source = &source;
    character.Init();
    character.Born();
    return character;
}

// The owner case needs a non-null owner, which Affect has checked before it calls this.
Node* SpawnSpell::GetSpawnParent() const {
    switch (_space) {
    case SpawnSpace::owner: return &GetOwner()->GetNode();
    case SpawnSpace::parent: return &(GetParentProcedure() ? parent : skill)->GetNode();
    case SpawnSpace::local: return &skill->GetNode();
    default: return nullptr;
    }
}

void SpawnSpell::GiveSkillGroups(BattleCharacter& character, const BattleCharacter& source) const {
    // These groups take the ids from 0. If there are two, the groups of a copied servant follow
    // from id 2.
    SetSkillGroups(character, _skillGroups);
    // A copy of a servant also gets the skill groups that the original has received since it was born.
    if (const Servant* original = _pawn ? nullptr : source.As<Servant>())
        SetSkillGroups(character, original->skillGroups, static_cast<int>(_skillGroups.size()));
}

void SpawnSpell::SetSkillGroups(BattleCharacter& character, const std::vector<SkillGroup*>& groups, int firstId) {
    // The id also advances past null entries: {A, null, B} with firstId 0 sets ids 0 and 2.
    for (const SkillGroup* group : groups) {
        if (group) character.SetSkillGroup(firstId, *group);
        ++firstId;
    }
}

void SpawnSpell::Refresh() { std::erase(spawnList, nullptr); }

void SpawnSpell::PawnDead(Damage* damage) {
    // If the damage or its target is null, the entry stays until Refresh finds that it has become
    // null.
    if (damage && damage->target) std::erase(spawnList, damage->target->GetOwner());
}

void SpawnItemSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    const HeroInventory* inventory = GetInventory();
    if (!inventory || !_source || inventory->Find(_source)) return;
    if (Item* item = _source->Spawn(GetHero())) item->Mount();
}

} // namespace Zorvan::Game::Earlier
