#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"

namespace Tovrask::Bravadon::Analytics
{

Ref<Schema::DeviceInfo> GetDeviceInfo();

}
