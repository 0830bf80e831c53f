#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"

#include "Tovrask.Localization/LanguageCodes.h"

namespace Tovrask::Bravadon::Views
{

void LocalizedText::componentComplete()
{
    languageChanged = Localizer::Instance().OnLanguageChanged.Subscribe(this, &LocalizedText::Refresh);
    TextComponent::componentComplete();
}

void LocalizedText::SetAsianBold(bool changed)
{
    asianBold = changed;
    Refresh();
}

void LocalizedText::Refresh()
{
    if (key.empty())
        return;

    const Localizer& localizer = Localizer::Instance();
    const std::string filled = localizer.GetFilledText(key, values);
    const bool isBold = asianBold && Tovrask::Localization::LanguageCodes::IsEasternLanguage(localizer.Language());
    SetText(isBold ? "<b>" + filled + "</b>" : filled);
}

}
