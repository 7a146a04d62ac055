#pragma once

#include "engine/scene/Node.h"

namespace Quorlimend::ScreenAdapt {

/// The loading indicator that is shown while the privacy document is fetched.
class LoadingManager final : public Zorvan::Component {
    ZORVAN_CLASS(LoadingManager, Zorvan::Component)
public:
    static constexpr const char* PREFAB_PATH = "AnimatedLoading/Prefabs/Spinner/Spinner 1";

    /// Returns the loading indicator. Creates the indicator if there is none. Returns null if its template is missing.
    static LoadingManager* GetInstance();

    /// Shows the indicator as a child of parent. If parent is null, the indicator keeps the parent that it has.
    LoadingManager& Show(Zorvan::Node* parent);
    LoadingManager& Hide();
    /// Removes this component but keeps its node. The next GetInstance creates a new indicator.
    void Close();

    void OnCreate() override { _instance = this; }

private:
    static inline Zorvan::Ptr<LoadingManager> _instance;
};

} // namespace Quorlimend::ScreenAdapt
