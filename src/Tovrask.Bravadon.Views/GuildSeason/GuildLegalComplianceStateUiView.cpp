#include "Tovrask.Bravadon.Views/GuildSeason/GuildLegalComplianceStateUiView.h"

#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void GuildLegalComplianceStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    leftArrowButton->OnClicked.Add([this] { OnChangeSlideRequested.Raise(/*isNext=*/false); });
    rightArrowButton->OnClicked.Add([this] { OnChangeSlideRequested.Raise(/*isNext=*/true); });
    swipeGestureRecognizerComponent->FireClickedEvent.Add(
        [this]
        {
            const bool isLastPage = !rightArrowButton->IsActive();
            if (!isLastPage)
                OnChangeSlideRequested.Raise(/*isNext=*/true);
        });
    swipeGestureRecognizerComponent->FireSwipeEvent.Add(
        [this](SwipeDirection side) // the side that comes into view
        {
            if (side == SwipeDirection::Left || side == SwipeDirection::Right)
                OnChangeSlideRequested.Raise(side == SwipeDirection::Right);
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
    ShowParagraphs(data.Paragraphs);
    turnTimeline->PlayFromStart();
}

void GuildLegalComplianceStateUiView::ShowParagraphs(
    const std::vector<GuildLegalComplianceViewData::Paragraph>& paragraphs)
{
    links.clear();
    auto paragraph = paragraphs.begin();
    for (GuildRuleUiView* rule : findChildren<GuildRuleUiView*>())
    {
        rule->SetActive(paragraph != paragraphs.end());
        if (paragraph == paragraphs.end())
            continue;

        rule->Setup(*paragraph);
        links.push_back(
            rule->OnClicked().Subscribe([this, link = paragraph->Link] { OnHyperlinkClicked.Raise(link); }));
        ++paragraph;
    }
}

}
