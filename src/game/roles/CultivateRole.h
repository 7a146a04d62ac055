#pragma once

#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

class CultivateRoleBranch;

/// The main behaviour of a role at home. The role can act as soon as it has started.
class CultivateRoleBehaviorLeaf : public CommonRoleBehaviorLeaf {
    ZORVAN_CLASS(CultivateRoleBehaviorLeaf, CommonRoleBehaviorLeaf)
public:
    void Started(FProbe* probe) override;
    bool IsControllable() const override;
    /// Sets whether the role can act. False also stops its walk.
    void SetControllable(bool value) override;

    CultivateRoleBranch* GetRoleObject() const;

private:
    bool controllableFlag = true;
};

/// Base class for roles at home. They are born and walk about, but have no health.
class CultivateRoleLeaf : public CommonRoleLeaf {
    ZORVAN_CLASS(CultivateRoleLeaf, CommonRoleLeaf)
public:
    CultivateRoleLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;

    CultivateSurviveBehaviorLeaf* GetSurvive() const override { return surviveBehaviorPointer; }
    FFlipbookEffectPlayerLeaf* GetBornEffectPlayer() const override { return bornEffectPlayerLeaf; }
    FFlipbookEffectPlayerLeaf* GetDeadEffectPlayer() const override { return deadEffectPlayerLeaf; }
    CultivateRoleBranch* GetCultivateRole() const;

private:
    CultivateSurviveBehaviorLeaf* surviveBehaviorPointer = New<CultivateSurviveBehaviorLeaf>();
    FFlipbookEffectPlayerLeaf *bornEffectPlayerLeaf, *deadEffectPlayerLeaf;
};

/// Base class for the root branches of roles at home. Subclasses pass their leaf to the constructor.
class CultivateRoleBranch : public CommonRoleBranch {
    ZORVAN_CLASS(CultivateRoleBranch, CommonRoleBranch)
public:
    void Edit() override;
    CultivateRoleLeaf* GetCultivateRole() const { return cultivateRoleLeaf; }

protected:
    explicit CultivateRoleBranch(CultivateRoleLeaf* leaf) : cultivateRoleLeaf(leaf) {}

private:
    CultivateRoleLeaf* cultivateRoleLeaf;
};

} // namespace Zorvan::Game
