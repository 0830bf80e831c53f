#pragma once

#include "Base/Record.h"
#include "Tovrask.AssetBundles/AssetReference.h"

namespace Tovrask::Localization
{

// References to the texts of each language. The reference is empty if a language has no texts.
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
