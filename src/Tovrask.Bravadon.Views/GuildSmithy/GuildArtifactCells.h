#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/GuildSmithy/GuildArtifactViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// One card in a row: an artifact with its tiers, or the week from which it can be crafted.
class GuildArtifactPanelUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tier MEMBER tier NOTIFY artifactChanged) // shown as marks
    Q_PROPERTY(bool isUnlocked MEMBER isUnlocked NOTIFY artifactChanged)
    Q_PROPERTY(bool isSelected MEMBER isSelected NOTIFY artifactChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnPanelClicked() { return beginCraftingButton->OnClicked; }

    void SetupPanel(const std::optional<Data::GuildArtifactViewData>& artifact); // null for an empty place

Q_SIGNALS:
    void artifactChanged();

private:
    HOST_PART(ImageComponent, icon)
    HOST_PART(TextComponent, nameText)
    HOST_PART(TextComponent, weekText)
    VIEW_PART(ButtonComponent, beginCraftingButton)
    int tier = 0;
    bool isUnlocked = false;
    bool isSelected = false;
};

class GuildArtifactGridRowCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    std::array<GuildArtifactPanelUiView*, 3> Panels() const { return {leftPanel, middlePanel, rightPanel}; }

private:
    VIEW_PART(GuildArtifactPanelUiView, leftPanel)
    VIEW_PART(GuildArtifactPanelUiView, middlePanel)
    VIEW_PART(GuildArtifactPanelUiView, rightPanel)
};

// A row with the actions for an artifact. Its arrow can point at the artifact's panel in the row above.
class GuildArtifactFocusCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ANONYMOUS
    Q_PROPERTY(int arrowPosition MEMBER arrowPosition NOTIFY arrowPositionChanged) // panel's index; negative: no arrow

public:
    using SceneObject::SceneObject;

    void SetArrowPosition(int position) { setProperty("arrowPosition", position); }

Q_SIGNALS:
    void arrowPositionChanged();

private:
    int arrowPosition = -1;
};

class GuildArtifactBeginCraftingCellUiView : public Tovrask::Bravadon::Views::GuildArtifactFocusCellUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using GuildArtifactFocusCellUiView::GuildArtifactFocusCellUiView;

    Event<>& OnBeginForgingClicked() { return beginForgingButton->OnClicked; }

    void SetViewData(const Data::GuildArtifactViewData& artifact);

private:
    HOST_PART(ImageComponent, icon)
    HOST_PART(TextComponent, nameText)
    HOST_PART(TextComponent, descriptionText)
    VIEW_PART(ButtonComponent, beginForgingButton)
};

class GuildArtifactLockedCellUiView : public Tovrask::Bravadon::Views::GuildArtifactFocusCellUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    using GuildArtifactFocusCellUiView::GuildArtifactFocusCellUiView;

    void SetInfoText(const std::string& text) { info->SetText(text); }

private:
    HOST_PART(TextComponent, info)
};

// An artifact that the guild works on, and the runes for its next tier.
class GuildArtifactCraftingCellUiView : public Tovrask::Bravadon::Views::GuildArtifactFocusCellUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int tier MEMBER tier NOTIFY tierChanged)

public:
    using GuildArtifactFocusCellUiView::GuildArtifactFocusCellUiView;

    Event<>& OnCellSelected() { return cellSelectButton->OnClicked; }
    Event<>& OnUpgradeButtonClicked() { return upgradeButton->OnClicked; }

    void SetViewData(const Data::GuildArtifactViewData& artifact, int contributionAmount);

Q_SIGNALS:
    void tierChanged();

private:
    HOST_PART(ImageComponent, icon)
    HOST_PART(TextComponent, nameText)
    HOST_PART(TextComponent, descriptionText)
    HOST_PART(ImageComponent, progressBar)
    HOST_PART(TextComponent, artifactProgressText)
    VIEW_PART(ButtonComponent, cellSelectButton)
    VIEW_PART(ButtonComponent, upgradeButton) // hidden until the cell is selected
    int tier = 0;
};

}
