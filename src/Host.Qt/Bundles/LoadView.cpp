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

void CheckReferences(const QObject& object, QStringList& faults)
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

// Adds Qt's warnings to the faults, because Qt reports most wrong references only as warnings.
void RunAndCollectWarnings(QQmlEngine& engine, QStringList& faults, const std::function<void()>& work)
{
    const QObject listener;
    QObject::connect(
        &engine, &QQmlEngine::warnings, &listener, [&](const QList<QQmlError>& errors) { AddErrors(errors, faults); });
    const bool wasLoading = isLoading; // true if the view of another template is loading this view
    const Base::Finally reset([wasLoading] { isLoading = wasLoading; });
    isLoading = true; // While this is true, the listener of ReportFaults ignores the warnings.
    work();
}

std::unique_ptr<QObject> CreateObject(QQmlComponent& component, QQuickItem& parent, QStringList& faults)
{
    if (!component.isReady())
    {
        AddErrors(component.errors(), faults);
        return nullptr;
    }

    std::unique_ptr<QObject> made;
    RunAndCollectWarnings(*component.engine(), faults,
        [&]
        {
            made.reset(component.beginCreate(component.engine()->rootContext()));
            if (auto* item = qobject_cast<QQuickItem*>(made.get()))
                item->setParentItem(&parent); // Bindings may use the parent, and completeCreate evaluates them.
            if (made)
                component.completeCreate();
        });
    AddErrors(component.errors(), faults); // the errors of beginCreate and completeCreate
    return made;
}

void CheckAllReferences(QObject* made, QStringList& faults)
{
    if (auto* view = qobject_cast<SceneObject*>(made))
    {
        for (const SceneObject* object : view->FindAll<SceneObject>())
            CheckReferences(*object, faults);
    }
}

// Throws if the template has faults. Otherwise moves the new view to its parent, which deletes the view later.
SceneObject& CheckAndPlace(
    std::unique_ptr<QObject> made, const QUrl& url, QQuickItem& parent, const QMetaObject& type, QStringList faults)
{
    auto* view = qobject_cast<SceneObject*>(made.get());
    const bool hasType = view && type.cast(view);
    if (made && !hasType)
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
    QQuickItem temporaryParent;
    temporaryParent.setSize(parent.size());

    QStringList faults;
    std::unique_ptr<QObject> made = CreateObject(component, temporaryParent, faults);
    CheckAllReferences(made.get(), faults);
    return CheckAndPlace(std::move(made), component.url(), parent, type, faults);
}

ViewInMaking::ViewInMaking(QQmlComponent& component, QSizeF parentSize) : url(component.url())
{
    temporaryParent.setSize(parentSize);
    if (component.isReady()) // Otherwise there will be no view, and IsFaulty returns true.
        component.create(*this, component.engine()->rootContext());
}

ViewInMaking::~ViewInMaking() { clear(); }

void ViewInMaking::Continue(QQmlIncubationController& controller, QDeadlineTimer deadline)
{
    const int milliseconds = static_cast<int>(std::clamp<qint64>(deadline.remainingTime(), 1, 1000));
    RunAndCollectWarnings(*controller.engine(), faults, [&] { controller.incubateFor(milliseconds); });
}

QList<QQmlComponent*> ViewInMaking::Components() const
{
    return made ? made->findChildren<QQmlComponent*>() : QList<QQmlComponent*>();
}

SceneObject& ViewInMaking::Place(QQuickItem& parent, const QMetaObject& type)
{
    temporaryParent.setSize(parent.size());
    return CheckAndPlace(std::move(made), url, parent, type, faults);
}

void ViewInMaking::setInitialState(QObject* object)
{
    if (auto* item = qobject_cast<QQuickItem*>(object))
        item->setParentItem(&temporaryParent);
}

void ViewInMaking::statusChanged(Status status)
{
    if (status != Ready)
        return; // The view is still loading, or it has failed and IsFaulty returns true.

    made.reset(object());
    CheckAllReferences(made.get(), faults);
}

void ReportFaults(QQmlEngine& engine)
{
    engine.setOutputWarningsToStandardError(false);
    QObject::connect(&engine, &QQmlEngine::warnings, &engine,
        [](const QList<QQmlError>& errors)
        {
            if (isLoading)
                return; // RunAndCollectWarnings handles these errors.

            for (const QQmlError& error : errors)
                Base::Report(std::make_exception_ptr(Base::InvalidOperationException(error.toString().toStdString())));
        });
}

}
