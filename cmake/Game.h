// What nearly every file of the game includes, precompiled once.
#pragma once

#include "Common.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "framework/texts/CultureText.h"
#include "tree/base/Procedure.h"
#include "tree/spell/Spell.h"
