#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Localization
{

// Where the texts lie. A language without texts has an empty reference.
struct TranslationsConfig : Record
{
    AssetBundles::AssetReference localizationKeys;
    AssetBundles::AssetReference englishTranslations;
    AssetBundles::AssetReference spanishTranslations;
    AssetBundles::AssetReference russianTranslations;
    AssetBundles::AssetReference japaneseTranslations;
    AssetBundles::AssetReference germanTranslations;
    AssetBundles::AssetReference chineseTranslations;
    AssetBundles::AssetReference frenchTranslations;
    AssetBundles::AssetReference portugeseTranslations;
    AssetBundles::AssetReference koreanTranslations;
    RECORD_TYPE

    const AssetBundles::AssetReference& TranslationsFor(std::string_view languageCode) const;
};

}
