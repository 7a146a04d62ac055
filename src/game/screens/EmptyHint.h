#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Says what belongs in an empty place. The CanvasGroup of its node is visible only while nothing below `_content`
/// shows a text.
class EmptyHint : public Widget {
    ZORVAN_CLASS(EmptyHint, Widget)
public:
    void OnLateFrame() override;

private:
    Ptr<Node> _content;

    bool ShowsText(const Node& node) const;
};

} // namespace Zorvan::Game
