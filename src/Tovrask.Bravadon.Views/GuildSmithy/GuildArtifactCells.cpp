#include "Tovrask.Bravadon.Views/GuildSmithy/GuildArtifactCells.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr int MostTierMarks = 4;

}

void GuildArtifactPanelUiView::SetupPanel(const std::optional<Data::GuildArtifactViewData>& artifact)
{
    SetActive(artifact.has_value());
    if (!artifact)
        return;

    tier = std::min(artifact->Tier, MostTierMarks);
    isUnlocked = artifact->DisplayArtifact;
    isSelected = artifact->IsSelected;
    Q_EMIT artifactChanged();
    ShowSprite(*icon, artifact->Icon);
    nameText->SetText(artifact->Name);
    weekText->SetText(Localizer::Instance().GetText("guild_smithy.week", artifact->WeekNumber));
}

void GuildArtifactBeginCraftingCellUiView::SetViewData(const Data::GuildArtifactViewData& artifact)
{
    ShowSprite(*icon, artifact.Icon);
    nameText->SetText(artifact.Name);
    descriptionText->SetText(artifact.Description);
}

void GuildArtifactCraftingCellUiView::SetViewData(const Data::GuildArtifactViewData& artifact, int contributionAmount)
{
    ShowSprite(*icon, artifact.Icon);
    nameText->SetText(artifact.Name);
    descriptionText->SetText(artifact.Description);
    tier = std::min(artifact.Tier, MostTierMarks);
    Q_EMIT tierChanged();

    const float price = artifact.ProgressBarData.CompletionRequirement; // 0 if the progress is not known
    const float runes = artifact.ProgressBarData.TotalContribution;
    progressBar->SetFillAmount(price > 0 ? std::clamp(runes / price, 0.f, 1.f) : 0);
    artifactProgressText->SetText(Format("{0} / {1}", runes, price));
    upgradeButton->SetText(std::to_string(contributionAmount));
    // A full bar means that the last tier has been crafted.
    const bool areAllTiersCrafted = price > 0 && runes >= price;
    upgradeButton->SetEnabled(!areAllTiersCrafted);
}

}
