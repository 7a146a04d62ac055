/*
 * Tracks a skill's promotion and its place in a role's soul slots. MountSoul and UnloadSoul change
 * the role's slots, the owner and _soulIndex together, and Unload uses _soulIndex to choose how to
 * release the skill. Saving covers the promotion but not the slot.
 */
#include "earlier/wares/SkillWare.h"

#include <algorithm>

#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(SkillWare);

// Limiting `value` first keeps the sum from overflowing. From promotion 3, adding 4 gives 7, which
// becomes 5. A negative value lowers the promotion, but not below 0.
void SkillWare::Promote(int value) { _promo = std::clamp(_promo + std::min(value, promoMax), 0, promoMax); }

bool SkillWare::IsRoleSkill() const {
    const PlayerController* player = PlayerController::GetMain();
    return player && player->skillInventory->IsRoleSkill(*this);
}

void SkillWare::MountSoul(Role& role, int soulIndex) {
    std::vector<Ptr<SkillWare>>& souls = role.inventory->soulSkills;
    if (!NumberExtention::IsValidIndex(soulIndex, souls)) return;
    owner = &role;
    // The old slot must be cleared before the new one is set, or this line would also empty the
    // new slot.
    std::ranges::replace(souls, Ptr(this), nullptr);
    role.inventory->SetSoulSkill(soulIndex, this);
    _soulIndex = soulIndex;
    Attach();
}

void SkillWare::UnloadSoul(Role& role, int soulIndex) {
    if (NumberExtention::IsValidIndex(soulIndex, role.inventory->soulSkills))
        role.inventory->SetSoulSkill(soulIndex, nullptr);
    // The call names Ware because SkillWare::Unload would call UnloadSoul again while _soulIndex
    // is still set, without end.
    Ware::Unload();
    _soulIndex = -1;
}

void SkillWare::Unload() {
    if (owner && _soulIndex != -1)
        UnloadSoul(*owner, _soulIndex);
    else
        Ware::Unload();
}

void SkillWare::FillDescriptionStream(WareDescriptionStream& stream) {
    const ItemInfo* info = source->info;
    if (!info) return;
    const CultureText& text = info->summary.IsValid() ? info->summary : info->description;
    stream.subProperties.push_back({stream.FillKeywords(text.GetText()), ItemQuality::Normal});
}

void SkillWare::Read(const SkillWareArchive& archive) {
    _promo = ClampSaved(archive.promo, 0, promoMax, "a skill's promotion");
}

void SkillWare::Write(SkillWareArchive& archive) const {
    Ware::Write(archive);
    archive.promo = _promo;
}

} // namespace Zorvan::Game::Earlier
