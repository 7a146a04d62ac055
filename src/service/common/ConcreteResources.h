#pragma once

#include <string>

#include "service/common/ResourcesHelper.h"

namespace OstraCommon::Wrapper {

/// Loads assets from the folder "service". resPath is the name of a file in that folder, without ".json".
class ConcreteResources final : public Quorlimend::Resources::IResources {
public:
    using IResources::Load;
    Zorvan::Object* Load(const std::string& resPath, const Zorvan::Type& wanted) override;
};

} // namespace OstraCommon::Wrapper
