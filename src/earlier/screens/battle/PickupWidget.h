#pragma once

#include "earlier/Forward.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

/// Shows and hides the properties of a pickup at the press of a button.
class PickupWidget : public Widget {
    ZORVAN_CLASS(PickupWidget, Widget)
public:
    void OnCreate() override;
    void ShowProperty();

private:
    Ptr<Node> propertyLayout;
    Ptr<Button> viewButton;
    Ptr<AnyLabel> propertyText;
    Ptr<AnyLabel> viewButtonText;
    bool view = false;
};

} // namespace Zorvan::Game::Earlier
