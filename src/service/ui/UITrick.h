#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"

namespace OstraCommon::UI {

/// The eye button beside password fields. Each click shows or hides the passwords. The passwords are also hidden when
/// this component is disabled. The game never uses this class.
class UITrick final : public Zorvan::Component {
    ZORVAN_CLASS(UITrick, Zorvan::Component)
public:
    enum class State { Unclick, Clicked };

    Zorvan::Ptr<Zorvan::Sprite> UnClickSprite, ClickSprite;
    Zorvan::Ptr<Zorvan::Node> ShowOrHideGa; ///< Shown while the passwords are visible. May be null.
    std::vector<Zorvan::Ptr<Zorvan::InputField>> ClearOrCipherInputField;
    Zorvan::Ptr<Zorvan::Button> button; ///< If content doesn't set it, the button on the same node is used.
    /// Shows ClickSprite or UnClickSprite. If null, OnCreate uses the image on the button's node.
    Zorvan::Ptr<Zorvan::Image> SpriteImage;

    /// The game never calls this.
    State GetMyState() const { return _state; }
    void SetMyState(State state);
    void HandleTrick() { SetMyState(_state == State::Unclick ? State::Clicked : State::Unclick); }

    void OnCreate() override;
    void OnDisable() override { SetMyState(State::Unclick); }

private:
    State _state = State::Unclick;
};

} // namespace OstraCommon::UI
