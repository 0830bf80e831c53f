#include "Tools/Content/Texts.h"

#include "Base/Json.h"
#include "Tools/Content/Asset.h"
#include "Tools/Content/Problems.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Localization/LocalizationAsset.h"

#include <algorithm>
#include <regex>
#include <set>
#include <unicode/locid.h>

namespace Content
{

namespace
{

using Texts = Base::Map<std::string, std::string>;

constexpr const char* English = "texts/en";

std::set<std::string> Placeholders(const std::string& text)
{
    static const std::regex placeholder(R"(\{\d+|\[\d+\])"); // {0}, {0:N0} and the icon [0]
    return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), {}};
}

// Authors write only those that shall differ from the usual ones.
void AddCountryNames(Texts& texts, const std::string& languageCode)
{
    for (const std::string_view country : Tovrask::Bravadon::Localization::CountryCodes::Countries)
    {
        std::string& name = texts["country.plain." + std::string(country)];
        if (!name.empty())
            continue;
        icu::UnicodeString usual;
        icu::Locale("", std::string(country).c_str()).getDisplayCountry(icu::Locale(languageCode.c_str()), usual);
        usual.toUTF8String(name);
    }
}

Texts ReadTexts(const Asset& language, Problems& problems)
{
    try
    {
        auto texts = Base::ReadJson<Texts>(language.text);
        AddCountryNames(texts, language.guid.substr(language.guid.rfind('/') + 1));
        return texts;
    }
    catch (const Base::JsonException& error)
    {
        problems.Add(language.file, error.Line(), error.Message());
        return {};
    }
}

void Check(const Asset& language, const Texts& texts, const Texts& english, Problems& problems)
{
    for (const auto& [key, text] : texts)
    {
        const std::string* original = english.TryGet(key);
        if (!original)
            problems.AddNear(language.file, language.text, '"' + key + '"', "English has no text " + key + ".");
        else if (!text.empty() && Placeholders(text) != Placeholders(*original))
            problems.AddNear(language.file, language.text, '"' + key + '"',
                "Expected the same placeholders as in English: \"" + *original + "\".");
    }
}

Asset ListOf(const Asset& source, const std::string& guid, std::vector<std::string> values)
{
    Tovrask::Localization::LocalizationAsset list;
    list._values = std::move(values);
    return {.guid = guid,
        .path = guid + ".json",
        .file = source.file,
        .text = Base::WriteJson(&list, {.memberNames = true})};
}

}

std::vector<Asset> PackTexts(const std::vector<Asset>& languages, Problems& problems)
{
    const auto source =
        std::find_if(languages.begin(), languages.end(), [](const Asset& asset) { return asset.guid == English; });
    if (source == languages.end())
    {
        problems.Add("content/texts/en.json", 0, "The English texts are missing; all others are checked against them.");
        return {};
    }

    const Texts english = ReadTexts(*source, problems);
    std::vector<std::string> keys;
    for (const auto& [key, text] : english)
        keys.push_back(key);

    std::vector<Asset> packed = {ListOf(*source, "texts/keys", keys)};
    for (const Asset& language : languages)
    {
        const Texts texts = ReadTexts(language, problems);
        Check(language, texts, english, problems);
        std::vector<std::string> values;
        for (const std::string& key : keys)
        {
            const std::string* text = texts.TryGet(key);
            values.push_back(text ? *text : "");
        }
        packed.push_back(ListOf(language, language.guid, std::move(values)));
    }
    return packed;
}

}
