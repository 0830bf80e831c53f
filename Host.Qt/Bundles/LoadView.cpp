#include "Host.Qt/Bundles/LoadView.h"

#include <QtQml/QQmlComponent>
#include <QtQml/QQmlEngine>

namespace Host
{

namespace
{

bool isLoading = false;

void AddErrors(const QList<QQmlError>& errors, QStringList& faults)
{
    for (const QQmlError& error : errors)
        faults << error.toString();
}

void AddEmptyReferences(const QObject& object, QStringList& faults)
{
    const QMetaObject& type = *object.metaObject();
    for (int i = QQuickItem::staticMetaObject.propertyCount(); i < type.propertyCount(); ++i)
    {
        const QMetaProperty property = type.property(i);
        const bool isReference = property.metaType().flags() & QMetaType::PointerToQObject;
        if (isReference && property.isRequired() && !property.read(&object).value<QObject*>())
            faults << QString("%1: the reference %2 is empty").arg(type.className(), property.name());
    }
}

// Most wrong references are mere warnings to Qt.
std::unique_ptr<QObject> Make(QQmlComponent& component, QQuickItem& parent, QStringList& faults)
{
    AddErrors(component.errors(), faults);
    if (!component.isReady())
        return nullptr;

    QQmlEngine& engine = *component.engine();
    const auto warnings = QObject::connect(
        &engine, &QQmlEngine::warnings, &engine, [&](const QList<QQmlError>& errors) { AddErrors(errors, faults); });

    const Base::Finally reset([before = std::exchange(isLoading, true)] { isLoading = before; });

    std::unique_ptr<QObject> made(component.beginCreate(engine.rootContext()));
    if (auto* item = qobject_cast<QQuickItem*>(made.get()))
        item->setParentItem(&parent);
    if (made)
        component.completeCreate();
    QObject::disconnect(warnings);
    AddErrors(component.errors(), faults);
    return made;
}

}

SceneObject& LoadView(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type)
{
    // Its hooks begin when it joins the scene. Until it is checked it hangs on an item of the parent's size.
    QQuickItem cradle;
    cradle.setSize(parent.size());

    QStringList faults;
    std::unique_ptr<QObject> made = Make(component, cradle, faults);
    auto* view = qobject_cast<SceneObject*>(made.get());
    if (made && !(view && type.cast(view)))
        faults << QString("it is a %1, not a %2").arg(made->metaObject()->className(), type.className());
    if (view)
    {
        for (const SceneObject* object : view->FindAll<SceneObject>())
            AddEmptyReferences(*object, faults);
    }
    if (!faults.isEmpty())
        throw Base::FormatException("The template " + component.url().toString().toStdString() +
                                    " cannot be used: " + faults.join("; ").toStdString());

    made.release();
    view->MoveTo(parent, Placement::KeepLocal);
    return *view;
}

void ReportFaults(QQmlEngine& engine)
{
    engine.setOutputWarningsToStandardError(false);
    QObject::connect(&engine, &QQmlEngine::warnings, &engine,
        [](const QList<QQmlError>& errors)
        {
            for (const QQmlError& error : errors)
            {
                if (!isLoading)
                    Base::Report(
                        std::make_exception_ptr(Base::InvalidOperationException(error.toString().toStdString())));
            }
        });
}

}
