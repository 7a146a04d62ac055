/*
 * Scales the texture to one cell and moves its offset from cell to cell with a routine that runs
 * while the component is enabled.
 */
#include "framework/effects/SheetAnimator.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(SheetAnimator, sheet, sheetSpeed);

void SheetAnimator::OnCreate() {
    if (sheet.x < 1 || sheet.y < 1) {
        Log::Error(GetNode().GetPath(), ": a sheet has at least one column and one row");
        // A 0 would cause divisions by zero here and in SheetAnimation.
        sheet = glm::max(sheet, Int2(1));
    }
    renderer = Get<Renderer>();
    renderer->GetMaterial().SetTextureScale(Vec2(1) / Vec2(sheet));
}

void SheetAnimator::OnEnable() {
    routine = ComponentExtension::InvokeRepeating(
        *this, [this] { SheetAnimation(); }, 0, 1 / sheetSpeed);
}

void SheetAnimator::OnDisable() { routine.Stop(); }

void SheetAnimator::SheetAnimation() {
    // With 4 columns and 2 rows, (3, 0) is followed by (0, 1), whose offset is (0, 0.5), and (3,
    // 1) by (0, 0).
    currentSheet.x = (currentSheet.x + 1) % sheet.x;
    if (currentSheet.x == 0) currentSheet.y = (currentSheet.y + 1) % sheet.y;
    Material& material = renderer->GetMaterial();
    material.SetTextureOffset(material.GetTextureScale() * Vec2(currentSheet));
}

} // namespace Zorvan::Runtime
