#pragma once

#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

class BattleBulletBarrelLeaf;
class BattleRoleBranch;
class BattleWandLeaf;
class ComboSourceBranch;

/// What one step of a combo changes about the shots of its wand. Each field may be null, and the wand's own value then
/// holds. A rune can change a single step, since the step is a port.
class BattleBarrelComboLeaf : public SkillLeaf, public IAttachmentPort {
    ZORVAN_CLASS(BattleBarrelComboLeaf, SkillLeaf)
public:
    Ptr<BulletAmmoChunk> ammoClass;
    FCommonBulletBarrelData* barrelDefine = nullptr;
    FFlipbookProcedure* onPlay = nullptr;
    FMuzzleData* muzzleDefine = nullptr;
    std::vector<Ptr<SkillBuilderLeaf>> builders;
    /// The place of the step in the combo, counted from 0.
    int index = 0;

    /// Takes the builder that a rune brings. A builder for poses goes to the hero's wand, any other one fits out the
    /// bullets of this step.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    /// Sets the barrel, and takes over its object.
    void SetBarrel(BattleBulletBarrelLeaf* value);

private:
    BattleBulletBarrelLeaf* thisBarrel = nullptr;
};

/// The barrel of a wand. It lets the wand's behaviours and the current step of the combo change each bullet, and tells
/// the player's listeners about every shot.
class BattleBulletBarrelLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(BattleBulletBarrelLeaf, CommonBulletBarrelLeaf)
public:
    BattleWandLeaf* wandPointer = nullptr;
    /// The steps of the combo. They must be set before the barrel is constructed.
    std::vector<Ptr<ComboSourceBranch>> comboSourceList;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    void MuzzleEmit(float band, float width, FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;

    /// Returns the role that fires, or null.
    BattleRoleBranch* GetBattleRole() const;

private:
    std::vector<BattleBarrelComboLeaf*> comboList;
    /// The define that holds for all steps without one of their own.
    FCommonBulletBarrelData* wandBarrelDefine = nullptr;

    void ConstructCombo(ComboSourceBranch* source);
    /// Returns the step that the pose among the probes is playing, or null without a combo. If the pose has more clips
    /// than the combo has steps, the last step counts.
    BattleBarrelComboLeaf* FindStep(FProbe* probe) const;
};

} // namespace Zorvan::Game
