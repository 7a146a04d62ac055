#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Quorlimend::ScreenAdapt {

class IAdaptBase;

/// Tells the registered adapters when the screen changes between landscape and portrait. Created at program start, and
/// survives changes of the scene. Adapters that are created before the manager are never called.
class AdaptManager : public Zorvan::Component {
    ZORVAN_CLASS(AdaptManager, Zorvan::Component)
public:
    static inline Zorvan::Ptr<AdaptManager> Instance;

    /// Creates the shared AdaptManager and the AdaptManager of the identity screens, unless they exist.
    static void MakeAll();
    /// Whether the screen is wider than high.
    static bool IsLandscape();

    /// Adds an adapter and calls it at once. Does nothing if the adapter was added before.
    void Register(IAdaptBase& adapter);
    void Remove(IAdaptBase& adapter);

    void OnCreate() override;
    void OnFrame() override;

protected:
    virtual void BecomeInstance() { Instance = this; }

private:
    std::vector<IAdaptBase*> adaptBases;
    bool currentIsLandscape = false;

    void Tell(const std::vector<IAdaptBase*>& adapters) const;
};

} // namespace Quorlimend::ScreenAdapt

namespace Quorlimend::RealName::ScreenAdapt {

/// The AdaptManager of the identity screens, which has its own list of adapters.
class AdaptManager final : public Quorlimend::ScreenAdapt::AdaptManager {
    ZORVAN_CLASS(AdaptManager, Quorlimend::ScreenAdapt::AdaptManager)
public:
    static inline Zorvan::Ptr<AdaptManager> Instance;

protected:
    void BecomeInstance() override { Instance = this; }
};

} // namespace Quorlimend::RealName::ScreenAdapt
