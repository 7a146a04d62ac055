#pragma once

#include "framework/widgets/Widget.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Marks a button behind which there is something new. It is shown for as long as that is so.
class ButtonNewMark : public Widget {
    ZORVAN_CLASS(ButtonNewMark, Widget)
};

} // namespace Zorvan::Game
