// What every test includes, precompiled once.
#pragma once

#include "Common.h"

#include <filesystem>

#include <gmock/gmock.h>
