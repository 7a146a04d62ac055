#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Runtime {

/// Shows the cells of a texture one after the other, row by row. If it is disabled and enabled again, it continues
/// where it stopped.
class SheetAnimator : public ActorComponent {
    ZORVAN_CLASS(SheetAnimator, ActorComponent)
public:
    Int2 sheet = Int2(1);  ///< The number of columns and rows in the texture.
    float sheetSpeed = 10; ///< Cells per second.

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
