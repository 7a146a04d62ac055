/*
 * Keeps a light in the list of LightMap exactly while the light is enabled.
 */
#include "engine/render/Light.h"

#include "engine/core/Describe.h"
#include "engine/render/LightMap.h"

namespace Zorvan {

ZORVAN_FIELDS(Light, kind, color, strength, radius, glow);

void Light::OnEnable() { LightMap::Add(*this); }
void Light::OnDisable() { LightMap::Remove(*this); }

} // namespace Zorvan
