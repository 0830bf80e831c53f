#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Config
{

// The texts whose keys match a regular expression.
struct L10NContext : Record
{
    std::string contextName;
    std::string filter;
    RECORD_TYPE
};

// The filters with which developers find texts.
struct L10NContexts : Record
{
    std::vector<L10NContext> contexts;
    RECORD_TYPE
};

}
