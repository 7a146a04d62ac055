#pragma once

#include <functional>
#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace Quorlimend::Privacy {

/// Says whether a CommonPopWindowView has one button or two.
enum class PopWindowType { SingleOption = 0, DoubleOption = 1 };

/// A small dialog on a canvas of its own, which works before any other part of the service layer does. Either button
/// destroys it.
class CommonPopWindowView final : public Zorvan::Component {
    ZORVAN_CLASS(CommonPopWindowView, Zorvan::Component)
public:
    using Action = std::function<void()>;

    /// Either callback may be empty.
    void Init(const std::string& title, const std::string& content, const std::string& confirmLabel,
              const std::string& cancelLabel, PopWindowType popWindowType, Action onConfirm, Action onCancel);
    void SetTitle(const std::string& text) { titleText->SetText(text); }
    void SetContent(const std::string& text) { contentText->SetText(text); }
    void SetButton(const std::string& confirmLabel, const std::string& cancelLabel);

    void OnCreate() override;
    void OnStart() override;

private:
    Zorvan::Ptr<Zorvan::AnyLabel> titleText, contentText;
    Zorvan::Ptr<Zorvan::Button> confirmButton, cancelButton;
    PopWindowType type = PopWindowType::SingleOption;
    Action m_oncConfirmClick, m_onCancelClick;

    void Answer(const Action& callback);
};

/// Shows that dialog. Without its template nothing is shown.
class CommonUIUtils {
public:
    using Action = CommonPopWindowView::Action;

    static constexpr const char* PREFAB_PATH = "Prefab/CommonPopWindow";

    static void ShowWindowOneButton(const std::string& title, const std::string& content,
                                    const std::string& confirmLabel, Action callback);
    static void ShowWindowTwoButton(const std::string& title, const std::string& content,
                                    const std::string& confirmLabel, const std::string& cancelLabel, Action onConfirm,
                                    Action onCancel);
    static CommonPopWindowView* GetPrefab();
};

} // namespace Quorlimend::Privacy
