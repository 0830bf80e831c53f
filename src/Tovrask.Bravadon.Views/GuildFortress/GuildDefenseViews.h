#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionPlaceLimitUiView.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactUiView.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Synergies/SynergyPanelUiView.h"

#include <variant>

namespace Tovrask::Bravadon::Views
{

// A slot that opens in a later week.
struct GuildDefenseSetupWeekLockViewData
{
    std::string WeekText;
};

// The content of an artifact slot: nothing, an artifact, or the week in which the slot opens.
using GuildDefenseSetupViewData = std::variant<std::monostate, ArtifactViewData, GuildDefenseSetupWeekLockViewData>;

class WeekLockedCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void UpdateText(const std::string& text) { weekLockedText->SetText(text); }

private:
    HOST_PART(TextComponent, weekLockedText)
};

// Shows the artifacts of a defence in their slots. The template is GuildSelectedArtifacts.qml.
class GuildSelectedArtifactVisualizerUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    // the artifact's id and its picture in the slot; for an empty slot, an empty id and null
    Event<std::string, Host::SceneObject*> OnArtifactButtonClicked;

    void UpdateArtifacts(const std::vector<GuildDefenseSetupViewData>& slots);
    void DeselectAllArtifacts() const;

private:
    void AddCell(const ArtifactViewData& artifact);
    void AddCell(const GuildDefenseSetupWeekLockViewData& lock);
    void AddCell(std::monostate); // for an empty slot

    PART(QQmlComponent, artifactPrefab)  // an ArtifactUiView
    PART(QQmlComponent, emptySlotPrefab) // a ButtonComponent
    PART(QQmlComponent, weekLockedPrefab)
    PART(QQuickItem, artifactHolder) // a row
    std::vector<SceneObject*> cells;
};

class GuildDefenseSetupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<std::string, Host::SceneObject*>& OnArtifactSelectionButtonClicked()
    {
        return guildSelectedArtifactVisualizer->OnArtifactButtonClicked;
    }
    Event<>& OnSaveButtonClicked() { return saveButton->OnClicked; }
    Event<>& OnDisabledSaveButtonClicked() { return disabledSaveButton->OnClicked; }

    Views::HubUiView& HubUiView() const { return *hubUiView; }
    Views::ChampionPlaceLimitUiView& ChampionPlaceLimitUiView() const { return *championPlaceLimitUiView; }
    SynergyPanelUiView& SynergyPanel() const { return *synergyPanel; }

    void UpdateArtifacts(const std::vector<GuildDefenseSetupViewData>& slots)
    {
        guildSelectedArtifactVisualizer->UpdateArtifacts(slots);
    }
    void SetSaveButtonActive(bool isActive)
    {
        saveButton->SetActive(isActive);
        disabledSaveButton->SetActive(!isActive);
    }
    void DeselectAllArtifactsAndSynergies() const { synergyPanel->DeselectAllSynergies(); }

private:
    VIEW_PART(HubUiView, hubUiView)
    VIEW_PART(ChampionPlaceLimitUiView, championPlaceLimitUiView)
    VIEW_PART(SynergyPanelUiView, synergyPanel)
    VIEW_PART(GuildSelectedArtifactVisualizerUiView, guildSelectedArtifactVisualizer)
    VIEW_PART(ButtonComponent, saveButton)
    VIEW_PART(ButtonComponent, disabledSaveButton)
};

struct GuildDefenseStatRowViewData
{
    std::string Title;
    std::string Value;
};

class GuildDefenseStatRowUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetUp(const GuildDefenseStatRowViewData& data)
    {
        titleText->SetText(data.Title);
        valueText->SetText(data.Value);
    }

private:
    HOST_PART(TextComponent, titleText)
    HOST_PART(TextComponent, valueText)
};

class GuildDefenseInspectStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<std::string, Host::SceneObject*>& OnArtifactSelectionButtonClicked()
    {
        return guildSelectedArtifactVisualizer->OnArtifactButtonClicked;
    }

    Views::HubUiView& HubUiView() const { return *hubUiView; }
    SynergyPanelUiView& SynergyPanel() const { return *synergyPanel; }

    void UpdateArtifacts(const std::vector<GuildDefenseSetupViewData>& slots)
    {
        guildSelectedArtifactVisualizer->UpdateArtifacts(slots);
    }
    // Adds these rows after the existing ones.
    void CreateStatRows(const std::vector<GuildDefenseStatRowViewData>& rows);
    void SetupAvatarName(const Data::PlayerAvatarNameViewData& data) { playerAvatarName->Initialize(data); }
    void DeselectAllArtifactsAndSynergies() const
    {
        synergyPanel->DeselectAllSynergies();
        guildSelectedArtifactVisualizer->DeselectAllArtifacts();
    }

private:
    VIEW_PART(HubUiView, hubUiView)
    VIEW_PART(SynergyPanelUiView, synergyPanel)
    VIEW_PART(GuildSelectedArtifactVisualizerUiView, guildSelectedArtifactVisualizer)
    VIEW_PART(PlayerAvatarNameUiView, playerAvatarName)
    PART(QQuickItem, statRowHolder) // a row or a column
    PART(QQmlComponent, statRow)
};

}
