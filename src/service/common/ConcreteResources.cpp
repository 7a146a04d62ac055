#include "service/common/ConcreteResources.h"

#include "engine/content/Assets.h"

namespace OstraCommon::Wrapper {

Zorvan::Object* ConcreteResources::Load(const std::string& resPath, const Zorvan::Type& wanted) {
    return Zorvan::Assets::Load("service/" + resPath + ".json", wanted);
}

} // namespace OstraCommon::Wrapper
