#include "engine/render/Light.h"

#include "engine/core/Describe.h"
#include "engine/render/LightMap.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Light) {
    type.Field("kind", &Light::kind);
    type.Field("color", &Light::color);
    type.Field("strength", &Light::strength);
    type.Field("radius", &Light::radius);
    type.Field("glow", &Light::glow);
}

void Light::OnEnable() { LightMap::Add(*this); }
void Light::OnDisable() { LightMap::Remove(*this); }

} // namespace Zorvan
