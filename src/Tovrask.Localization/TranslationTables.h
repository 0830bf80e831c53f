#pragma once

#include "Base/Task.h"
#include "Tovrask.Localization/TranslationsConfig.h"

namespace Tovrask::Localization
{

using TranslationTables = std::vector<std::shared_ptr<const Shared>>;

// The device's language, or another one that the preferences name.
std::string_view GetStartLanguage(std::string_view deviceLanguage);

// Lets workers parse all that a Localizer needs for a language. While the answer is held, it has nothing to load.
// A table that is missing or broken is left to it.
Task<TranslationTables> LoadTablesAsync(TranslationsConfig config, std::string language);

}
