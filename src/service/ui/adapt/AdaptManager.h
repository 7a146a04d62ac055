#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Quorlimend::ScreenAdapt {

class IAdaptBase;

/// Watches the shape of the screen and tells its adapters when that flips. One is made when the program starts, and it
/// outlives all scenes. An adapter that is made while there is none is never adapted.
class AdaptManager : public Zorvan::Component {
    ZORVAN_CLASS(AdaptManager, Zorvan::Component)
public:
    static inline Zorvan::Ptr<AdaptManager> Instance;

    /// Makes this manager and that of the identity screens, unless they are there.
    static void MakeAll();
    /// A square screen counts as portrait.
    static bool IsLandscape();

    /// Adapts a new adapter at once; one that is registered already is ignored.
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

/// The manager of the identity screens, which keep their adapters apart from all others.
class AdaptManager final : public Quorlimend::ScreenAdapt::AdaptManager {
    ZORVAN_CLASS(AdaptManager, Quorlimend::ScreenAdapt::AdaptManager)
public:
    static inline Zorvan::Ptr<AdaptManager> Instance;

protected:
    void BecomeInstance() override { Instance = this; }
};

} // namespace Quorlimend::RealName::ScreenAdapt
