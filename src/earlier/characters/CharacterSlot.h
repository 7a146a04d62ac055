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

/// Says to which node of a fighter the copies of one skill are attached.
struct SkillSlotData {
    Ptr<Skill> skill; ///< The template of the skill.
    Ptr<Node> slot;

    static void Describe(RecordBuilder<SkillSlotData>& record);
};

/// A place beside a fighter that one servant can take.
struct ServantSlotData {
    Ptr<ServantProxySkill> servant; ///< Null while the place is free.
    Ptr<Node> slot;

    static void Describe(RecordBuilder<ServantSlotData>& record);
};

/// Holds the places on and around a fighter to which skills and servants are attached. It also updates the bars above
/// the fighter's head.
class CharacterSlot : public ActorComponent {
    ZORVAN_CLASS(CharacterSlot, ActorComponent)
public:
    std::vector<SkillSlotData> slots;
    /// Content may set weaponSlot and bulletSlot, but nothing uses them.
    Ptr<Node> weaponSlot, bulletSlot, damageNumberSlot;
    std::vector<ServantSlotData> servantSlots;
    Ptr<PercentBar> healthBar; ///< Visible if the owner's health is not full or the owner has a buff.
    Ptr<PercentBar> skillBar;  ///< Visible while the owner is a hero who charges an attack.
    Ptr<EarlierBuffBagView> buffBar;
    Ptr<BattleCharacter> owner;

    void OnCreate() override { SetEnabled(healthBar || skillBar); }
    void OnFrame() override;
    void Init(BattleCharacter& newOwner) { owner = &newOwner; }
    /// Returns the node to which a skill is attached. If `slots` has no entry for the skill, returns the owner's
    /// orientationRoot.
    Node* GetSlot(const Skill& skill) const;

    /// Reserves a place for the servant. Returns the index of the place, or -1 if none is free.
    int AddServant(ServantProxySkill& servant);
    void RemoveServant(const ServantProxySkill& servant);
    /// Returns the servant at this place, or null.
    ServantProxySkill* GetServant(int index) const;
    /// Returns the servant that was made from this template, or null.
    ServantProxySkill* GetServant(const BattleCharacter* source) const;
    int GetServantCount() const;
    int GetServantMax() const { return static_cast<int>(servantSlots.size()); }

private:
    void UpdateHealthBar(const ProxySkill& body);
    void UpdateSkillBar(const ProxySkill& body);
};

} // namespace Zorvan::Game::Earlier
