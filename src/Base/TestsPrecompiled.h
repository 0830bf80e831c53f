#pragma once

#include <Base/Precompiled.h>
#include <gtest/gtest.h>
