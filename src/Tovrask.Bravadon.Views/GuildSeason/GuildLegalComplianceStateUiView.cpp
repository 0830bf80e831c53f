#include "Tovrask.Bravadon.Views/GuildSeason/GuildLegalComplianceStateUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GuildLegalComplianceStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    leftArrowButton->OnClicked.Add([this] { OnChangeSlideRequested.Raise(false); });
    rightArrowButton->OnClicked.Add([this] { OnChangeSlideRequested.Raise(true); });
    swipeGestureRecognizerComponent->FireClickedEvent.Add(
        [this]
        {
            if (rightArrowButton->IsActive())
                OnChangeSlideRequested.Raise(true);
        });
    swipeGestureRecognizerComponent->FireSwipeEvent.Add(
        [this](SwipeDirection direction)
        {
            if (direction == SwipeDirection::Left || direction == SwipeDirection::Right)
                OnChangeSlideRequested.Raise(direction == SwipeDirection::Right);
        });
}

void GuildLegalComplianceStateUiView::ShowPage(int index, int count, const GuildLegalComplianceViewData& data)
{
    page = index;
    pageCount = count;
    verticalSpacing = data.VerticalSpacing;
    Q_EMIT pageChanged();

    slideTitle->SetText(data.SlideTitle);
    leftArrowButton->SetActive(index > 0);
    rightArrowButton->SetActive(index + 1 < count);
    continueButton->SetActive(data.ShowContinueButton);
    ShowSprite(*middleIcon, data.MiddleIcon);
    crestUiView->SetActive(data.GuildCrest.has_value());
    if (data.GuildCrest)
        crestUiView->Setup(*data.GuildCrest);

    links.clear();
    auto paragraph = data.Paragraphs.begin();
    for (GuildRuleUiView* rule : findChildren<GuildRuleUiView*>())
    {
        rule->SetActive(paragraph != data.Paragraphs.end());
        if (paragraph == data.Paragraphs.end())
            continue;
        rule->Setup(*paragraph);
        links.push_back(
            rule->OnClicked().Subscribe([this, link = paragraph->Link] { OnHyperlinkClicked.Raise(link); }));
        ++paragraph;
    }
    turnTimeline->PlayFromStart();
}

}
