#pragma once

#include "Tovrask.Bravadon.Views/Testing/ContentStage.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Views
{

struct ViewTest : testing::Test, ContentStage
{
};

}
