#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"
#include "framework/texts/CultureText.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

class LegendrySource;
class RoleAffixGenerator;

/// The bonus effects that one promotion of a role or a weapon unlocks.
struct PromoLevelLegendryList {
    std::vector<Ptr<LegendrySource>> legendries;

    static void Describe(RecordBuilder<PromoLevelLegendryList>& record);
};

/// The bonus effects that the promotions of a role or a weapon unlock, with the texts and the icon that screens show
/// for them.
class PromoSkillGroup : public PlainObject {
    ZORVAN_CLASS(PromoSkillGroup, PlainObject)
public:
    CultureText skillName, description, summary;
    Ptr<Sprite> skillIcon;
    /// The object that owns this group: the generator of a weapon, or the RoleCultivation of a role. Null until Init.
    Ptr<RoleAffixGenerator> roleAffixGenerator;

    void Init(RoleAffixGenerator* generator);
    /// Returns the role whose promotions this group describes. Returns null if the group belongs to a weapon.
    Role* GetRole() const;
    /// Returns the bonus effects that promotion `level` and all promotions before it unlock, each effect once.
    std::vector<LegendrySource*> GetLevelLegendries(int level) const;
    /// Returns the bonus effect that has the given item as its template, or null.
    LegendrySource* Find(const Item* item) const;

private:
    /// The bonus effects that each promotion unlocks. The entry at index 0 belongs to promotion 1.
    std::vector<PromoLevelLegendryList> _levelLegendries;

    std::vector<LegendrySource*> GetAllLegendries() const;
};

} // namespace Zorvan::Game::Earlier
