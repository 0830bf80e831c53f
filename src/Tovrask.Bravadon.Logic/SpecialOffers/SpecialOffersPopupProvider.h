#pragma once

#include "Tovrask.Bravadon.Data/SpecialOffers/SpecialOffersStateData.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersProvider.h"

namespace Tovrask::Plinthor
{
class IAppSession;
}

namespace Tovrask::Bravadon::Logic
{

struct SpecialOfferPopupData
{
    std::shared_ptr<const Data::SpecialOfferData> Offer;
    bool FirstTimePopup = false;
};

// Chooses the offer that pops up by itself. Kinds of offers that have not popped up yet come first. After that, the
// kinds take turns. The caller must call MarkOfferPopupAsShown when the offer is shown.
class SpecialOffersPopupProvider
{
public:
    SpecialOffersPopupProvider(
        const ApplicationContext& application, Data::PlayerUserData& player, const Plinthor::IAppSession& session)
        : application(application), player(player), session(session)
    {
    }

    bool CanShowOffers() const;
    std::optional<SpecialOfferPopupData> TryGetPopupOfferToShow();

private:
    using Offer = std::shared_ptr<const Data::SpecialOfferData>;

    Offer TryGetFirstTimePopupOfferToShow() const;
    Offer TryGetSecondaryPopupOfferToShow() const;
    Offer TryGetFirst(Data::SpecialOfferType type) const;
    Offer TryGetUnlockOffer(std::string_view leagueId) const;
    bool AreRotationalOffersDue() const;
    bool IsSecondaryPopupDue() const;

    const ApplicationContext& application;
    Data::PlayerUserData& player;
    const Plinthor::IAppSession& session;
    SpecialOffersProvider::Offers availableOffers;
};

}
