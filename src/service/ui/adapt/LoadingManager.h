#pragma once

#include "engine/scene/Node.h"

namespace Quorlimend::ScreenAdapt {

/// The spinner that turns while the privacy document is fetched.
class LoadingManager final : public Zorvan::Component {
    ZORVAN_CLASS(LoadingManager, Zorvan::Component)
public:
    static constexpr const char* PREFAB_PATH = "AnimatedLoading/Prefabs/Spinner/Spinner 1";

    /// Makes the spinner when there is none. Returns null when its template is missing.
    static LoadingManager* GetInstance();

    /// Pass null to leave the spinner where it is.
    LoadingManager& Show(Zorvan::Node* parent);
    LoadingManager& Hide();
    /// Gives the spinner up: its node stays, and GetInstance makes a new one.
    void Close();

    void OnCreate() override { _instance = this; }

private:
    static inline Zorvan::Ptr<LoadingManager> _instance;
};

} // namespace Quorlimend::ScreenAdapt
