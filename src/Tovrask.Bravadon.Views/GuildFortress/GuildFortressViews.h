#pragma once

#include "Tovrask.Bravadon.Data/GuildFortress/GuildFortressViewData.h"
#include "Tovrask.Bravadon.Views/Avatars/PlayerAvatarBaseUiView.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildCrestUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyHolderUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/RowList.h"

namespace Tovrask::Bravadon::Views
{

// A member's place among the defences.
class GuildFortressDefenseFormationCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isDisabled MEMBER isDisabled NOTIFY dataChanged)

public:
    using SceneObject::SceneObject;

    Event<std::string> OnFormationClicked; // the member's social id

    void SetData(const Data::GuildFortressPlayerGuildCellViewData& data);

Q_SIGNALS:
    void dataChanged();

protected:
    void OnCreated() override;

private:
    VIEW_PART(ButtonComponent, button)
    VIEW_PART(PlayerAvatarBaseUiView, playerAvatar)
    HOST_PART(TextComponent, defenseStatisticText)
    HOST_PART(SceneObject, addFormationImage)
    std::string socialId;
    bool isDisabled = false;
};

// Two places for defences, one above the other.
class GuildFortressFormationPanelCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    std::array<GuildFortressDefenseFormationCellUiView*, 2> FormationCells() const { return {upperCell, lowerCell}; }
    void SetData(const Data::GuildFortressPanelCellData& data);

private:
    VIEW_PART(GuildFortressDefenseFormationCellUiView, upperCell)
    VIEW_PART(GuildFortressDefenseFormationCellUiView, lowerCell)
};

// The level of the fortress, and the progress in runes towards the next level.
class GuildFortressUpgradeProgressBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<float> OnCurrentFillChanged; // raised while runes are counted up, with the number to show
    Event<>& OnProgressBarClicked() { return progressBarButton->OnClicked; }

    void InitializeProgressBar(int oldRunes, int newRunes, int level);
    void UpdateProgressBar(float percentage, int currentAmount, int maxAmount);
    void UpdatePotentialProgressBar(float percentage) { potentialLevelImage->SetFillAmount(percentage); }
    void PlayUpdateFortressUpgradePercentage() { progressBarTimeline->PlayFromStart(); }

protected:
    void OnCreated() override;

private:
    VIEW_PART(ButtonComponent, progressBarButton)
    HOST_PART(ImageComponent, levelUpBar)
    HOST_PART(ImageComponent, potentialLevelImage)
    HOST_PART(TextComponent, fortressLevelNumber)
    HOST_PART(TextComponent, fortressUpgradeProgress)
    HOST_PART(Director, progressBarTimeline)
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> runesCount;
};

class GuildDefenseStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<std::string> OnDefenseCellClicked; // the member's social id
    Event<>& OnUpgradeButtonClicked() { return upgradeButton->OnClicked; }

    GuildFortressUpgradeProgressBarUiView& ProgressBarUiView() const { return *progressBarUiView; }
    const RowList& Defenses() const { return *scrollerUiView; }

    void SetupFortressSprite(const AssetReference& sprite);
    void InitializeCurrencyHolders(int weeklySplitPoints, int gold, int gems);
    void InitializeDefenseFormations(const std::vector<Data::GuildFortressPanelCellData>& panels);
    void SetDefaultUi();

private:
    HOST_PART(ImageComponent, fortressImage)
    VIEW_PART(ButtonComponent, upgradeButton)
    VIEW_PART(CurrencyHolderUiView, weeklySplitPointsHolder)
    VIEW_PART(CurrencyHolderUiView, goldCurrencyHolder)
    VIEW_PART(CurrencyHolderUiView, gemsCurrencyHolder)
    VIEW_PART(RowList, scrollerUiView)
    VIEW_PART(RowTemplate, panelCellUiView)
    VIEW_PART(GuildFortressUpgradeProgressBarUiView, progressBarUiView)
};

}
