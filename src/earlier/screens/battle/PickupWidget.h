#pragma once

#include "earlier/Forward.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// A widget with a button that shows the properties of a pickup, and hides them at the next click.
class PickupWidget : public Widget {
    ZORVAN_CLASS(PickupWidget, Widget)
public:
    void OnCreate() override;
    void ShowProperty();

private:
    Ptr<Node> propertyLayout;
    Ptr<Button> viewButton;
    Ptr<AnyLabel> propertyText; ///< Content may set it, but nothing uses it.
    Ptr<AnyLabel> viewButtonText;
    bool view = false;
};

} // namespace Zorvan::Game::Earlier
