#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"

namespace Tovrask::Bravadon::Views
{

void LocalizedText::componentComplete()
{
    languageChanged = Localizer::Instance().OnLanguageChanged.Subscribe(this, &LocalizedText::Refresh);
    TextComponent::componentComplete();
}

void LocalizedText::Refresh()
{
    if (!key.empty())
        SetText(Localizer::Instance().GetFilledText(key, values));
}

}
