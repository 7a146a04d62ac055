#pragma once

#include <array>

#include "earlier/heroes/CharacterPlayerController.h"
#include "earlier/heroes/FaceTargetType.h"

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// Lets the player walk the hero and use its skills. A fire button that is held uses its slot in every frame.
class HeroController : public CharacterPlayerController {
    ZORVAN_CLASS(HeroController, CharacterPlayerController)
public:
    /// Four spells and three treasures.
    static constexpr int SlotCount = 7;

    Ptr<SoundPlayer> worldSoundPlayer; ///< Plays the sounds of fighters that are gone by then.
    Ptr<Hero> pawn;                    ///< Null unless it possesses a hero.
    bool waiting = false;              ///< While it is set, the player steers nothing.

    void OnPossess() override;
    void OnFrame() override;
    float GetMoveSpeed() const override;
    /// Walks and aims for one frame. Returns zero.
    virtual Vec2 Move();

    /// These press and release the button of a slot.
    void Use(int id);
    void Cancel(int id);
    /// These use and cancel a slot once, and return whether the hero did so.
    bool UseKey(int id, bool cacheKey);
    bool CancelKey(int id, bool cacheKey);

    void RotateArm(FaceTargetType faceTarget);
    /// Aims along the walk, and freezes the arm there when asked.
    void RotateArmToInput(bool freezeArm);
    /// A frozen arm does not turn while the hero walks.
    void FreezeArm(bool value) { freezeArmGuard = value; }

private:
    std::array<bool, SlotCount> keyPressed{};
    int cachedKey = -1; ///< The slot that the hero last refused to cancel.
    double cacheKeyStartTime = 0;
    bool freezeArmGuard = false;

    bool IsPawnActive() const;
    void Fire();
    void ReleaseButtons();
};

} // namespace Zorvan::Game::Earlier
