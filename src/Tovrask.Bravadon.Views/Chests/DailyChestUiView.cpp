#include "Tovrask.Bravadon.Views/Chests/DailyChestUiView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void DailyChestUiView::OnCreated()
{
    SceneObject::OnCreated();
    battleOverDirector->MustHave().Signal(*this, "FireAddPointsAnimationFinished");
}

void DailyChestUiView::SetUp(const AssetReference& chestSprite) { ShowSprite(*chestImage, chestSprite); }

void DailyChestUiView::SetChestCharges(int charges, int total)
{
    pointsFill->SetFillAmount(std::min(1.0, static_cast<double>(charges) / total));
    pointCounterText->SetText(Format("{0}/{1}", charges, total));
    chargedMarker->SetActive(charges >= total);
}

void DailyChestUiView::SetCooldownVisible(bool isOnCooldown)
{
    cooldownPanel->SetActive(isOnCooldown);
    pointsPanel->SetActive(!isOnCooldown);
}

void DailyChestUiView::PlayBattleOverTimeline(int points)
{
    flyingPoints = points;
    Q_EMIT flyingPointsChanged();
    SetActive(true);
    battleOverDirector->PlayFromStartWithDelay(0); // With PlayFromStart, the chest could be visible for a frame.
}

void DailyChestUiView::PointsFlyAnimDone(int pointNumber)
{
    if (pointNumber > flyingPoints)
        return; // The timeline also reports the points that do not fly this time.

    pointAddedDirector->PlayFromStart();
    OnPointsFlyAnimationFinished.Raise();
}

}
