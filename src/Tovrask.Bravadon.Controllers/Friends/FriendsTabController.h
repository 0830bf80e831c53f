#pragma once

#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/ITabNavigation.h"
#include "Tovrask.Bravadon.Controllers/Navigation/NavigationController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Controllers/Social/UserRows.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Views/Friends/FriendsUiViews.h"

namespace Tovrask::Bravadon::Controllers
{

// The base of two tabs: the list of friends, and the list of friend requests.
template<class TUiView>
class FriendsTabController : public StateController<TUiView>, public ITabNavigation
{
public:
    TabFamily GetNavigationType() const override { return TabFamily::Social; }
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override
    {
        return Data::CurrencyStatusSettings{
            .AllowCurrencyRedirects = true,
            .StatusBackgroundImageVisible = true,
            .PrestigePointsVisible = true,
            .OnCloseButtonClicked = [this] { Close(); },
        };
    }

protected:
    FriendsTabController(Controllers::Context& context, std::string id)
        : StateController<TUiView>(context, std::move(id), ScreenType::Opaque),
          social(Need(context.Application.Social)),
          userRows(context, *this, this->AssetFactory())
    {
    }

    void OnCreate() override
    {
        StateController<TUiView>::OnCreate();
        this->Listen(
            this->UiView().OnAddFriendsButton(), [this] { this->PushState(NewAddFriendState(this->Context())); });
    }
    void OnBackButtonPressed() override { Close(); }

    Logic::SocialContext& social;
    const UserRows userRows;

private:
    // If this screen was opened after a cancelled draft, there is no screen below it.
    void Close()
    {
        if (this->Machine().RootState() == this)
            this->Context().NavigationController->OpenHomeStateOrTournament();
        else
            this->PopState();
    }
};

}
