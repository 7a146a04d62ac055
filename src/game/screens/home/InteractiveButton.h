#pragma once

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Button;
class Image;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

/// The button to use the object near the player's role. It shows the icon of this object.
class InteractiveButton : public Runtime::Widget {
    ZORVAN_CLASS(InteractiveButton, Runtime::Widget)
public:
    /// Stores the icon that the button has at first. The button shows it again for each object without an icon.
    void Init();
    void Refresh() override;
    void SetButtonIcon(Sprite* value);

    Button* GetButton() const { return _button; }

protected:
    /// The icon of the object that the button uses. If null, the icon from Init is shown.
    Ptr<Sprite> buttonIconSprite;

private:
    Ptr<Image> _icon;
    Ptr<Sprite> _defaultIcon;
    Ptr<Button> _button;
};

} // namespace Zorvan::Game
