#pragma once

#include <functional>
#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace Quorlimend::Privacy {

/// Says whether a CommonPopWindowView has one button or two.
enum class PopWindowType { SingleOption = 0, DoubleOption = 1 };

/// A small dialog that can be shown before the rest of the service layer is ready. Pressing a button destroys the
/// dialog.
class CommonPopWindowView final : public Zorvan::Component {
    ZORVAN_CLASS(CommonPopWindowView, Zorvan::Component)
public:
    using Action = std::function<void()>;

    /// Sets the texts, the number of buttons and the callbacks of the buttons. A callback may be null.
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

/// Shows a CommonPopWindowView. Does nothing if its template is missing.
class CommonUIUtils {
public:
    using Action = CommonPopWindowView::Action;

    static constexpr const char* PREFAB_PATH = "Prefab/CommonPopWindow";

    static void ShowWindowOneButton(const std::string& title, const std::string& content,
                                    const std::string& confirmLabel, Action callback);
    /// Shows a dialog with two buttons. The game never calls this.
    static void ShowWindowTwoButton(const std::string& title, const std::string& content,
                                    const std::string& confirmLabel, const std::string& cancelLabel, Action onConfirm,
                                    Action onCancel);
    /// Returns the template of the dialog, or null if the template is missing.
    static CommonPopWindowView* GetPrefab();
};

} // namespace Quorlimend::Privacy
