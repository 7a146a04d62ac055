#pragma once

#include "game/roles/CommonRole.h"

namespace Zorvan::Game {

class CultivateRoleBranch;

/// The main behaviour of a role at home. It obeys from its start on.
class CultivateRoleBehaviorLeaf : public CommonRoleBehaviorLeaf {
    ZORVAN_CLASS(CultivateRoleBehaviorLeaf, CommonRoleBehaviorLeaf)
public:
    void Started(FProbe* probe) override;
    bool IsControllable() const override;
    /// False also ends the walk.
    void SetControllable(bool value) override;

    CultivateRoleBranch* GetRoleObject() const;

private:
    bool controllableFlag = true;
};

/// A role at home: it is born and walks about, and has no health to lose.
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

/// The root of a role at home. Each kind brings its own leaf.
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
