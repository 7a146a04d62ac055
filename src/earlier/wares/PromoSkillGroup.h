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

/// Lists the legendries that one promotion unlocks.
struct PromoLevelLegendryList {
    std::vector<Ptr<LegendrySource>> legendries;

    static void Describe(RecordBuilder<PromoLevelLegendryList>& record);
};

/// Knows what the promotions of a role or a weapon unlock, and how screens present that.
class PromoSkillGroup : public PlainObject {
    ZORVAN_CLASS(PromoSkillGroup, PlainObject)
public:
    CultureText skillName, description, summary;
    Ptr<Sprite> skillIcon;
    Ptr<RoleAffixGenerator> roleAffixGenerator; ///< Null until Init.

    void Init(RoleAffixGenerator* generator);
    /// Returns null in the group of a weapon.
    Role* GetRole() const;
    /// Returns all that is unlocked up to a promotion, each once.
    std::vector<LegendrySource*> GetLevelLegendries(int level) const;
    /// Returns the legendry with that template, or null.
    LegendrySource* Find(const Item* item) const;

private:
    std::vector<PromoLevelLegendryList> _levelLegendries; ///< The first is for promotion 1.

    std::vector<LegendrySource*> GetAllLegendries() const;
};

} // namespace Zorvan::Game::Earlier
