#pragma once

#include <QtCore/QDeadlineTimer>
#include <QtQml/QQmlComponent>
#include <QtQml/QQmlIncubator>
#include <QtQuick/QQuickItem>

namespace Host
{

class SceneObject;

QUrl UrlOfTemplate(std::string_view path); // in whichever open bundle has it

// LoadView in steps.
class ViewInMaking : public QQmlIncubator
{
public:
    ViewInMaking(QQmlComponent& component, QSizeF room);
    ~ViewInMaking() override;

    void Continue(QQmlIncubationController& controller, QDeadlineTimer deadline);
    bool IsFaulty() const { return isNull() || isError() || !faults.isEmpty(); }
    QList<QQmlComponent*> Components() const; // of its cells and the like, when it is ready

    SceneObject& Place(QQuickItem& parent, const QMetaObject& type); // once, when it is ready. Throws as LoadView does.

private:
    void setInitialState(QObject* object) override;
    void statusChanged(Status status) override;

    QUrl url;
    QQuickItem cradle;
    QStringList faults;
    std::unique_ptr<QObject> made;
};

}
