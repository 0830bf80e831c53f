#include "Tovrask.Localization/TranslationsConfig.h"

namespace Tovrask::Localization
{

RECORD(TranslationsConfig, Record,
    FIELD(localizationKeys),
    FIELD(englishTranslations),
    FIELD(spanishTranslations),
    FIELD(russianTranslations),
    FIELD(japaneseTranslations),
    FIELD(germanTranslations),
    FIELD(chineseTranslations),
    FIELD(frenchTranslations),
    FIELD(portugeseTranslations),
    FIELD(koreanTranslations))

const AssetBundles::AssetReference& TranslationsConfig::TranslationsFor(std::string_view languageCode) const
{
    static constexpr std::pair<std::string_view, AssetBundles::AssetReference TranslationsConfig::*> languages[] = {
        {"en", &TranslationsConfig::englishTranslations},
        {"es", &TranslationsConfig::spanishTranslations},
        {"ru", &TranslationsConfig::russianTranslations},
        {"ja", &TranslationsConfig::japaneseTranslations},
        {"de", &TranslationsConfig::germanTranslations},
        {"zh", &TranslationsConfig::chineseTranslations},
        {"fr", &TranslationsConfig::frenchTranslations},
        {"pt", &TranslationsConfig::portugeseTranslations},
        {"ko", &TranslationsConfig::koreanTranslations},
    };
    for (const auto& [code, translations] : languages)
    {
        if (code == languageCode)
            return this->*translations;
    }
    throw NotSupportedException("Trying to load unsupported language: " + std::string(languageCode));
}

}
