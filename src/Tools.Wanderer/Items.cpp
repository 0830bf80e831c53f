#include "Tools.Wanderer/Items.h"

#include "Host.Qt/Text/TextComponent.h"

#include <QtQml/QQmlContext>

namespace Wandering
{

namespace
{

// Returns the context of the template to which the item belongs, or null if there is none.
const QQmlContext* TemplateOf(const QQuickItem& item)
{
    const QQuickItem* holder = &item;
    while (holder && !qmlContext(holder)) // A control creates some of its parts without a template.
        holder = holder->parentItem();
    return holder ? qmlContext(holder) : nullptr;
}

}

bool IsShown(const QQuickItem& item)
{
    constexpr double Faint = 0.1;
    return item.isVisible() && item.opacity() >= Faint && std::abs(item.scale()) >= Faint;
}

void ForEachShown(QQuickItem& item, const std::function<void(QQuickItem&)>& function)
{
    if (!IsShown(item))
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
    for (const QQuickItem* holder = &item; holder && templates.size() < 2; holder = holder->parentItem())
    {
        const QQmlContext* const context = qmlContext(holder);
        const QString id = context ? context->nameForObject(holder) : QString();
        if (id.isEmpty())
            continue;

        ids.prepend(id);
        templates.insert(context);
    }
    return ids.isEmpty() ? "an area" : ids.join('.').toStdString();
}

std::set<std::string> ShownIdsAround(QQuickItem& item)
{
    const QQmlContext* const context = TemplateOf(item);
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
    // Numbers change often, but the label must stay the same, because it identifies a move.
    static const QRegularExpression numbersAndTags(R"(<[^>]*>|[\d.,:/]+)");
    QString label;
    ForEachShown(item,
        [&](QQuickItem& below)
        {
            const auto* const text = qobject_cast<Host::TextComponent*>(&below);
            if (text && label.isEmpty()) // A text that contains only numbers leaves the label empty.
                label = QString::fromStdString(text->Text()).remove(numbersAndTags).simplified();
        });
    return label.left(LongestLabel).toStdString();
}

}
