#pragma once

#include "Base/Task.h"
#include "Tovrask.Localization/TranslationsConfig.h"

namespace Tovrask::Localization
{

using TranslationTables = std::vector<std::shared_ptr<const Shared>>;

// Returns the language from the preferences or, if none is set there, the device's language. If the game does not
// support this language, the default language is returned.
std::string_view GetStartLanguage(std::string_view deviceLanguage);

// Loads all tables that a Localizer needs for a language, in other threads. As long as the result exists, the Localizer
// need not load them again. Missing or broken tables are skipped here, and the Localizer handles them.
Task<TranslationTables> LoadTablesAsync(TranslationsConfig config, std::string language);

}
