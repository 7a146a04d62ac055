#pragma once

#include "framework/widgets/Widget.h"

namespace Zorvan {
class Button;
class Image;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

/// The button with which the player uses what he stands before; it shows the icon of that thing.
class InteractiveButton : public Runtime::Widget {
    ZORVAN_CLASS(InteractiveButton, Runtime::Widget)
public:
    /// The picture that it shows at first is the one for things without an icon.
    void Init();
    void Refresh() override;
    void SetButtonIcon(Sprite* value);

    Button* GetButton() const { return _button; }

protected:
    Ptr<Sprite> buttonIconSprite; ///< Null stands for the picture that it had at first.

private:
    Ptr<Image> _icon;
    Ptr<Sprite> _defaultIcon;
    Ptr<Button> _button;
};

} // namespace Zorvan::Game
