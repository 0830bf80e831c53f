#include "Tovrask.Bravadon.Views/Dungeons/DungeonPopupUiViews.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Config/Dungeons/DungeonStateConfigs.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

int GetHealthRewardPercentage(float healthAmount) { return ToInt32(RoundEven(healthAmount * 100)); }

void DungeonBattleRewardUiView::SetUpCurrencyUiView(int tokenAmount, const AssetReference& tokenSprite)
{
    ShowSprite(*tokenImage, tokenSprite);
    amountText->SetText(std::to_string(tokenAmount));
}

void DungeonBattleRewardUiView::SetUpHealthRewardUiView(float healthAmount)
{
    healthPanel->SetActive(true);
    amountText->SetText("+" + Localization::GetPercentageText(GetHealthRewardPercentage(healthAmount)));
}

void DungeonBattlePopupStateUiView::Setup(const std::string& levelTitleText, bool playable,
    const Config::DungeonIslandPopupViewConfig& viewConfig, const AssetBundles::ViewTemplate& battlePopupVfx)
{
    levelText->SetText(levelTitleText);
    battleButton->SetEnabled(playable);
    notYetText->SetActive(!playable);
    battlePopupVfx.Create(vfxParent);
    // The config moves and scales the opponent relative to the template. In the config, a positive y is up.
    opponentHolder->setPosition(
        opponentHolder->position() + QPointF(viewConfig.positionOffset.x, -viewConfig.positionOffset.y));
    opponentHolder->setScale(opponentHolder->scale() * viewConfig.scaleMultiplier);

    backgroundColor = ToQt(viewConfig.backgroundColor);
    gradientColor = ToQt(viewConfig.gradientColor);
    Q_EMIT colorsChanged();
}

void DungeonBattlePopupStateUiView::ShowHero(const std::string& heroId)
{
    hero->SetCharacter(QString::fromStdString(heroId));
}

void DungeonBattlePopupStateUiView::InstantiateDragonWorldView(const AssetBundles::ViewTemplate& dragon)
{
    dragon.Create(opponentHolder);
}

DungeonBattleRewardUiView& DungeonBattlePopupStateUiView::InstantiateDungeonBattleRewardUiView()
{
    return Host::LoadView<DungeonBattleRewardUiView>(*rewardPrefab, *rewardsParent);
}

void RevivePopupStateUiView::Setup(const std::string& description, const std::string& price)
{
    descriptionText->SetText(description);
    reviveButton->SetText(price);
}

}
