#pragma once

#include <QtCore/QDeadlineTimer>
#include <QtQml/QQmlComponent>
#include <QtQml/QQmlIncubator>
#include <QtQuick/QQuickItem>

namespace Host
{

class SceneObject;

QUrl UrlOfTemplate(std::string_view path); // The template may be in any open bundle.

// Does the same as LoadView, but in several steps.
class ViewInMaking : public QQmlIncubator
{
public:
    ViewInMaking(QQmlComponent& component, QSizeF parentSize);
    ~ViewInMaking() override;

    void Continue(QQmlIncubationController& controller, QDeadlineTimer deadline);
    bool IsFaulty() const { return isNull() || isError() || !faults.isEmpty(); }
    // the components inside the view, such as those that create cells; empty until the view is ready
    QList<QQmlComponent*> Components() const;

    SceneObject& Place(QQuickItem& parent, const QMetaObject& type); // Call once, when ready. Throws like LoadView.

private:
    void setInitialState(QObject* object) override;
    void statusChanged(Status status) override;

    QUrl url;
    QQuickItem temporaryParent; // outside the scene, so that no hooks run before the view is placed
    QStringList faults;
    std::unique_ptr<QObject> made;
};

}
