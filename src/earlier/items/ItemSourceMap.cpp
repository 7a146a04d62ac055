/*
 * Looks up which source replaces another for a role or a magic spell. Each Init flattens the
 * configured pairs into a dictionary, and GetSource reads from that, so it finds nothing until
 * Init has run.
 */
#include "earlier/items/ItemSourceMap.h"

#include "earlier/items/ItemSource.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "engine/core/Describe.h"
#include "framework/basics/FindOrNone.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RoleItemSourcePair, skillTree, source);
ZORVAN_FIELDS(RoleItemSourceMap, _roleSources);
ZORVAN_RECORD(SkillItemSourcePair, skills, source);
ZORVAN_FIELDS(SkillItemSourceMap, _skillSources);

void RoleItemSourceMap::Init() {
    PlayerController* controller = PlayerController::GetMain();
    if (!controller) return;
    // emplace keeps an existing key, so if two pairs cover the same role, the earlier one wins.
    for (const RoleItemSourcePair& pair : _roleSources)
        for (const Role* role : controller->GetRoleSourcesByClass(pair.skillTree))
            roleItemSourceDict.emplace(role, pair.source);
}

ItemSource* RoleItemSourceMap::GetSource(const Role* role) const { return FindOrNone(roleItemSourceDict, role); }

void SkillItemSourceMap::Init() {
    // Null skills are skipped, so a lookup with a null spell finds no entry.
    for (const SkillItemSourcePair& pair : _skillSources)
        for (const ItemSource* skill : pair.skills)
            if (skill) skillItemSourceDict.emplace(skill, pair.source);
}

ItemSource* SkillItemSourceMap::GetSource(const ItemSource* skillSource) const {
    return FindOrNone(skillItemSourceDict, skillSource);
}

} // namespace Zorvan::Game::Earlier
