#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game {
class PercentBar;
}

namespace Zorvan::Game::Earlier {

class EarlierBuffBagView;
class ServantProxySkill;

/// Where the copies of one skill sit on a fighter.
struct SkillSlotData {
    Ptr<Skill> skill; ///< A template.
    Ptr<Node> slot;

    static void Describe(RecordBuilder<SkillSlotData>& record);
};

/// A place beside a fighter for one servant.
struct ServantSlotData {
    Ptr<ServantProxySkill> servant; ///< Null while the place is free.
    Ptr<Node> slot;

    static void Describe(RecordBuilder<ServantSlotData>& record);
};

/// The places around a fighter for its skills and servants, and the bars above its head.
class CharacterSlot : public ActorComponent {
    ZORVAN_CLASS(CharacterSlot, ActorComponent)
public:
    std::vector<SkillSlotData> slots;
    Ptr<Node> weaponSlot, bulletSlot, damageNumberSlot;
    std::vector<ServantSlotData> servantSlots;
    Ptr<PercentBar> healthBar; ///< Shown while the owner is hurt or carries a buff.
    Ptr<PercentBar> skillBar;  ///< Shown while a hero charges.
    Ptr<EarlierBuffBagView> buffBar;
    Ptr<BattleCharacter> owner;

    void OnCreate() override { SetEnabled(healthBar || skillBar); }
    void OnFrame() override;
    void Init(BattleCharacter& newOwner) { owner = &newOwner; }
    /// Returns the first place of the template that the skill was made from, or else the owner's orientation root.
    Node* GetSlot(const Skill& skill) const;

    /// Returns the number of the place that the servant gets, or -1 when none is free.
    int AddServant(ServantProxySkill& servant);
    void RemoveServant(const ServantProxySkill& servant);
    /// These return null when there is no such servant.
    ServantProxySkill* GetServant(int index) const;
    ServantProxySkill* GetServant(const BattleCharacter* source) const;
    int GetServantCount() const;
    int GetServantMax() const { return static_cast<int>(servantSlots.size()); }

private:
    void UpdateHealthBar(const ProxySkill& body);
    void UpdateSkillBar(const ProxySkill& body);
};

} // namespace Zorvan::Game::Earlier
