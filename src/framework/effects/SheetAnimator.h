#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Runtime {

/// Shows the cells of a sheet of pictures one after the other, row by row. It goes on where it stopped when it was
/// switched off.
class SheetAnimator : public ActorComponent {
    ZORVAN_CLASS(SheetAnimator, ActorComponent)
public:
    /// Columns and rows of the sheet.
    Int2 sheet = Int2(1);
    /// Cells a second.
    float sheetSpeed = 10;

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
