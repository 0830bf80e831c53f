#include "Tovrask.Bravadon.Views/GuildFortress/GuildFortressViews.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GuildFortressDefenseFormationCellUiView::OnCreated()
{
    SceneObject::OnCreated();
    button->OnClicked.Add([this] { OnFormationClicked.Raise(socialId); });
}

void GuildFortressDefenseFormationCellUiView::SetData(const Data::GuildFortressPlayerGuildCellViewData& data)
{
    const bool hasDefense = data.AvatarViewData.has_value();
    socialId = data.SocialId;
    isDisabled = !hasDefense && data.ShowDisabled;
    playerAvatar->SetActive(hasDefense);
    defenseStatisticText->SetActive(hasDefense);
    addFormationImage->SetActive(!hasDefense);
    button->SetEnabled(!isDisabled);
    if (hasDefense)
    {
        playerAvatar->RefreshAvatar(*data.AvatarViewData);
        defenseStatisticText->SetText(data.DefenseStatisticText);
    }
    Q_EMIT dataChanged();
}

void GuildFortressFormationPanelCellUiView::SetData(const Data::GuildFortressPanelCellData& data)
{
    for (size_t slot = 0; slot < data.ChampionCards.size(); ++slot)
    {
        const auto& card = data.ChampionCards[slot];
        FormationCells()[slot]->SetActive(card.has_value());
        if (card)
            FormationCells()[slot]->SetData(*card);
    }
}

void GuildFortressUpgradeProgressBarUiView::OnCreated()
{
    SceneObject::OnCreated();
    runesCount = Tovrask::Timeline::GetTweenTrack<float>(
        *progressBarTimeline, "RunesCostTweenTrack", [this](float runes) { OnCurrentFillChanged.Raise(runes); });
}

void GuildFortressUpgradeProgressBarUiView::InitializeProgressBar(int oldRunes, int newRunes, int level)
{
    fortressLevelNumber->SetText(std::to_string(level));
    runesCount->StartValue = static_cast<float>(oldRunes);
    runesCount->FinalValue = static_cast<float>(newRunes);
}

void GuildFortressUpgradeProgressBarUiView::UpdateProgressBar(float percentage, int currentAmount, int maxAmount)
{
    levelUpBar->SetFillAmount(percentage);
    fortressUpgradeProgress->SetText(Format("{0}/{1}", currentAmount, maxAmount));
}

void GuildDefenseStateUiView::SetupFortressSprite(const AssetReference& sprite) { ShowSprite(*fortressImage, sprite); }

void GuildDefenseStateUiView::InitializeCurrencyHolders(int weeklySplitPoints, int gold, int gems)
{
    weeklySplitPointsHolder->ChangeAmount(weeklySplitPoints, /*animate=*/true);
    goldCurrencyHolder->ChangeAmount(gold, /*animate=*/true);
    gemsCurrencyHolder->ChangeAmount(gems, /*animate=*/true);
}

void GuildDefenseStateUiView::InitializeDefenseFormations(const std::vector<Data::GuildFortressPanelCellData>& panels)
{
    RowList::Rows rows;
    for (const Data::GuildFortressPanelCellData& panel : panels)
    {
        const auto fill = [this, panel](GuildFortressFormationPanelCellUiView& cell, RowBinding& binding)
        {
            cell.SetData(panel);
            for (auto* const formation : cell.FormationCells())
                binding.Listen(formation->OnFormationClicked,
                    [this](const std::string& socialId) { OnDefenseCellClicked.Raise(socialId); });
        };
        rows.push_back(RowList::MakeRow<GuildFortressFormationPanelCellUiView>(*panelCellUiView, fill));
    }
    scrollerUiView->SetRows(std::move(rows));
}

void GuildDefenseStateUiView::SetDefaultUi()
{
    progressBarUiView->UpdateProgressBar(0, 0, 0);
    progressBarUiView->UpdatePotentialProgressBar(0);
}

}
