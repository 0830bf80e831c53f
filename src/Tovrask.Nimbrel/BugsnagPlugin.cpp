#include "Tovrask.Nimbrel/BugsnagPlugin.h"

namespace Tovrask::Nimbrel
{

ENUM(BreadcrumbType,
    VALUE(Manual),
    VALUE(Error),
    VALUE(Log),
    VALUE(Navigation),
    VALUE(Process),
    VALUE(Request),
    VALUE(State),
    VALUE(User))

}
