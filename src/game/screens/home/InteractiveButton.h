#pragma once

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Button;
class Image;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

/// Lets the player use what the hero or the avatar stands in front of, and shows the icon of that thing.
class InteractiveButton : public Runtime::Widget {
    ZORVAN_CLASS(InteractiveButton, Runtime::Widget)
public:
    /// Keeps the present picture for things without an icon.
    void Init();
    void Refresh() override;
    void SetButtonIcon(Sprite* value);

    Button* GetButton() const { return _button; }

protected:
    Ptr<Sprite> buttonIconSprite; ///< Null for the picture that the button had at first.

private:
    Ptr<Image> _icon;
    Ptr<Sprite> _defaultIcon;
    Ptr<Button> _button;
};

} // namespace Zorvan::Game
