/*
 * Describes a career's fields to the content system and, when the asset has loaded, loads each of
 * its starting wands too, skipping empty entries in the list.
 */
#include "game/roles/heroes/Career.h"

#include "engine/core/Describe.h"
#include "engine/render/Texture.h"
#include "game/items/equipment/Weapon.h"
#include "game/items/wands/HeroWand.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCareerDescribeDefine, _skillTreeIcon, _backgroundImage);
ZORVAN_FIELDS(CareerSourceAsset, category, _survive, weaponClass, _skills, _description);

void CareerSourceAsset::DataLoaded() {
    DataAsset::DataLoaded();
    for (HeroWandChunk* skill : _skills)
        if (skill) skill->LoadData();
}

} // namespace Zorvan::Game
