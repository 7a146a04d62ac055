#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

class CommonInteractorLeaf;

/// Base class for the input of a role that the player controls. The role can use the chest, the gate or the station at
/// which it stands. While a window covers the game, all buttons count as released. Exception: if a lesson is in front
/// of the window, the interaction button accepts the next step of the lesson.
class CommonInputLeaf : public PlayerInputLeaf {
    ZORVAN_CLASS(CommonInputLeaf, PlayerInputLeaf)
public:
    /// Adds the interaction button after the buttons of the subclass.
    void Construct() override;
    void Use(FPlayerInputProbeContext* context) override;
    const std::vector<std::string>* GetButtons() const override { return &buttonList; }

    /// Uses the interactor at which the role stands. Does nothing if there is none.
    void Interact(FProbe* probe = nullptr);
    CommonInteractorLeaf* GetInteractor() const;
    /// Sets the interactor at which the role stands. Interactors call this when the role comes, and pass null when the
    /// role leaves.
    void SetInteractor(CommonInteractorLeaf* value);
    /// Called with `enabled` true when the role comes to an interactor, and with false when the role leaves it.
    /// Subclasses then show or hide the button that uses the interactor.
    virtual void InteractiveEnabled(bool enabled) {}

protected:
    /// The names of the buttons. The id of a button is its index in this list.
    std::vector<std::string> buttonList;

    /// Returns the direction in which the role should walk, or 0 while a window covers the game.
    static Vec2 GetSteering(const FPlayerInputProbeContext& context);

private:
    Ptr<CommonInteractorLeaf> interactor;
    int interactiveButtonId = 0;
    /// The last frame in which the interaction button was held down.
    std::uint64_t heldFrame = 0;
    /// True if a tutorial or a window has already handled the current press of the interaction button.
    bool isPressTaken = false;

    void UseInteractiveButton(FProbe* probe);
};

} // namespace Zorvan::Game
