#include "Tovrask.Bravadon.Config/Settings/TextToolkitSettings.h"

namespace Tovrask::Bravadon::Config
{

RECORD(TextToolkitSettings, Host::TextSettings,
    FIELD(font))

}
