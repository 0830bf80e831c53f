#pragma once

#include "Base/Json.h"

namespace Tovrask::Bravadon::Storage
{

// The format of documents on this device.
inline const JsonFormat LocalDocuments{
    .typePrefix = "Tovrask.Bravadon.Storage.Data.",
    .typeSuffix = ", Tovrask.Bravadon.Storage",
};

// The format of the copy that the backend keeps.
inline const JsonFormat BackendDocuments{
    .enumTexts = true,
    .skipNulls = true,
    .skipLocal = true,
    .typePrefix = LocalDocuments.typePrefix,
    .typeSuffix = LocalDocuments.typeSuffix,
};

}
