#include "service/ui/UITrick.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"

namespace OstraCommon::UI {

using namespace Zorvan;

ZORVAN_FIELDS(UITrick, UnClickSprite, ClickSprite, ShowOrHideGa, ClearOrCipherInputField, button, SpriteImage);

void UITrick::OnCreate() {
    if (!button) button = Get<Button>();
    if (!SpriteImage) SpriteImage = button->Get<Image>();
    button->onClick.AddListener(this, &UITrick::HandleTrick);
    SetMyState(State::Unclick);
}

void UITrick::SetMyState(State state) {
    const bool isClear = state == State::Clicked;
    if (SpriteImage) SpriteImage->SetSprite(isClear ? ClickSprite : UnClickSprite);
    if (ShowOrHideGa) ShowOrHideGa->SetActive(isClear);
    for (InputField* field : ClearOrCipherInputField)
        if (field) field->SetPassword(!isClear);
    _state = state;
}

} // namespace OstraCommon::UI
