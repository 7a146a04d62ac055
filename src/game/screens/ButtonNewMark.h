#pragma once

#include "framework/widgets/Widget.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// A mark on a button. It is visible while the window that the button opens contains something new.
class ButtonNewMark : public Widget {
    ZORVAN_CLASS(ButtonNewMark, Widget)
};

} // namespace Zorvan::Game
