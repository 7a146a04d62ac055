#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

class CommonInteractorLeaf;
class HeroBranch;
class LordBranch;

/// The input of a role that the player steers: it can use the chest, gate or office at which it stands. While a window
/// covers the game, all keys count as let go; only a lesson in front of the window still gets its own.
class CommonInputLeaf : public PlayerInputLeaf {
    ZORVAN_CLASS(CommonInputLeaf, PlayerInputLeaf)
public:
    /// Adds the button that interacts, as the last one.
    void Construct() override;
    void Use(FPlayerInputProbeContext* context) override;
    const std::vector<std::string>* GetButtons() const override { return &buttonList; }

    /// Nothing without an interactor.
    void Interact(FProbe* probe = nullptr);
    CommonInteractorLeaf* GetInteractor() const;
    /// Interactors set themselves when the role enters them, and none when it leaves.
    void SetInteractor(CommonInteractorLeaf* value);
    /// Lets the screen offer the interactor, or stop offering it.
    virtual void InteractiveEnabled(bool enabled) {}

protected:
    /// A button's id is its place here.
    std::vector<std::string> buttonList;

    /// The direction in which the role is to walk.
    static Vec2 GetSteering(const FPlayerInputProbeContext& context);

private:
    Ptr<CommonInteractorLeaf> interactor;
    int interactiveButtonId = 0;
    /// The last frame in which the button was held, and whether a lesson or a window has taken that press.
    std::uint64_t heldFrame = 0;
    bool isPressTaken = false;

    void UseInteractiveButton(FProbe* probe);
};

/// Turns the fire buttons into the hero's attacks, and the stick into its steps.
class HeroInputLeaf : public CommonInputLeaf {
    ZORVAN_CLASS(HeroInputLeaf, CommonInputLeaf)
public:
    void Construct() override;
    void Use(FPlayerInputProbeContext* context) override;
    void Cancel(FPlayerInputProbeContext* context) override;
    void Axis(FPlayerInputProbeContext* context) override;
    void InteractiveEnabled(bool enabled) override;
    HeroBranch* GetHero() const;
};

/// The lord only walks and interacts.
class LordInputLeaf : public CommonInputLeaf {
    ZORVAN_CLASS(LordInputLeaf, CommonInputLeaf)
public:
    void Axis(FPlayerInputProbeContext* context) override;
    void InteractiveEnabled(bool enabled) override;
    LordBranch* GetLord() const;
};

} // namespace Zorvan::Game
