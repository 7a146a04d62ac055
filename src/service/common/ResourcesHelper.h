#pragma once

#include <memory>
#include <string>

#include "engine/core/Object.h"
#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Resources {

/// Finds the game's packaged content by its path.
class IResources {
public:
    virtual ~IResources() = default;
    /// Returns null if there is nothing of that class under the path.
    virtual Zorvan::Object* Load(const std::string& resPath, const Zorvan::Type& wanted) = 0;

    template<class T> T* Load(const std::string& resPath) { return static_cast<T*>(Load(resPath, Zorvan::TypeOf<T>)); }
};

/// Hands on to what the program has installed. Using it before that throws a std::logic_error.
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
