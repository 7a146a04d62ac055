#pragma once

#include "earlier/wares/Ware.h"

namespace Zorvan::Game::Earlier {

class ClassSkillTree;
struct SkillWareArchive;

/// A skill that the player owns between runs. Promotions make the skill's item stronger. A role that has the skill in
/// one of its soul slots starts each run with that item.
class SkillWare : public Ware {
    ZORVAN_CLASS(SkillWare, Ware)
public:
    static constexpr int promoMax = 5;

    Ptr<ClassSkillTree> skillTree;

    WareGroupId GetGroupId() const override { return WareGroupId::skill; }
    ItemQuality GetQuality() const override { return ItemQuality::Epic; }
    int GetPromo() const override { return _promo; }
    void SetPromo(int value) override { _promo = value; }
    /// Returns whether the skill has its highest promotion. Nothing calls this function.
    bool IsMaxPromo() const { return _promo == promoMax; }
    /// Raises the skill's promotion by `value`, but not above promoMax.
    void Promote(int value);
    Item* GetItem() const { return GetDefaultItem(); }
    /// Returns whether this is one of the four skills with which a role is born.
    bool IsRoleSkill() const;

    /// Puts the skill into one of the role's soul slots. Takes it out of the role's other soul slots.
    void MountSoul(Role& role, int soulIndex);
    /// Takes the skill out of the role's soul slot.
    void UnloadSoul(Role& role, int soulIndex);
    void Unload() override;
    void Attach() override {}
    void Detach() override {}

    void FillDescriptionStream(WareDescriptionStream& stream) override;
    void Read(const SkillWareArchive& archive);
    void Write(SkillWareArchive& archive) const;

private:
    int _promo = 0;
    int _soulIndex = -1; ///< The index of the soul slot that holds the skill, or -1.
};

} // namespace Zorvan::Game::Earlier
