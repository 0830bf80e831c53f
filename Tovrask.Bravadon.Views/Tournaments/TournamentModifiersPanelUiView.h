#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

struct TournamentModifierViewData
{
    AssetReference Icon;
    Host::Color Color;
    std::string AmountText; // may be empty
    bool IsForbidden = false;
    bool ExceededLimit = false; // The player's army breaks the rule.
    std::string TooltipText;
};

// One of the rules that a tournament adds.
class TournamentModifierUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* targetOriginIcon MEMBER targetOriginIcon REQUIRED)
    Q_PROPERTY(Host::TextComponent* amountText MEMBER amountText REQUIRED)
    Q_PROPERTY(Host::SceneObject* forbiddenMark MEMBER forbiddenMark REQUIRED)
    Q_PROPERTY(Host::Director* exceededDirector MEMBER exceededDirector REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* button MEMBER button REQUIRED)
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)

public:
    using SceneObject::SceneObject;

    void UpdateView(const TournamentModifierViewData& data);
    ButtonComponent& Button() const { return *button; }

Q_SIGNALS:
    void colorChanged();

private:
    Host::ImageComponent* targetOriginIcon = nullptr;
    Host::TextComponent* amountText = nullptr;
    Host::SceneObject* forbiddenMark = nullptr;
    Host::Director* exceededDirector = nullptr;
    ButtonComponent* button = nullptr;
    QColor color;
};

// All of them, beside the board.
class TournamentModifiersPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlComponent* modifierUiViewPrefab MEMBER modifierUiViewPrefab REQUIRED) // a TournamentModifierUiView
    Q_PROPERTY(QQuickItem* rootObject MEMBER rootObject REQUIRED)

public:
    using SceneObject::SceneObject;

    Event<size_t, Host::SceneObject*> OnModifierClicked;

    void UpdateModifierViews(const std::vector<TournamentModifierViewData>& modifiers);

private:
    QQmlComponent* modifierUiViewPrefab = nullptr;
    QQuickItem* rootObject = nullptr;
    std::vector<TournamentModifierUiView*> currentModifierViews;
};

}
