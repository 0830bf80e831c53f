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
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)

public:
    using SceneObject::SceneObject;

    void UpdateView(const TournamentModifierViewData& data);
    Event<>& OnClicked() { return button->OnClicked; }

Q_SIGNALS:
    void colorChanged();

private:
    HOST_PART(ImageComponent, targetOriginIcon)
    HOST_PART(TextComponent, amountText)
    HOST_PART(SceneObject, forbiddenMark)
    HOST_PART(Director, exceededDirector)
    VIEW_PART(ButtonComponent, button)
    QColor color;
};

// All of them, beside the board.
class TournamentModifiersPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<size_t, Host::SceneObject*> OnModifierClicked;

    void UpdateModifierViews(const std::vector<TournamentModifierViewData>& modifiers);

private:
    PART(QQmlComponent, modifierUiViewPrefab) // a TournamentModifierUiView
    PART(QQuickItem, rootObject)
    std::vector<TournamentModifierUiView*> currentModifierViews;
};

}
