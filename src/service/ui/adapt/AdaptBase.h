#pragma once

#include <optional>
#include <type_traits>

#include "engine/scene/Node.h"
#include "service/ui/adapt/AdaptManager.h"

namespace Quorlimend::ScreenAdapt {

/// The interface of objects that the AdaptManager calls when the screen turns: first OnChange, and then OnLandscape or
/// OnPortrait.
class IAdaptBase {
public:
    virtual ~IAdaptBase() = default;
    virtual void OnChange() = 0;
    virtual void OnLandscape() = 0;
    virtual void OnPortrait() = 0;
};

/// The base of components that give a service screen different layouts in landscape and in portrait orientation.
class AdaptBehaviour : public Zorvan::Component {
    ZORVAN_CLASS(AdaptBehaviour, Zorvan::Component)
public:
    /// Applies the values for landscape orientation. The game never calls this.
    virtual void ApplyLandscapeConfig() {}
    /// Applies the values for portrait orientation. The game never calls this.
    virtual void ApplyPortraitConfig() {}
};

/// Holds one set of values for landscape and one for portrait orientation. When the screen turns, writes the matching
/// set to the Target on the same node. Target is the type of the object that changes: a component class, or Node.
template<class Config, class Target> class AdaptBase : public AdaptBehaviour, public IAdaptBase {
public:
    std::optional<Config> LandscapeConfig, PortraitConfig;

    static bool IsLandscape() { return AdaptManager::IsLandscape(); }
    const std::optional<Config>& GetCurrentConfig() const { return IsLandscape() ? LandscapeConfig : PortraitConfig; }
    /// Returns the Target on this node, or null.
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

    /// ApplyConfig writes the values of config to the Target, and CopyProperty reads them from the Target. Both are
    /// called only if the node has a Target.
    virtual void ApplyConfig(const Config& config) {}
    virtual void CopyProperty(Config& config) {}
    /// Sets LandscapeConfig and PortraitConfig to the current values of the Target.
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
