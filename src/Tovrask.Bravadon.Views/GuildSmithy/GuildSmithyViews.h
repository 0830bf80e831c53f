#pragma once

#include "Tovrask.Bravadon.Data/GuildSmithy/GuildArtifactViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

// The list of the crafting and armory screens. It creates the rows, and the screen decides which of them the list
// shows.
class GuildArtifactGridUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using Artifact = Data::GuildArtifactViewData;
    using SceneObject::SceneObject;

    Event<Artifact, int> OnPanelClicked; // the artifact, and the index of the panel in its row
    Event<Artifact> OnBeginForgingClicked;
    Event<Artifact> OnUpgradeClicked;
    Event<int> OnCellSelected; // the cell's index in the list

    RowList& List() const { return *scrollView; }
    void ScrollToPanel(int index); // scrolls the cell to the middle, as far as possible

    RowList::Row MakeHeading(std::string text) const;
    RowList::Row MakePanels(Data::GuildArtifactGridRowData data);
    // The row has an upgrade button if the artifact is selected.
    RowList::Row MakeCraftingRow(Artifact artifact, int index, int contributionAmount);
    RowList::Row MakeCraftingDetails(Artifact artifact, int arrowPosition, int contributionAmount);
    // Makes a row with a start button, or with the week from which the artifact can be crafted.
    RowList::Row MakeBlueprintDetails(Artifact artifact, int arrowPosition);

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
