#pragma once

#include <Host.Qt/Precompiled.h>
#include <gtest/gtest.h>
