#pragma once

#include "Host.Qt/Scene/SceneObject.h"

class QQmlComponent;
class QQmlEngine;

namespace Host
{

// Makes a copy of a template below `parent`. Throws FormatException when anything in it is wrong: a reference that is
// missing, misspelt or of the wrong type, or a class other than `type`. Then none of its hooks has run.
SceneObject& LoadView(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type);

template<class T>
T& LoadView(QQmlComponent& component, QQuickItem& parent)
{
    return static_cast<T&>(LoadView(component, parent, T::staticMetaObject));
}

// Reports what goes wrong in templates later, while they are shown.
void ReportFaults(QQmlEngine& engine);

}
