#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Shows a hint while no text is visible on the node `_content` or below it. The hint is on this component's node,
/// which must have a CanvasGroup.
class EmptyHint : public Widget {
    ZORVAN_CLASS(EmptyHint, Widget)
public:
    void OnLateFrame() override;

private:
    Ptr<Node> _content;

    bool ShowsText(const Node& node) const;
};

} // namespace Zorvan::Game
