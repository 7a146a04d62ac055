#pragma once

#include "framework/widgets/Widget.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Sits on a button behind which there is something new, and is shown for as long as that is so.
class ButtonNewMark : public Widget {
    ZORVAN_CLASS(ButtonNewMark, Widget)
};

} // namespace Zorvan::Game
