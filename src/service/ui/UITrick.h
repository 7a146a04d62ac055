#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"

namespace OstraCommon::UI {

/// The eye beside password fields: each click unmasks or masks them. They are masked again when it is disabled.
class UITrick final : public Zorvan::Component {
    ZORVAN_CLASS(UITrick, Zorvan::Component)
public:
    enum class State { Unclick, Clicked };

    Zorvan::Ptr<Zorvan::Sprite> UnClickSprite, ClickSprite;
    Zorvan::Ptr<Zorvan::Node> ShowOrHideGa; ///< Shown while the fields are unmasked. May be null.
    std::vector<Zorvan::Ptr<Zorvan::InputField>> ClearOrCipherInputField;
    Zorvan::Ptr<Zorvan::Button> button;     ///< The button of this node, unless content names another.
    Zorvan::Ptr<Zorvan::Image> SpriteImage; ///< The image of the button, unless content names another.

    void SetMyState(State state);
    void HandleTrick() { SetMyState(_state == State::Unclick ? State::Clicked : State::Unclick); }

    void OnCreate() override;
    void OnDisable() override { SetMyState(State::Unclick); }

private:
    State _state = State::Unclick;
};

} // namespace OstraCommon::UI
