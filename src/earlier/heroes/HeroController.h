#pragma once

#include <array>

#include "earlier/heroes/CharacterPlayerController.h"
#include "earlier/heroes/FaceTargetType.h"

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// Lets the player move the hero and use skills. While a skill's button is held, the skill is used in every frame.
class HeroController : public CharacterPlayerController {
    ZORVAN_CLASS(HeroController, CharacterPlayerController)
public:
    /// The number of buttons for skills: four spells and three treasures.
    static constexpr int SlotCount = 7;

    /// Plays the sounds of chests and of dying fighters. A death sound goes on after the fighter's node is destroyed.
    Ptr<SoundPlayer> worldSoundPlayer;
    Ptr<Hero> pawn;       ///< The hero that is controlled, or null.
    bool waiting = false; ///< While true, the player can't control the hero.

    void OnPossess() override;
    void OnFrame() override;
    float GetMoveSpeed() const override;
    /// Moves and aims the hero for one frame. Always returns zero.
    virtual Vec2 Move();

    /// Marks the button of a skill slot as pressed. The slot's skills are used in every frame until Cancel is called.
    void Use(int id);
    /// Releases the button of a skill slot and cancels its skills.
    void Cancel(int id);
    /// Uses the skills of a slot once. Returns false if the hero can't use them. cacheKey has no effect.
    bool UseKey(int id, bool cacheKey);
    /// Cancels the skills of a slot. Returns false if the hero can't cancel them. cacheKey has no effect.
    bool CancelKey(int id, bool cacheKey);

    /// Turns the hero's arm towards the target or in the walking direction. The arm of a hero who stands still without
    /// a target stays as it is.
    void RotateArm(FaceTargetType faceTarget);
    /// Turns the arm in the walking direction. If freezeArm is true, the arm then stays there.
    void RotateArmToInput(bool freezeArm);
    /// If `value` is true, the arm no longer turns by itself towards the target or the walking direction.
    void FreezeArm(bool value) { freezeArmGuard = value; }

private:
    std::array<bool, SlotCount> keyPressed{};
    int cachedKey = -1;           ///< Written, but never read.
    double cacheKeyStartTime = 0; ///< Written, but never read.
    bool freezeArmGuard = false;

    bool IsPawnActive() const;
    void Fire();
    void ReleaseButtons();
};

} // namespace Zorvan::Game::Earlier
