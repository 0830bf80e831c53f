#include "Tovrask.Bravadon.Views/Rewards/RewardGridUiView.h"

#include "Base/Random.h"
#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardViewData.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double CardGap = 26;
constexpr double LargestScale = 1.9;
constexpr double DealingSeconds = 0.45; // the longest time between the first and the last card
constexpr double SecondsPerCard = 0.1;
constexpr double LeavingSeconds = 0.15; // the longest time between the first and the last card that flies away
constexpr float LongestRevealDelay = 0.2f;

int CountRows(int cards, int columns) { return (cards + columns - 1) / columns; }

double GetScale(int cards, int columns, QSizeF cell, QSizeF area)
{
    return std::min(
        area.width() / (columns * cell.width()), area.height() / (CountRows(cards, columns) * cell.height()));
}

// Up to 4 cards get at most 2 columns. For more cards, returns the number of columns that makes the cards largest, but
// at least 3.
int CountColumns(int cards, QSizeF cell, QSizeF area)
{
    if (cards <= 4)
        return std::min(cards, 2);

    int best = 3;
    for (int columns = best + 1; columns <= cards; ++columns)
    {
        if (GetScale(cards, columns, cell, area) > GetScale(cards, best, cell, area))
            best = columns;
    }
    return best;
}

}

void RewardGridUiView::OnCreated()
{
    SceneObject::OnCreated();
    itemsFlyAwayTimeline->MustHave().Signal(*this, "FireTapToContinueButtonClickedEvent");
    tapToContinueButton->OnClicked.Add([this] { PlayHideCardsAnimation(); });
    connect(cardArea, &QQuickItem::widthChanged, this, &RewardGridUiView::PlaceCards); // when the window is resized
    connect(cardArea, &QQuickItem::heightChanged, this, &RewardGridUiView::PlaceCards);
}

void RewardGridUiView::InstantiateRewardCard(
    const Data::IRewardViewData& reward, const Config::RaritiesViewConfig& rarity)
{
    const auto* character = dynamic_cast<const Data::CharacterRewardViewData*>(&reward);
    auto& card =
        Host::LoadView<GridRewardCardUiView>(*(character ? characterCardPrefab : currencyCardPrefab), *gridTransform);
    cards.push_back(&card);
    card.Init(reward, rarity);

    const std::string id = character && !character->IsHero ? character->CharacterRewardData.CharacterId : "";
    card.OnClicked().Add([this, &card] { OnClickRewardCard(card); });
    card.OnWillReveal.Add([this, id] { OnNewCardRevealed.Raise(id); });
    card.OnRevealed.Add(
        [this]
        {
            if (AreAllRevealed())
                OnAllRewardsRevealed.Raise();
        });
}

// Places the cards in centred rows.
void RewardGridUiView::PlaceCards()
{
    if (cards.empty())
        return;

    const int count = static_cast<int>(cards.size());
    const QSizeF cell = cards.front()->size() + QSizeF(CardGap, CardGap);
    const int columns = CountColumns(count, cell, cardArea->size());
    const int rows = CountRows(count, columns);
    for (int i = 0; i < count; ++i)
    {
        const int row = i / columns;
        const int column = i % columns;
        const int cardsInRow = std::min(columns, count - row * columns); // The last row may be shorter.
        // The position (0, 0) is the middle of the grid.
        const double x = (column - cardsInRow / 2.0) * cell.width() + CardGap / 2;
        const double y = (row - rows / 2.0) * cell.height() + CardGap / 2;
        cards[i]->setPosition({x, y});
    }
    gridTransform->setScale(std::min(LargestScale, GetScale(count, columns, cell, cardArea->size())));
}

void RewardGridUiView::PlayRewardsFlyInAnimation()
{
    SetActive(true);
    if (cards.empty())
        return;

    PlaceCards();
    const double pause = std::min(SecondsPerCard, DealingSeconds / static_cast<double>(cards.size()));
    double delay = 0;
    for (GridRewardCardUiView* card : cards)
    {
        const QPointF origin = card->mapFromItem(cardsAppearStartLocator, QPointF{}) - card->boundingRect().center();
        card->PlayAppearAnimation(origin, delay);
        delay += pause;
    }
}

void RewardGridUiView::RevealAllCards()
{
    if (AreAllRevealed())
        return;

    for (GridRewardCardUiView* card : cards)
        card->RevealCardWithDelay(Random::Range(0.f, LongestRevealDelay));
    OnAllRewardsRevealed.Raise(); // Now the player can already skip the rest of the animation.
}

void RewardGridUiView::SetButtonState(RewardGridContinueButtonState state)
{
    revealAllButton->SetActive(state == RewardGridContinueButtonState::RevealAll);
    tapToContinueButton->SetActive(state == RewardGridContinueButtonState::TapToContinue);
}

void RewardGridUiView::SetButtonTextVisible(bool isVisible)
{
    revealAllButton->setOpacity(isVisible ? 1 : 0);
    tapToContinueButton->setOpacity(isVisible ? 1 : 0);
}

bool RewardGridUiView::AreAllRevealed() const
{
    return std::ranges::all_of(cards, &GridRewardCardUiView::WasAlreadyRevealed);
}

void RewardGridUiView::OnClickRewardCard(GridRewardCardUiView& card)
{
    if (!card.WasIntroAlreadyPlayed()) // The card still lies face down.
        return card.RevealCardWithDelay(/*seconds=*/0);
    if (!card.WasAlreadyRevealed() || hasLeft)
        return; // The card is still turning, or it flies away.

    // A tap on a revealed card continues, or reveals the cards that still lie face down.
    if (AreAllRevealed())
        return OnTapToContinueButtonClicked.Raise();

    const bool areSomeFaceDown = !std::ranges::all_of(cards, &GridRewardCardUiView::WasIntroAlreadyPlayed);
    if (areSomeFaceDown)
        revealAllButton->OnClicked.Raise(); // The handler presents new champions before it reveals the cards.
}

void RewardGridUiView::PlayHideCardsAnimation()
{
    if (itemsFlyAwayTimeline->IsPlaying() || skipCooldown->IsPlaying())
        return;

    if (!AreAllRevealed())
        return FastForwardCards(); // The player must see all cards before another tap can hide them.

    hasLeft = true;
    for (size_t i = 0; i < cards.size(); ++i)
        cards[i]->PlayFlyAway(LeavingSeconds * static_cast<double>(i) / static_cast<double>(cards.size()));
    itemsFlyAwayTimeline->PlayFromStart();
}

void RewardGridUiView::FastForwardCards()
{
    for (GridRewardCardUiView* card : cards)
    {
        if (!card->WasAlreadyRevealed())
            card->FastForward();
    }
    skipCooldown->PlayFromStart(); // Until this timeline ends, taps do not hide the cards.
}

}
