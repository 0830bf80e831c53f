#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOffersPopupProvider.h"

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferRules.h"
#include "Tovrask.Plinthor/Timers/IAppSession.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::SpecialOffersPopupFrequency;

namespace
{

constexpr int TournamentsBeforeFirstPopup = 3;
constexpr int NumberOfOfferTypes = 3;

bool IsSoldOut(const std::shared_ptr<const SpecialOfferData>& offer)
{
    const auto* bundle = dynamic_cast<const BundleSpecialOfferData*>(offer.get());
    return bundle && std::ranges::all_of(bundle->Packs, &SpecialOfferPackData::IsSoldOut);
}

}

bool SpecialOffersPopupProvider::CanShowOffers() const
{
    return player.NumberOfTournamentsPlayed() >= TournamentsBeforeFirstPopup;
}

std::optional<SpecialOfferPopupData> SpecialOffersPopupProvider::TryGetPopupOfferToShow()
{
    if (!CanShowOffers())
        return std::nullopt;

    availableOffers = SpecialOffersProvider(application, player).GetAvailableOffers();
    std::erase_if(availableOffers, IsSoldOut);
    if (availableOffers.empty())
        return std::nullopt;
    if (const Offer offer = TryGetFirstTimePopupOfferToShow())
        return SpecialOfferPopupData{.Offer = offer, .FirstTimePopup = true};
    if (const Offer offer = TryGetSecondaryPopupOfferToShow())
        return SpecialOfferPopupData{.Offer = offer, .FirstTimePopup = false};
    return std::nullopt;
}

SpecialOffersPopupProvider::Offer SpecialOffersPopupProvider::TryGetFirstTimePopupOfferToShow() const
{
    const SpecialOffersStateData& state = *player.SpecialOffers;
    const Offer starterPack = TryGetFirst(SpecialOfferType::StarterPack);
    if (starterPack && !state.FirstTimeStarterPackOfferShown)
        return starterPack;

    const std::string& leagueId = player.League->ActiveLeagueId;
    if (application.OnboardingContext.WasLeagueOffersIntroduced() &&
        !state.FirstTimeUnlockOffersShown.Contains(leagueId))
    {
        for (const Offer& offer : availableOffers)
        {
            const auto* unlock = dynamic_cast<const UnlockSpecialOfferData*>(offer.get());
            if (unlock && unlock->LeagueId == leagueId)
                return offer;
        }
    }

    const bool isRotationalNew = !state.FirstTimeRotationalOfferShown && AreRotationalOffersDue();
    return isRotationalNew ? TryGetFirst(SpecialOfferType::Rotational) : nullptr;
}

// There are no secondary popups before rotational offers are due. Then the kinds of offers take turns. Also returns
// null if only the kind in LastSecondaryPopupOfferTypeShown is available.
SpecialOffersPopupProvider::Offer SpecialOffersPopupProvider::TryGetSecondaryPopupOfferToShow() const
{
    if (!AreRotationalOffersDue() || !IsSecondaryPopupDue())
        return nullptr;

    const std::optional<SpecialOfferType> previous = player.SpecialOffers->LastSecondaryPopupOfferTypeShown;
    const int first = previous ? static_cast<int>(*previous) + 1 : 0;
    for (int step = 0; step < NumberOfOfferTypes; ++step)
    {
        const auto type = static_cast<SpecialOfferType>((first + step) % NumberOfOfferTypes);
        if (const Offer offer = TryGetFirst(type); offer && type != previous)
            return offer;
    }
    return nullptr;
}

SpecialOffersPopupProvider::Offer SpecialOffersPopupProvider::TryGetFirst(SpecialOfferType type) const
{
    for (const Offer& offer : availableOffers)
        if (GetSpecialOfferType(*offer) == type)
            return offer;
    return nullptr;
}

// Rotational offers do not pop up in the first session.
bool SpecialOffersPopupProvider::AreRotationalOffersDue() const
{
    return session.SessionId() >= 1 && application.OnboardingContext.WasRotationalOffersIntroduced();
}

bool SpecialOffersPopupProvider::IsSecondaryPopupDue() const
{
    const std::optional<int> shownAt = player.SpecialOffers->LastSecondaryPopupShownTournamentNumber;
    switch (
        application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig)->SecondaryPopupFrequency)
    {
    case SpecialOffersPopupFrequency::OncePerSession:
        return !shownAt; // This number is not saved, so it is null when the game starts.
    case SpecialOffersPopupFrequency::OncePerTournament:
        return shownAt != player.NumberOfTournamentsPlayed();
    }
    throw ArgumentOutOfRangeException("SecondaryPopupFrequency");
}

}
