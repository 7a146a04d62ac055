#pragma once

#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

class BattleBulletBarrelLeaf;
class BattleRoleBranch;
class BattleWandLeaf;
class ComboSourceBranch;

/// The settings for the shots in one step of a wand's combo. If a field is null, the wand's own setting is used. Runes
/// can be added to a single step.
class BattleBarrelComboLeaf : public SkillLeaf, public IAttachmentPort {
    ZORVAN_CLASS(BattleBarrelComboLeaf, SkillLeaf)
public:
    Ptr<BulletAmmoChunk> ammoClass;
    FCommonBulletBarrelData* barrelDefine = nullptr;
    FFlipbookProcedure* onPlay = nullptr;
    FMuzzleData* muzzleDefine = nullptr;
    std::vector<Ptr<SkillBuilderLeaf>> builders;
    /// The index of this step in the combo.
    int index = 0;

    /// Adds the builder of a rune. A builder for poses is added to the hero's wand. Any other builder prepares the
    /// bullets of this step.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    /// Sets the barrel, and makes this leaf belong to the barrel's object.
    void SetBarrel(BattleBulletBarrelLeaf* value);

private:
    BattleBulletBarrelLeaf* thisBarrel = nullptr;
};

/// The barrel of a wand. Each bullet is also prepared by the wand's behaviours and by the current step of the combo.
/// The player's listeners are notified of every shot.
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
    /// The wand's own settings for shots. They are used in each step of the combo that has no settings of its own.
    FCommonBulletBarrelData* wandBarrelDefine = nullptr;

    void ConstructCombo(ComboSourceBranch* source);
    /// Returns the step of the combo that is playing now, or null if there is none. `probe` or one of its parents must
    /// be the probe of the pose. If the pose has more clips than the combo has steps, returns the last step for all
    /// additional clips.
    BattleBarrelComboLeaf* FindStep(FProbe* probe) const;
};

} // namespace Zorvan::Game
