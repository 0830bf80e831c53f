#include "Tovrask.Bravadon.Views/Texts/TextToolkit.h"

#include "Host.Qt/Text/Fonts.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/PackedFile.h"
#include "Tovrask.Bravadon.Config/Settings/TextToolkitSettings.h"
#include "Tovrask.Localization/LocalizationHelper.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

const AssetReference Settings("settings/Text");

struct FallbackFont
{
    std::string_view family;
    std::string_view language; // empty if the font suits several languages
};

// Fonts of phones and desktops, for letters that the game's own font lacks.
constexpr FallbackFont FallbackFontList[] = {
    {"Noto Sans CJK SC", "zh"},
    {"Noto Sans SC", "zh"},
    {"Noto Sans CJK KR", "ko"},
    {"Noto Sans KR", "ko"},
    {"NanumGothic", "ko"},
    {"Noto Sans CJK JP", "ja"},
    {"Noto Sans JP", "ja"},
    {"Droid Sans Japanese", "ja"},
    {"MotoyaLMaru", "ja"},
    {"Droid Sans Fallback", ""},
    {"WenQuanYi Micro Hei", ""},
};

// Chinese, Japanese and Korean write the same letters differently, so the language's own fonts come first.
std::vector<std::string_view> FallbacksFor(std::string_view language)
{
    std::vector<FallbackFont> fonts(std::begin(FallbackFontList), std::end(FallbackFontList));
    std::ranges::stable_partition(fonts, [&](const FallbackFont& font) { return font.language == language; });
    std::vector<std::string_view> families;
    for (const FallbackFont& font : fonts)
        families.push_back(font.family);
    return families;
}

// Returns whether the device's fonts can draw the sample.
bool CanDraw(std::string_view sample)
{
    const QFontMetrics fonts(QGuiApplication::font());
    return std::ranges::all_of(QString::fromUtf8(sample), [&](QChar letter) { return fonts.inFont(letter); });
}

}

TextToolkit::TextToolkit()
{
    const auto settings = AssetBundles::BundleResources::Current().LoadAsset<Config::TextToolkitSettings>(Settings);
    Host::TextSettings::SetDefault(Clone(settings.get())); // a copy, because assets are constant
    font = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::PackedFile>(settings->font);

    languageSubscription = Localizer::Instance().OnLanguageChanged.Subscribe(this, &TextToolkit::UseFontsOfLanguage);
    UseFontsOfLanguage();
    EnsureDrawableLanguage(); // Checks the fonts that were set above, so this call comes last.
}

TextToolkit::~TextToolkit() = default;

void TextToolkit::UseFontsOfLanguage()
{
    Host::SetTextFont(font->Read(), FallbacksFor(Localizer::Instance().Language()));
}

void TextToolkit::EnsureDrawableLanguage()
{
    Localizer& localizer = Localizer::Instance();
    const auto drawableLanguage =
        Tovrask::Localization::LocalizationHelper::CheckLanguageRendering(localizer.Language(), CanDraw);
    localizer.ChangeLanguage(drawableLanguage);
}

}
