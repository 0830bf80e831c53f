#include "Tools.Content/Texts.h"

#include "Base/Json.h"
#include "Tools.Content/Asset.h"
#include "Tools.Content/Problems.h"
#include "Tovrask.Bravadon.Localization/CountryLocaleUtils.h"
#include "Tovrask.Localization/LocalizationAsset.h"

#include <unicode/locid.h>

#include <algorithm>
#include <regex>
#include <set>

namespace Content
{

namespace
{

using Texts = Base::Map<std::string, std::string>;

constexpr const char* English = "en";

std::set<std::string> Placeholders(const std::string& text)
{
    static const std::regex placeholder(R"(\{\d+|\[\d+\]|<sprite [^>]*>)"); // {0}, {0:N0}, [0] and icons
    return {std::sregex_token_iterator(text.begin(), text.end(), placeholder), {}};
}

// Adds the usual names of countries. Authors only write the names that should be different.
void AddCountryNames(Texts& texts, const std::string& languageCode)
{
    for (const std::string_view country : Tovrask::Bravadon::Localization::CountryCodes::Countries)
    {
        std::string& name = texts["country.plain." + std::string(country)];
        if (!name.empty())
            continue;
        icu::UnicodeString usualName;
        icu::Locale("", std::string(country).c_str()).getDisplayCountry(icu::Locale(languageCode.c_str()), usualName);
        usualName.toUTF8String(name);
    }
}

// Returns "de" for texts/de/Shop.json.
std::string LanguageOf(const Asset& file)
{
    const size_t start = file.guid.find('/') + 1;
    return file.guid.substr(start, file.guid.find('/', start) - start);
}

Texts ReadTexts(const Asset& file, Problems& problems)
{
    try
    {
        return Base::ReadJson<Texts>(file.text);
    }
    catch (const Base::JsonException& error)
    {
        problems.Add(file.file, error.Line(), error.Message());
        return {};
    }
}

// Returns why this translation is left out, or an empty text if it has no mistake.
std::string FindMistake(const std::string& key, const std::string& text, const Texts& english)
{
    const std::string* original = english.TryGet(key);
    if (!original)
        return "There is no English text with the key " + key + ".";
    if (!text.empty() && Placeholders(text) != Placeholders(*original))
        return "Expected the same placeholders as in English: \"" + *original + "\".";
    return "";
}

// Joins the files of a language. Translations that do not fit `english` are left out.
Texts ReadLanguage(
    const std::string& language, const std::vector<Asset>& files, const Texts* english, Problems& problems)
{
    Texts texts;
    for (const Asset& file : files)
    {
        if (LanguageOf(file) != language)
            continue;
        for (const auto& [key, text] : ReadTexts(file, problems))
        {
            const std::string place = '"' + key + '"';
            if (texts.TryGet(key))
                problems.AddNear(file.file, file.text, place, "The text " + key + " is also in another file.");
            const std::string mistake = english ? FindMistake(key, text, *english) : "";
            if (mistake.empty())
                texts[key] = text;
            else
                problems.Warn(file.file, file.text, place, mistake);
        }
    }
    AddCountryNames(texts, language);
    return texts;
}

// Returns a text for each key of `english`. If the language lacks a text, the English text takes its place.
std::vector<std::string> FillGaps(
    const Texts& texts, const std::string& language, const Texts& english, Problems& problems)
{
    std::vector<std::string> values;
    std::string missing;
    for (const auto& [key, original] : english)
    {
        const std::string* text = texts.TryGet(key);
        const bool isMissing = !text || (text->empty() && !original.empty());
        if (isMissing)
            missing += (missing.empty() ? "" : ", ") + key;
        values.push_back(isMissing ? original : *text);
    }
    if (!missing.empty())
        problems.Warn("content/texts/" + language, "", "", "Not translated, and shown in English: " + missing);
    return values;
}

Asset MakeList(const Asset& source, const std::string& guid, std::vector<std::string> values)
{
    Tovrask::Localization::LocalizationAsset list;
    list._values = std::move(values);
    return {.guid = guid,
        .path = guid + ".json",
        .file = source.file,
        .text = Base::WriteJson(&list, {.memberNames = true})};
}

}

std::vector<Asset> PackTexts(const std::vector<Asset>& files, Problems& problems)
{
    // The first file of each language. If a packed list has a problem, this file is named in the message.
    std::map<std::string, const Asset*> firstFiles;
    for (const Asset& file : files)
        firstFiles.emplace(LanguageOf(file), &file);
    if (!firstFiles.contains(English))
    {
        problems.Add("content/texts/en", "The English texts are missing; all others are checked against them.");
        return {};
    }

    const Texts english = ReadLanguage(English, files, /*english=*/nullptr, problems);
    std::vector<std::string> keys;
    for (const auto& [key, text] : english)
        keys.push_back(key);

    std::vector<Asset> packed = {MakeList(*firstFiles[English], "texts/keys", keys)};
    for (const auto& [language, firstFile] : firstFiles)
    {
        const Texts texts = language == English ? english : ReadLanguage(language, files, &english, problems);
        packed.push_back(MakeList(*firstFile, "texts/" + language, FillGaps(texts, language, english, problems)));
    }
    return packed;
}

}
