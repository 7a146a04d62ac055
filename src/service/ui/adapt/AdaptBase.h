#pragma once

#include <optional>
#include <type_traits>

#include "engine/scene/Node.h"
#include "service/ui/adapt/AdaptManager.h"

namespace Quorlimend::ScreenAdapt {

/// What a manager tells its adapters when the screen turns: first OnChange, then one of the other two.
class IAdaptBase {
public:
    virtual ~IAdaptBase() = default;
    virtual void OnChange() = 0;
    virtual void OnLandscape() = 0;
    virtual void OnPortrait() = 0;
};

/// The base of the components that give a service screen one layout for a wide screen and another for a tall one.
class AdaptBehaviour : public Zorvan::Component {
    ZORVAN_CLASS(AdaptBehaviour, Zorvan::Component)
public:
    virtual void ApplyLandscapeConfig() {}
    virtual void ApplyPortraitConfig() {}
};

/// Holds two sets of values for the Target on its node, and applies the one that fits the screen. The Target is a
/// component, or the node itself.
template<class Config, class Target> class AdaptBase : public AdaptBehaviour, public IAdaptBase {
public:
    std::optional<Config> LandscapeConfig, PortraitConfig;

    static bool IsLandscape() { return AdaptManager::IsLandscape(); }
    const std::optional<Config>& GetCurrentConfig() const { return IsLandscape() ? LandscapeConfig : PortraitConfig; }
    /// Returns null when the node has no Target.
    Target* GetComponent() {
        if constexpr (std::is_same_v<Target, Zorvan::Node>) {
            return &GetNode();
        } else {
            if (!_mComponent) _mComponent = Get<Target>();
            return _mComponent;
        }
    }

    void OnChange() override { Apply(GetCurrentConfig()); }
    void OnLandscape() override {}
    void OnPortrait() override {}
    void ApplyLandscapeConfig() override { Apply(LandscapeConfig); }
    void ApplyPortraitConfig() override { Apply(PortraitConfig); }

    /// These two are called only while the node has a Target.
    virtual void ApplyConfig(const Config& config) {}
    virtual void CopyProperty(Config& config) {}
    /// Fills both configurations with the Target's present values.
    void Reset() {
        if (!GetComponent()) return;
        for (std::optional<Config>* config : {&LandscapeConfig, &PortraitConfig})
            CopyProperty(*config ? **config : config->emplace());
    }

    void OnCreate() override {
        if (AdaptManager* manager = FindManager()) manager->Register(*this);
    }
    void OnDestroy() override {
        if (AdaptManager* manager = FindManager()) manager->Remove(*this);
    }

protected:
    virtual AdaptManager* FindManager() const { return AdaptManager::Instance; }

private:
    Zorvan::Ptr<Target> _mComponent;

    void Apply(const std::optional<Config>& config) {
        if (config && GetComponent()) ApplyConfig(*config);
    }
};

} // namespace Quorlimend::ScreenAdapt
