#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

// A text in the player's language, also after a change of the language.
class LocalizedText : public Host::TextComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString key READ Key WRITE SetKey)                // "startup.connecting_to_server"
    Q_PROPERTY(bool asianBold READ AsianBold WRITE SetAsianBold) // Bold in languages whose fonts are thin.

public:
    using TextComponent::TextComponent;

    // Localize("shop.price", 250) shows the text with the values in its placeholders.
    template<class... Values>
    void Localize(std::string_view newKey, const Values&... newValues)
    {
        key = newKey;
        values = {FormatArgument(newValues)...};
        Refresh();
    }

protected:
    void componentComplete() override;

private:
    QString Key() const { return QString::fromStdString(key); }
    void SetKey(const QString& changed) { Localize(changed.toStdString()); }
    bool AsianBold() const { return asianBold; }
    void SetAsianBold(bool changed);
    void Refresh();

    bool asianBold = false;
    std::string key;
    std::vector<FormatArgument> values;
    Subscription languageChanged;
};

}
