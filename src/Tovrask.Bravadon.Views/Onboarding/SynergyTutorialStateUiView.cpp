/*
 * Turns the pages of the lesson by button or swipe. Both ways lead through TurnPages, which checks
 * the range, and then UpdatePages, which derives the buttons from the current page and reports
 * whether it is the last.
 */
#include "Tovrask.Bravadon.Views/Onboarding/SynergyTutorialStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void SynergyTutorialStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    nextButton->OnClicked.Add([this] { TurnPages(1); });
    previousButton->OnClicked.Add([this] { TurnPages(-1); });
    continueButton->OnClicked.Add([this] { OnCloseButtonClicked.Raise(); });
    closeButton->OnClicked.Add([this] { OnCloseButtonClicked.Raise(); });
    // Sets up the buttons for the first page. This also raises OnNext, or OnComplete if there is
    // only one page.
    UpdatePages();
}

void SynergyTutorialStateUiView::HandleEndDrag(const Host::PointerDrag& drag)
{
    // A drag from (520, 600) to (200, 600) gives x = -320 and turns to the next page. A drag that
    // is mainly vertical, or exactly diagonal, is ignored.
    const Host::Vector2 way = drag.point - drag.pressedAt;
    if (std::abs(way.x) > std::abs(way.y))
        TurnPages(way.x < 0 ? 1 : -1); // A swipe to the left shows the next page, as in a book.
}

void SynergyTutorialStateUiView::TurnPages(int count)
{
    const int page = currentPage + count;
    if (page < 0 || page >= pageCount)
        return;

    const int previousPage = currentPage;
    currentPage = page;
    // Listeners run before the buttons change and before pageChanged is emitted.
    OnOpenSlide.Raise(previousPage, page);
    UpdatePages();
}

void SynergyTutorialStateUiView::UpdatePages()
{
    const bool isLastPage = currentPage == pageCount - 1;
    // Stays true when the player turns back, so the close button does not vanish again.
    seenAllPages |= isLastPage;
    previousButton->SetActive(currentPage > 0);
    nextButton->SetActive(!isLastPage);
    continueButton->SetActive(isLastPage);
    closeButton->SetActive(seenAllPages);
    Q_EMIT pageChanged();
    if (isLastPage)
        OnComplete.Raise();
    else
        OnNext.Raise(); // reports that more pages follow
}

}
