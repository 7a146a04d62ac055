#pragma once

#include <string>

#include "service/common/ResourcesHelper.h"

namespace OstraCommon::Wrapper {

/// Loads from the folder service/ of the game's content. A path names a file there without its ending ".json".
class ConcreteResources final : public Quorlimend::Resources::IResources {
public:
    using IResources::Load;
    Zorvan::Object* Load(const std::string& resPath, const Zorvan::Type& wanted) override;
};

} // namespace OstraCommon::Wrapper
