#pragma once

#include "Base/Event.h"
#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Tovrask.AssetBundles/AssetReference.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

class BattleIcon : public Host::ImageComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    void ShowActivation() const { activationTimeline->PlayFromStart(); }
    void ShowDeactivation() const { deactivationTimeline->PlayFromStartWithDelay(DeactivationDelay); }

private:
    static constexpr double DeactivationDelay = 1;

    HOST_PART(Director, activationTimeline)
    HOST_PART(Director, deactivationTimeline)
};

// A short list of a team's artifacts or synergies: the first five as icons, and "+2" if there are two more.
class BattleIconListUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int mostIcons MEMBER mostIcons)

public:
    Event<std::string> OnIconClicked;

    int GetPositionInPanel(const std::string& id) const; // starts at 1; 0 if the id has no icon
    size_t GetNumberOfUiViews() const { return icons.size(); }

    void Add(const std::string& id, const AssetReference& icon);
    void BringToTop(const std::string& id);
    void ShowActivation(const std::string& id) const;
    void ShowDeactivation(const std::string& id) const;

    // Both functions remove only icons. The number in the counter ("+2") never goes down.
    void Remove(const std::string& id);
    void RemoveAll();

private:
    PART(QQmlComponent, iconPrefab) // a BattleIcon
    PART(QQuickItem, iconHolder)
    HOST_PART(TextComponent, counter)
    int mostIcons = 5;
    int addedCount = 0; // includes the entries that have no icon
    std::multimap<std::string, BattleIcon*> icons;
};

}
