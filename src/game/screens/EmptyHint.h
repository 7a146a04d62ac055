#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Shows a hint for an empty area. The CanvasGroup of this node is visible only if no text is shown below `_content`.
class EmptyHint : public Widget {
    ZORVAN_CLASS(EmptyHint, Widget)
public:
    void OnLateFrame() override;

private:
    Ptr<Node> _content;

    bool ShowsText(const Node& node) const;
};

} // namespace Zorvan::Game
