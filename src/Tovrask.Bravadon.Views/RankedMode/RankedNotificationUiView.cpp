#include "Tovrask.Bravadon.Views/RankedMode/RankedNotificationUiView.h"

namespace Tovrask::Bravadon::Views
{

void RankedNotificationUiView::SetNotEnoughProgressionForRankedConfiguration(const std::string& text)
{
    rankedLockedInfoText->SetText(text);
    ShowOnly(*rankedLockedInfoText);
}

void RankedNotificationUiView::SetRankedActiveSeasonConfiguration(const std::string& localizedSeasonText)
{
    seasonText->SetText(localizedSeasonText);
    ShowOnly(*currentSeasonActiveElements);
}

void RankedNotificationUiView::OnCreated()
{
    SceneObject::OnCreated();
    button->OnClicked.Add([this] { showNotificationTimeline->Stop(); });
}

void RankedNotificationUiView::ShowOnly(const SceneObject& elements)
{
    noSeasonActiveElements->SetActive(noSeasonActiveElements == &elements);
    currentSeasonActiveElements->SetActive(currentSeasonActiveElements == &elements);
    rankedLockedInfoText->SetActive(rankedLockedInfoText == &elements);
    showNotificationTimeline->PlayFromStart();
}

}
