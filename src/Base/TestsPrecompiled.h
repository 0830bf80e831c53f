#pragma once

#include <Base/Precompiled.h>
#include <Base/TestPrinter.h>
#include <gtest/gtest.h>
