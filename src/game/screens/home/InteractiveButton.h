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
    /// Stores the icon that the button has at first. The button shows this icon for every object without an icon of its
    /// own.
    void Init();
    void Refresh() override;
    void SetButtonIcon(Sprite* value);

    Button* GetButton() const { return _button; }

protected:
    /// The icon of the interactor, such as a gate, that a click on the button uses. If null, the button shows the icon
    /// that Init has stored.
    Ptr<Sprite> buttonIconSprite;

private:
    Ptr<Image> _icon;
    Ptr<Sprite> _defaultIcon;
    Ptr<Button> _button;
};

} // namespace Zorvan::Game
