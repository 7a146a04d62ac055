#pragma once

#include <memory>
#include <string>

#include "engine/core/Object.h"
#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Resources {

/// The interface for loading the game's assets.
class IResources {
public:
    virtual ~IResources() = default;
    /// Returns the asset with this path, or null if there is no asset of the wanted type.
    virtual Zorvan::Object* Load(const std::string& resPath, const Zorvan::Type& wanted) = 0;

    template<class T> T* Load(const std::string& resPath) { return static_cast<T*>(Load(resPath, Zorvan::TypeOf<T>)); }
};

/// Loads assets through the IResources that Inject has installed. Throws a std::logic_error if none is installed.
class ResourcesHelper final : public Common::Singleton<ResourcesHelper>,
                              public IResources,
                              public Common::Inject<std::shared_ptr<IResources>> {
public:
    using IResources::Load;

    void Inject(std::shared_ptr<IResources> t) override { resources = std::move(t); }
    Zorvan::Object* Load(const std::string& resPath, const Zorvan::Type& wanted) override;

private:
    std::shared_ptr<IResources> resources;
};

} // namespace Quorlimend::Resources
