#include "Tovrask.Bravadon.Views/Armies/ArmyDraftStateUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

void DraftedCardUiView::SetData(const DraftedCardViewData& data)
{
    id = data.Id;
    ShowSprite(*portrait, data.SpritePortrait);
    ShowSprite(*frame, data.SpriteCardFrame);
    ShowSprite(*classIcon, data.SpriteClass);
    ShowSprite(*originIcon, data.SpriteOrigin);
    favorite->SetActive(data.IsFavorite);
    color = ToQt(data.Color);
    Q_EMIT colorChanged();
}

void DraftedCardsUiView::SetCards(const std::vector<DraftedCardViewData>& data)
{
    while (cards.size() < data.size())
    {
        auto& card = Host::LoadView<DraftedCardUiView>(*cardPrefab, *cardsParent);
        card.OnClicked().Add([this, &card] { OnCardClicked.Raise(card.Id()); });
        cards.push_back(&card);
    }

    draftedSequence->Directors.clear();
    for (size_t i = 0; i < data.size(); ++i)
    {
        cards[i]->SetActive(true);
        cards[i]->SetData(data[i]);
        draftedSequence->Directors.push_back(&cards[i]->DraftedTimeline());
    }
    for (size_t i = data.size(); i < cards.size(); ++i)
        cards[i]->SetActive(false); // This card is left over from an earlier call.
}

void ArmyDraftStateUiView::ShowDrafting(const ArmyDraftViewData& data)
{
    draftHeroesUiView->SetCards(data.Heroes);
    draftChampionsUiView->SetCards(data.Champions);
    draftSequenceTimeline->PlayFromStart(/*rebuilds=*/true);
}

void ArmyDraftStateUiView::RerollChampions(const std::vector<DraftedCardViewData>& champions)
{
    draftChampionsUiView->SetCards(champions);
    draftChampionsTimeline->PlayFromStart(/*rebuilds=*/true);
}

void ArmyDraftStateUiView::InitReroll(const std::string& freeText, int price, bool canReroll)
{
    rerollButton->Init(freeText, price);
    rerollButton->SetReRollInteractable(canReroll);
}

void ArmyDraftStateUiView::SetRerollPrice(int price, bool canReroll)
{
    rerollButton->UpdatePrice(price);
    rerollButton->SetReRollInteractable(canReroll);
}

}
