/*
 * Finds the entry of a class by comparing skill trees, first in `classes`, then in `common` and
 * `element`.
 */
#include "earlier/wares/WareClassName.h"

#include "earlier/player/ClassSkillTree.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(WareClassName, skillTree, name, color, icon);
ZORVAN_FIELDS(WareClassNameDefinition, classes, common, element);

WareClassName WareClassNameDefinition::GetClass(const ClassSkillTree* classTree) const {
    // Without this check, null would match the first entry whose skillTree isn't set.
    if (!classTree) return {};
    for (const WareClassName& entry : classes)
        if (entry.skillTree == classTree) return entry;
    if (common.skillTree == classTree) return common;
    return element.skillTree == classTree ? element : WareClassName();
}

} // namespace Zorvan::Game::Earlier
