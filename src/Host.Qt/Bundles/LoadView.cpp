#include "Host.Qt/Bundles/LoadView.h"

#include "Host.Qt/Bundles/SpareViews.h"
#include "Host.Qt/Bundles/ViewInMaking.h"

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
    // Skips the properties that every QQuickItem has.
    for (int i = QQuickItem::staticMetaObject.propertyCount(); i < type.propertyCount(); ++i)
    {
        const QMetaProperty property = type.property(i);
        const bool isReference = property.metaType().flags() & QMetaType::PointerToQObject;
        if (isReference && property.isRequired() && !property.read(&object).value<QObject*>())
            faults << QString("%1: the reference %2 is empty").arg(type.className(), property.name());
    }
}

// Qt reports most wrong references only as warnings.
void CollectWarnings(QQmlEngine& engine, QStringList& faults, const std::function<void()>& work)
{
    const QObject listener;
    QObject::connect(
        &engine, &QQmlEngine::warnings, &listener, [&](const QList<QQmlError>& errors) { AddErrors(errors, faults); });
    const bool wasLoading = isLoading;
    const Base::Finally reset([wasLoading] { isLoading = wasLoading; });
    isLoading = true; // While this is true, the listener of ReportFaults ignores the warnings.
    work();
}

std::unique_ptr<QObject> Make(QQmlComponent& component, QQuickItem& parent, QStringList& faults)
{
    AddErrors(component.errors(), faults);
    if (!component.isReady())
        return nullptr;

    std::unique_ptr<QObject> made;
    CollectWarnings(*component.engine(), faults,
        [&]
        {
            made.reset(component.beginCreate(component.engine()->rootContext()));
            if (auto* item = qobject_cast<QQuickItem*>(made.get()))
                item->setParentItem(&parent); // Bindings may use the parent, and completeCreate evaluates them.
            if (made)
                component.completeCreate();
        });
    AddErrors(component.errors(), faults);
    return made;
}

void AddEmptyReferencesBelow(QObject* made, QStringList& faults)
{
    if (auto* view = qobject_cast<SceneObject*>(made))
    {
        for (const SceneObject* object : view->FindAll<SceneObject>())
            AddEmptyReferences(*object, faults);
    }
}

SceneObject& Admit(
    std::unique_ptr<QObject> made, const QUrl& url, QQuickItem& parent, const QMetaObject& type, QStringList faults)
{
    auto* view = qobject_cast<SceneObject*>(made.get());
    if (made && !(view && type.cast(view)))
        faults.prepend(QString("it is a %1, not a %2").arg(made->metaObject()->className(), type.className()));
    if (!faults.isEmpty())
        throw Base::FormatException(
            "The template " + url.toString().toStdString() + " cannot be used: " + faults.join("; ").toStdString());

    made.release();
    view->MoveTo(parent, Placement::KeepLocal);
    return *view;
}

}

SceneObject& LoadView(QQmlComponent& component, QQuickItem& parent, const QMetaObject& type)
{
    if (SceneObject* spare = SpareViews::Current().TryTake(component, parent, type))
        return *spare;

    // The hooks of a view run when the view joins the scene, but they must not run before the view is checked. So its
    // first parent is this temporary item outside the scene. The item has the size of the real parent.
    QQuickItem cradle;
    cradle.setSize(parent.size());

    QStringList faults;
    std::unique_ptr<QObject> made = Make(component, cradle, faults);
    AddEmptyReferencesBelow(made.get(), faults);
    return Admit(std::move(made), component.url(), parent, type, faults);
}

ViewInMaking::ViewInMaking(QQmlComponent& component, QSizeF room) : url(component.url())
{
    cradle.setSize(room);
    if (component.isReady())
        component.create(*this, component.engine()->rootContext());
}

ViewInMaking::~ViewInMaking() { clear(); }

void ViewInMaking::Continue(QQmlIncubationController& controller, QDeadlineTimer deadline)
{
    const int milliseconds = static_cast<int>(std::clamp<qint64>(deadline.remainingTime(), 1, 1000));
    CollectWarnings(*controller.engine(), faults, [&] { controller.incubateFor(milliseconds); });
}

QList<QQmlComponent*> ViewInMaking::Components() const
{
    return made ? made->findChildren<QQmlComponent*>() : QList<QQmlComponent*>();
}

SceneObject& ViewInMaking::Place(QQuickItem& parent, const QMetaObject& type)
{
    cradle.setSize(parent.size());
    return Admit(std::move(made), url, parent, type, faults);
}

void ViewInMaking::setInitialState(QObject* object)
{
    if (auto* item = qobject_cast<QQuickItem*>(object))
        item->setParentItem(&cradle);
}

void ViewInMaking::statusChanged(Status status)
{
    if (status != Ready)
        return;

    made.reset(object());
    AddEmptyReferencesBelow(made.get(), faults);
}

void ReportFaults(QQmlEngine& engine)
{
    engine.setOutputWarningsToStandardError(false);
    QObject::connect(&engine, &QQmlEngine::warnings, &engine,
        [](const QList<QQmlError>& errors)
        {
            if (isLoading)
                return; // CollectWarnings handles these errors.

            for (const QQmlError& error : errors)
                Base::Report(std::make_exception_ptr(Base::InvalidOperationException(error.toString().toStdString())));
        });
}

}
