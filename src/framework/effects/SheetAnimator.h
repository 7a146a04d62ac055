#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Runtime {

/// Shows the cells of a sheet of pictures one after the other, row by row. When it is switched on again it goes on
/// where it stopped.
class SheetAnimator : public ActorComponent {
    ZORVAN_CLASS(SheetAnimator, ActorComponent)
public:
    Int2 sheet = Int2(1);  ///< The columns and rows of the sheet.
    float sheetSpeed = 10; ///< Cells a second.

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    /// Shows the next cell.
    void SheetAnimation();

private:
    Ptr<Renderer> renderer;
    Int2 currentSheet = Int2(0);
    RoutineHandle routine;
};

} // namespace Zorvan::Runtime
