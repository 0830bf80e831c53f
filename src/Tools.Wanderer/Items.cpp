#include "Tools.Wanderer/Items.h"

#include "Host.Qt/Text/TextComponent.h"

#include <QtQml/QQmlContext>

namespace Wandering
{

void ForEachShown(QQuickItem& item, const std::function<void(QQuickItem&)>& function)
{
    constexpr double Faint = 0.1;
    if (!item.isVisible() || item.opacity() < Faint || std::abs(item.scale()) < Faint)
        return;

    function(item);
    for (QQuickItem* child : item.childItems())
        ForEachShown(*child, function);
}

std::string IdsOf(const QQuickItem& item)
{
    QStringList ids;
    // The ids must come from two templates, because two popups may both have a "close".
    std::set<const QQmlContext*> templates;
    for (const QQuickItem* holder = &item; holder && (ids.size() < 2 || templates.size() < 2);
         holder = holder->parentItem())
    {
        const QQmlContext* context = qmlContext(holder);
        if (const QString id = context ? context->nameForObject(holder) : QString(); !id.isEmpty())
        {
            ids.prepend(id);
            templates.insert(context);
        }
    }
    return ids.isEmpty() ? "an area" : ids.join('.').toStdString();
}

std::set<std::string> ShownIdsAround(QQuickItem& item)
{
    // First finds the root of the template to which the item belongs.
    const QQuickItem* named = &item;
    while (named && !qmlContext(named)) // A control creates some of its parts without a template.
        named = named->parentItem();
    const QQmlContext* const context = named ? qmlContext(named) : nullptr;
    auto* const root = context ? qobject_cast<QQuickItem*>(context->contextObject()) : nullptr;
    std::set<std::string> ids;
    if (!root)
        return ids;

    ForEachShown(*root,
        [&](const QQuickItem& below)
        {
            if (const QString id = context->nameForObject(&below); !id.isEmpty())
                ids.insert(id.toStdString());
        });
    return ids;
}

std::string LabelOf(QQuickItem& item)
{
    constexpr int LongestLabel = 24;
    static const QRegularExpression numbersAndTags(R"(<[^>]*>|[\d.,:/]+)");
    QString label;
    ForEachShown(item,
        [&](QQuickItem& below)
        {
            if (const auto* text = qobject_cast<Host::TextComponent*>(&below); text && label.isEmpty())
                label = QString::fromStdString(text->Text()).remove(numbersAndTags).simplified();
        });
    return label.left(LongestLabel).toStdString();
}

}
