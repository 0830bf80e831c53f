#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Controllers
{

State NewAlbumState(Context& context);

}
