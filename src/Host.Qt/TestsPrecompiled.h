#pragma once

#include <Host.Qt/Precompiled.h>
#include <Host.Qt/TestPrinter.h>
#include <gtest/gtest.h>
