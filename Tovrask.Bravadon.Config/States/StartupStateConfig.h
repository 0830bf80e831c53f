#pragma once

#include "Base/Record.h"

namespace Tovrask::Localization
{
struct TranslationsConfig;
}

namespace Tovrask::Bravadon::Config
{

struct CatalogIndex;

// The root of all authored data: the start-up reads it first and finds everything else from here.
struct StartupStateConfig : Record
{
    const Localization::TranslationsConfig* translationsConfig = nullptr;
    const Config::CatalogIndex* catalogIndex = nullptr;
    RECORD_TYPE
};

}
