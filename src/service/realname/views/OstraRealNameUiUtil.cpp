/*
 * Keeps the identity views together on one canvas, which is found by its name and created from its
 * template on first use. The query and the hiding work on an existing canvas and never create one.
 */
#include "service/realname/views/OstraRealNameUiUtil.h"

#include <stdexcept>

#include "engine/scene/Scenes.h"
#include "service/realname/views/RealNameInfoBtn.h"
#include "service/ui/UILoading.h"
#include "service/ui/UITempMsg.h"

namespace OstraRealName::UI {

using namespace OstraCommon::UI;
using namespace Zorvan;

namespace {

constexpr const char* CanvasName = "RealNameCanvas";

} // namespace

Node& OstraRealNameUiUtil::GetRealNameCanvas() {
    Node* canvas = FindRealNameCanvas();
    if (!canvas) {
        const Node* prefab = UiUtil::GetViewPrefab(AdapterPath, CanvasName);
        if (!prefab) throw std::runtime_error("the template of the identity canvas is missing");
        canvas = &Instantiate(*prefab);
        // FindRealNameCanvas searches for this name. Without it, the next call could miss the
        // canvas and create a second one.
        canvas->name = CanvasName;
    }
    Scenes::Keep(*canvas);
    return *canvas;
}

Node* OstraRealNameUiUtil::FindRealNameCanvas() { return Scenes::FindByPath(CanvasName); }

bool OstraRealNameUiUtil::IsAnyViewOpen() {
    const Node* canvas = FindRealNameCanvas();
    // The info button, toasts and loading indicators ask nothing of the player, so they don't
    // count as open views.
    const auto waitsForPlayer = [](const BaseUIView& view) {
        return !view.Is<RealNameInfoBtn>() && !view.Is<UITempMsg>() && !view.Is<UILoading>();
    };
    return canvas && canvas->FindBelow<BaseUIView>(waitsForPlayer, false);
}

void OstraRealNameUiUtil::HideAll() {
    if (const Node* canvas = FindRealNameCanvas())
        for (BaseUIView* view : canvas->GetAllBelow<BaseUIView>(false)) view->HideView();
}

} // namespace OstraRealName::UI
