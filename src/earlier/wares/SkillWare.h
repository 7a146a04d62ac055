#pragma once

#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
struct SkillWareArchive;

/// A skill as the player owns it between runs. Its promotion makes the item stronger, and in a soul slot it gives a
/// role that item from the start.
class SkillWare : public Ware {
    ZORVAN_CLASS(SkillWare, Ware)
public:
    static constexpr int promoMax = 5;

    Ptr<ClassSkillTree> skillTree;

    WareGroupId GetGroupId() const override { return WareGroupId::skill; }
    ItemQuality GetQuality() const override { return ItemQuality::Epic; }
    int GetPromo() const override { return _promo; }
    void SetPromo(int value) override { _promo = value; }
    bool IsMaxPromo() const { return _promo == promoMax; }
    void Promote(int value);
    Item* GetItem() const { return GetDefaultItem(); }
    /// Returns whether it is one of a role's own four skills.
    bool IsRoleSkill() const;

    void MountSoul(Role& role, int soulIndex);
    void UnloadSoul(Role& role, int soulIndex);
    void Unload() override;
    void Attach() override {}
    void Detach() override {}

    void FillDescriptionStream(WareDescriptionStream& stream) override;
    void Read(const SkillWareArchive& archive);
    void Write(SkillWareArchive& archive) const;

private:
    int _promo = 0;
    int _soulIndex = -1; ///< The soul slot that it fills.
};

} // namespace Zorvan::Game::Earlier
