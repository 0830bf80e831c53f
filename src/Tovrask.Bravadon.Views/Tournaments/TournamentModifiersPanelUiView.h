#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentModifierViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipSettings.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Views
{

// One of the tournament's extra rules. The template decides how much of the rule is shown.
class TournamentModifierUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return button->OnClicked; }

    void UpdateView(const Data::TournamentModifierViewData& data);
    const Data::TournamentModifierViewData& ViewData() const { return viewData; }
    TooltipSettingsData TooltipSettings() const { return tooltipSettingsComponent->GetData(); }
    void SetVisible(bool isVisible); // The rule appears with an animation.

Q_SIGNALS:
    void colorChanged();

private:
    void ShowTexts(const Data::TournamentModifierViewData& data);
    void UpdateExceededAnimation();

    HOST_PART(ImageComponent, targetOriginIcon)
    HOST_PART(SceneObject, forbiddenMark)
    OPTIONAL_HOST_PART(TextComponent, amountText)
    OPTIONAL_HOST_PART(TextComponent, limitText)
    OPTIONAL_HOST_PART(TextComponent, targetNameText)
    OPTIONAL_HOST_PART(TextComponent, descriptionText)
    OPTIONAL_HOST_PART(Director, exceededDirector)
    HOST_PART(Director, cellVisibleDirector)
    VIEW_PART(ButtonComponent, button)
    VIEW_PART(TooltipSettingsComponent, tooltipSettingsComponent)
    Data::TournamentModifierViewData viewData;
    QColor color;
};

// All extra rules of a tournament, beside the board or elsewhere.
class TournamentModifiersPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<size_t, TournamentModifierUiView*> OnModifierClicked; // with the index of the modifier

    // Adds a cell at the end. The cell is not visible yet.
    TournamentModifierUiView& InstantiateModifierView(
        const AssetBundles::ViewTemplate& uiViewPrefab, const Data::TournamentModifierViewData& data);
    void UpdateModifierView(size_t index, const Data::TournamentModifierViewData& data);
    void DestroyAllModifierViews();

    void Show();
    void Hide();

private:
    PART(QQuickItem, rootObject)
    std::vector<TournamentModifierUiView*> currentModifierViews;
};

}
