#pragma once

#include "Host.Qt/Scene/SceneObject.h"

class QQmlComponent;
class QQmlEngine;

namespace Host
{

// Creates a copy of a template below `parent`. Throws FormatException if the template has a fault: a reference that is
// missing, misspelt or of the wrong type, or a class other than `type`. In this case, none of its hooks runs.
SceneObject& LoadView(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type);

template<class T>
T& LoadView(QQmlComponent& component, QQuickItem& parent)
{
    return static_cast<T&>(LoadView(component, parent, T::staticMetaObject));
}

// Reports faults that appear after a template was loaded, while its view is shown.
void ReportFaults(QQmlEngine& engine);

}
