// What nearly every file of the service layer includes, precompiled once.
#pragma once

#include "Common.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/JsonShape.h"
#include "engine/tasks/Observable.h"
#include "engine/tasks/Task.h"
