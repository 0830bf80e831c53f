#include "Tovrask.Localization/LocalizationAsset.h"

namespace Tovrask::Localization
{

RECORD(LocalizationAsset, Record,
    FIELD(_values))

}
