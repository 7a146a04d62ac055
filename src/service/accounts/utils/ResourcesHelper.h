#pragma once

#include <memory>
#include <string>

#include "service/common/ConcreteResources.h"

namespace Quorlimend::Services::Accounts::Utils {

using OstraCommon::Wrapper::ConcreteResources;
using Resources::IResources;

/// Loads the templates of the account screens through the IResources that Inject has installed.
class ResourcesHelper final : public Common::Singleton<ResourcesHelper>,
                              public IResources,
                              public Common::Inject<std::shared_ptr<IResources>> {
public:
    using IResources::Load;

    void Inject(std::shared_ptr<IResources> t) override { _resources = std::move(t); }
    Zorvan::Object* Load(const std::string& resPath, const Zorvan::Type& wanted) override;

private:
    std::shared_ptr<IResources> _resources;
};

} // namespace Quorlimend::Services::Accounts::Utils
