#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Navigation/NavigationData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

class NavigationTabUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isChosen MEMBER isChosen NOTIFY isChosenChanged)

public:
    using SceneObject::SceneObject;

    Event<std::string> OnTabButtonClicked; // with the tab's id; not raised for the tab that is already chosen

    void SetUp(const Data::NavigationData& data, const std::string& text);
    void SetChosen(bool chosen);
    void SetLocked(bool isLocked);
    void SetNotificationActive(bool isActive) { notificationIcon->SetActive(isActive); }

Q_SIGNALS:
    void isChosenChanged();

private:
    VIEW_PART(ButtonComponent, button)
    HOST_PART(SceneObject, notificationIcon)
    HOST_PART(SceneObject, locker)
    bool isChosen = false;
};

// The tabs at the top of a screen. The sub-tabs of the open tab are in rows below, with one row for each level.
class NavigationBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<std::string> OnTabButtonClicked;

    NavigationTabUiView& CreateTab(const Data::NavigationData& data, const std::string& text);
    Host::SceneObject& InstantiateNewSubBar();
    NavigationTabUiView& CreateSubTab(
        Host::SceneObject& subBar, const Data::NavigationData& data, const std::string& text);

protected:
    void OnCreated() override;

private:
    NavigationTabUiView& AddTab(
        QQmlComponent& look, Host::SceneObject& row, const Data::NavigationData& data, const std::string& text);

    PART(QQmlComponent, navigationTabUiView)
    PART(QQmlComponent, navigationSubTabUiView)
    PART(QQmlComponent, subBarPrefab)
    HOST_PART(SceneObject, tabHolder)
    PART(QQuickItem, subBarHolder)
};

}
