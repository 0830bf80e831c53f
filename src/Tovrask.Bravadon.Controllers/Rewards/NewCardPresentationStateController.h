#pragma once

#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Rewards/NewCardPresentationStateModel.h"
#include "Tovrask.Bravadon.Views/Rewards/NewCardPresentationStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

class NewCardPresentationStateController : public StateController<Views::NewCardPresentationStateUiView>
{
public:
    NewCardPresentationStateController(NewCardPresentationStateArgs args, Controllers::Context& context);

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnBackButtonPressed() override;

private:
    void PresentNextCard();
    void ShowCard(const Config::ChampionCatalogEntry& champion);
    void PlayRarityTimeline(const Config::ChampionCatalogEntry& champion);
    Data::Rarity GetRarity(const Config::RaritiesCatalogEntry& entry) const;
    void OnRevealed(const Config::ChampionCatalogEntry& champion);
    void HandleContinuePressed();

    const NewCardPresentationStateArgs args;
    Logic::NewCardPresentationStateModel model;
    ScreenStack::LockHandle touchLock;
};

}
