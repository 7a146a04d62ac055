/*
 * Runs a summoned fighter, from setting up its skills to its death. OnCreate looks up the AI
 * controller and lets it possess the servant; Born and PlayDeadEffect later start and stop that
 * controller, if there is one. Using or cancelling a skill looks up its group by id and gives
 * false when the entry is null.
 */
#include "earlier/monsters/Servant.h"

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/characters/CharacterSlot.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/monsters/BattleCharacterAIController.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Servant, _skillGroups, enableFollow);

void Servant::OnCreate() {
    BattleCharacter::OnCreate();
    if ((controller = Get<BattleCharacterAIController>())) controller->Possess(*this);
}

const Type& Servant::GetBodyType() const { return TypeOf<ServantProxySkill>; }

void Servant::Init() {
    BattleCharacter::Init();
    // Read after the base Init, so that groups already in the list keep their ids. With 2 present
    // and 3 configured, the new ones get the ids 2 to 4.
    const int first = GetSkillGroupCount();
    skillGroups.insert(skillGroups.end(), _skillGroups.begin(), _skillGroups.end());
    for (int id = first; id < GetSkillGroupCount(); ++id) InitSkillGroup(id);
}

void Servant::InitSkillGroup(int id) {
    SkillGroup* group = GetSkillGroup(id);
    if (!group) return;
    group->owner = this;
    group->Init(static_cast<SkillGroupId>(id));
}

void Servant::Born() {
    BattleCharacter::Born();
    if (controller) controller->Init();
}

void Servant::PlayDeadEffect(Damage& damage) {
    if (controller) controller->Stop();
    const auto* proxy = Cast<ServantProxySkill>(proxySkill);
    const BattleCharacter* master = proxy ? proxy->GetMaster() : nullptr;
    if (master && master->characterSlot) master->characterSlot->RemoveServant(*proxy);
    BattleCharacter::PlayDeadEffect(damage);
}

SkillGroup* Servant::GetSkillGroup(int id) const { return CollectionExtention::Get(skillGroups, id); }

void Servant::SetSkillGroup(int id, const SkillGroup& group) {
    if (id < 0) return;
    // The given group stays with its holder: only its sources and space are taken over.
    SkillGroup* own = NewOwned<SkillGroup>(this);
    own->source = group.source;
    own->subSources = group.subSources;
    own->space = group.space;
    CollectionExtention::Set(skillGroups, id, own);
    InitSkillGroup(id);
}

bool Servant::Use(int id) {
    SkillGroup* group = GetSkillGroup(id);
    return group && group->Use();
}

bool Servant::Cancel(int id) {
    SkillGroup* group = GetSkillGroup(id);
    return group && group->Cancel();
}

} // namespace Zorvan::Game::Earlier
