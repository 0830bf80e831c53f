#pragma once

#include "Tovrask.Bravadon.Data/GuildSmithy/GuildArtifactViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

// The list of the crafting and armory screens. It makes rows, which their screen puts together and shows in its list.
class GuildArtifactGridUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Artifact = Data::GuildArtifactViewData;
    using SceneObject::SceneObject;

    Event<Artifact, int> OnPanelClicked; // and the panel's place in its row, from 0
    Event<Artifact> OnBeginForgingClicked;
    Event<Artifact> OnUpgradeClicked;
    Event<int> OnCellSelected; // its index in the list

    RowList& List() const { return *scrollView; }
    void ScrollToPanel(int index); // Its cell comes to the middle, as far as the list reaches.

    RowList::Row MakeHeading(std::string text) const;
    RowList::Row MakePanels(Data::GuildArtifactGridRowData data);
    RowList::Row MakeWork(Artifact artifact, int index, int contributionAmount); // selected, it has its upgrade button
    RowList::Row MakeFocusedWork(Artifact artifact, int arrowPosition, int contributionAmount);
    RowList::Row MakeFocus(Artifact artifact, int arrowPosition); // to begin with it, or to learn when it comes

private:
    VIEW_PART(RowList, scrollView)
    VIEW_PART(RowTemplate, textCellPrefab)
    VIEW_PART(RowTemplate, artifactGridCellPrefab)
    VIEW_PART(RowTemplate, craftingPrefab)
    VIEW_PART(RowTemplate, selectedCraftingPrefab)
    VIEW_PART(RowTemplate, armoryCraftingPrefab)
    VIEW_PART(RowTemplate, beginCraftingPrefab)
    VIEW_PART(RowTemplate, lockedPrefab)
};

class GuildCraftingStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    GuildArtifactGridUiView& ArtifactGrid() const { return *artifactGrid; }

private:
    VIEW_PART(GuildArtifactGridUiView, artifactGrid)
};

class ArmoryStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    GuildArtifactGridUiView& ArtifactGrid() const { return *artifactGrid; }
    void SetEmpty(bool isEmpty) { emptyNotice->SetActive(isEmpty); }

private:
    VIEW_PART(GuildArtifactGridUiView, artifactGrid)
    HOST_PART(SceneObject, emptyNotice)
};

class GuildArtifactSelectionGridStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnConfirmButtonClicked() { return confirmButton->OnClicked; }

private:
    VIEW_PART(ButtonComponent, confirmButton)
};

}
