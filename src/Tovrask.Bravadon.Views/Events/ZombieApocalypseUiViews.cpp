#include "Tovrask.Bravadon.Views/Events/ZombieApocalypseUiViews.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

std::string ClockText(int seconds) { return Format("{0:D2}:{1:D2}", seconds / 60 % 60, seconds % 60); }

std::string CountText(int zombies) { return Format("{0:D3}", zombies); }

}

void ZombieApocalypseBattleUiView::SetUpPersonalBest(int personalBestSeconds, int personalBestZombies)
{
    personalBestTimer->SetActive(personalBestSeconds > 0);
    personalBestTimeText->SetText(ClockText(personalBestSeconds));
    personalBestZombiesDefeated->SetActive(personalBestZombies > 0);
    personalBestZombiesDefeatedText->SetText(CountText(personalBestZombies));
}

void ZombieApocalypseBattleUiView::UpdateTimer(int seconds) { battleTimerText->SetText(ClockText(seconds)); }

void ZombieApocalypseBattleUiView::UpdateZombiesDefeated(int zombiesDefeated)
{
    if (zombiesDefeated == shownZombies)
        return;

    shownZombies = zombiesDefeated;
    zombiesDefeatedText->SetText(CountText(zombiesDefeated));
    zombieDefeatedDirector->PlayFromStart();
}

std::string ZombieApocalypseResultsStateUiView::InResultsColor(const std::string& text) const
{
    return Format("<color={0}>{1}</color>", resultsColor.name().toUpper().toStdString(), text);
}

void ZombieApocalypseResultsStateUiView::SetResultsScore(const ZombieApocalypseResultsViewData& viewData)
{
    survivalTimeLabel->SetText(viewData.SurvivalTimeText);
    zombiesDefeatedLabel->SetText(viewData.ZombiesDefeatedText);
    personalBestTitle->SetText(viewData.PersonalBestTitle);
    personalBestTimeLabel->SetText(viewData.BestSurvivalTimeText);
    personalBestZombiesDefeatedLabel->SetText(viewData.BestZombiesDefeatedText);
    ShowSprite(*rewardImage, viewData.RewardImage);
    rewardAmountLabel->SetText(viewData.RewardAmountText);

    isNewTimeRecord = viewData.IsNewTimeRecord;
    isNewZombieDefeatedRecord = viewData.IsNewZombieDefeatedRecord;
    Q_EMIT recordsChanged();
}

}
