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

}
