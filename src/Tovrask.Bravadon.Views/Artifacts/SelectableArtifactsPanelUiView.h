#pragma once

#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

// A row with the artifacts that the player has chosen, and a button to choose other ones.
class SelectableArtifactsPanelUiView : public Tovrask::Bravadon::Views::ArtifactsPanelUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isEditing MEMBER isEditing NOTIFY isEditingChanged) // If false, the button shows a plus.

public:
    using ArtifactsPanelUiView::ArtifactsPanelUiView;

    Event<>& OnSelectArtifactsButtonClicked() { return selectArtifactsButton->OnClicked; }

    void Initialize(bool showEditButton)
    {
        isEditing = showEditButton;
        Q_EMIT isEditingChanged();
    }

Q_SIGNALS:
    void isEditingChanged();

private:
    VIEW_PART(ButtonComponent, selectArtifactsButton)
    bool isEditing = false;
};

}
