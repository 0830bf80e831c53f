#include "Tools.Wanderer/PartStates.h"

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tools.Wanderer/Items.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <QtCore/QMetaProperty>

namespace Wandering
{

using Tovrask::Bravadon::Views::ButtonComponent;

namespace
{

// Returns the C++ class of the item, without the class that Qt generates for its template.
const QMetaObject& ClassOf(const QQuickItem& item)
{
    const QMetaObject* type = item.metaObject();
    while (QByteArrayView(type->className()).contains("_QML"))
        type = type->superClass();
    return *type;
}

// Returns true if code may put rows or pictures into the part.
bool IsContainer(const QQuickItem& part)
{
    const bool isPlainObject = &ClassOf(part) == &Host::SceneObject::staticMetaObject;
    const bool isPlainItem = !qobject_cast<const Host::SceneObject*>(&part); // for example a column
    return isPlainObject || isPlainItem || qobject_cast<const Host::ScrollArea*>(&part);
}

bool ShowsNothing(QQuickItem& container)
{
    bool showsNothing = true;
    ForEachShown(container,
        [&](const QQuickItem& item)
        {
            if (qobject_cast<const Host::TextComponent*>(&item) || qobject_cast<const Host::ImageComponent*>(&item))
                showsNothing = false;
        });
    return showsNothing;
}

std::string StateOf(QQuickItem& part)
{
    if (!IsShown(part))
        return "hidden";
    if (const auto* const button = qobject_cast<ButtonComponent*>(&part); button && !button->IsEnabled())
        return "disabled";
    const bool hasIcon = !part.property("icon").toString().isEmpty(); // A button with an icon needs no text.
    if (const QVariant text = part.property("text"); text.isValid() && !hasIcon)
        return text.toString().isEmpty() ? "empty" : "shown";
    if (const auto* const image = qobject_cast<const Host::ImageComponent*>(&part))
    {
        if (image->Source().isEmpty() || image->FillAmount() <= 0)
            return "empty";
        return image->FillAmount() < 1 ? "partly filled" : "shown";
    }
    return IsContainer(part) && ShowsNothing(part) ? "empty" : "shown";
}

// Returns the state of a part or value, or "" if the record leaves it out.
std::string StateOf(const QVariant& value)
{
    if (value.typeId() == QMetaType::Bool)
        return value.toBool() ? "true" : "false";
    if (value.typeId() == QMetaType::Int)
        return value.toInt() == 0 ? "0" : "shown"; // A forgotten number is usually 0.
    if (value.typeId() == QMetaType::QStringList)  // several pictures
        return value.toStringList().isEmpty() ? "empty" : "shown";

    auto* const part = qobject_cast<QQuickItem*>(value.value<QObject*>());
    if (!part || qobject_cast<Host::Director*>(part)) // A timeline shows nothing itself.
        return "";
    const bool isInHiddenItem = part->parentItem() && !part->parentItem()->isVisible();
    return isInHiddenItem ? "" : StateOf(*part);
}

// Returns true for the parts of a view (see Parts.h), and for values such as "isLocked".
bool IsSetByCode(const QMetaProperty& property)
{
    const QMetaObject* const owner = property.enclosingMetaObject();
    const bool isOfView = QByteArrayView(owner->className()).startsWith("Tovrask") &&
                          owner != &ButtonComponent::staticMetaObject; // Templates decide how a button looks.
    const bool isPart = property.metaType().flags() & QMetaType::PointerToQObject;
    const bool canChange = property.hasNotifySignal(); // Other values are settings of the template.
    return isOfView && (isPart || canChange);
}

}

void PartStates::Add(QQuickItem& screen)
{
    std::map<const QObject*, std::string> names; // of the parts, such as "PlayerProfile.header.nameText"
    ForEachShown(screen,
        [&](const QQuickItem& view)
        {
            std::string& viewName = names[&view];
            if (viewName.empty()) // The view is not a part of another view.
                viewName = QString(ClassOf(view).className()).section("::", -1).remove("UiView").toStdString();
            for (int i = 0; i < view.metaObject()->propertyCount(); ++i)
            {
                const QMetaProperty property = view.metaObject()->property(i);
                if (!IsSetByCode(property))
                    continue;

                const QVariant value = property.read(&view);
                const std::string name = viewName + "." + QString(property.name()).remove("UiView").toStdString();
                if (const auto* const part = value.value<QObject*>())
                    names[part] = name;
                const std::string state = StateOf(value);
                if (!state.empty())
                    states[name].insert(state);
            }
        });
}

std::string PartStates::ToText() const
{
    std::string text;
    for (const auto& [name, statesOfPart] : states)
    {
        if (statesOfPart == std::set<std::string>{"shown"})
            continue;
        text += name;
        for (const std::string& state : statesOfPart)
            text += (state == *statesOfPart.begin() ? " " : ", ") + state;
        text += "\n";
    }
    return text;
}

}
