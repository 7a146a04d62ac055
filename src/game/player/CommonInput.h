#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

class CommonInteractorLeaf;

/// The base of the inputs of a role that the player steers. The role can use the chest, the gate or the station at
/// which it stands. While a window covers the game, all keys count as released; only a lesson in front of the window
/// still gets its own key.
class CommonInputLeaf : public PlayerInputLeaf {
    ZORVAN_CLASS(CommonInputLeaf, PlayerInputLeaf)
public:
    /// Adds the button that interacts, after the buttons of the subclass.
    void Construct() override;
    void Use(FPlayerInputProbeContext* context) override;
    const std::vector<std::string>* GetButtons() const override { return &buttonList; }

    /// Uses the interactor at which the role stands. Does nothing without one.
    void Interact(FProbe* probe = nullptr);
    CommonInteractorLeaf* GetInteractor() const;
    /// Sets the interactor at which the role stands. An interactor calls this when the role comes to it, and with null
    /// when the role leaves.
    void SetInteractor(CommonInteractorLeaf* value);
    /// Lets the screen offer the interactor, or no longer offer it.
    virtual void InteractiveEnabled(bool enabled) {}

protected:
    /// The names of the buttons. The id of a button is its index in this list.
    std::vector<std::string> buttonList;

    /// Returns the direction in which the role is to walk.
    static Vec2 GetSteering(const FPlayerInputProbeContext& context);

private:
    Ptr<CommonInteractorLeaf> interactor;
    int interactiveButtonId = 0;
    /// The last frame in which the button was held down.
    std::uint64_t heldFrame = 0;
    /// Whether a lesson or a window has already answered to this press of the button.
    bool isPressTaken = false;

    void UseInteractiveButton(FProbe* probe);
};

} // namespace Zorvan::Game
