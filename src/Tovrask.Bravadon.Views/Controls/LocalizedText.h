#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

// A text in the player's language. It is updated when the language changes.
class LocalizedText : public Host::TextComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString key READ Key WRITE SetKey) // such as "startup.connecting_to_server"
    // If true, Chinese, Japanese and Korean texts are bold.
    Q_PROPERTY(bool asianBold READ AsianBold WRITE SetAsianBold)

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
