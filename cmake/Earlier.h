// What nearly every file of the earlier game includes, precompiled once.
#pragma once

#include "Common.h"

#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/actors/Actor.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/TransformExtention.h"
#include "framework/basics/TypeEvent.h"
#include "framework/texts/CultureText.h"
#include "framework/timers/CoroutineTask.h"
