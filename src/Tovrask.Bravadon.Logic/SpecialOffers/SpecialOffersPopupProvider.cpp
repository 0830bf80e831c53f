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

bool IsSoldOut(const std::shared_ptr<const SpecialOfferData>& offer)
{
    const auto* bundle = dynamic_cast<const BundleSpecialOfferData*>(offer.get());
    return bundle && std::ranges::all_of(bundle->Packs, &SpecialOfferPackData::IsSoldOut);
}

// The kinds of offers take turns. The same kind is never shown twice in a row.
std::vector<SpecialOfferType> GetNextTypes(std::optional<SpecialOfferType> previous)
{
    using enum SpecialOfferType;
    if (previous == StarterPack)
        return {Unlock, Rotational};
    if (previous == Unlock)
        return {Rotational, StarterPack};
    if (previous == Rotational)
        return {StarterPack, Unlock};
    return {StarterPack, Unlock, Rotational}; // There was no popup yet, or a newer version has saved an unknown kind.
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
    const Offer unlockOffer = TryGetUnlockOffer(leagueId);
    if (unlockOffer && !state.FirstTimeUnlockOffersShown.Contains(leagueId) &&
        application.OnboardingContext.WasLeagueOffersIntroduced())
        return unlockOffer;

    const Offer rotationalOffer = TryGetFirst(SpecialOfferType::Rotational);
    if (rotationalOffer && !state.FirstTimeRotationalOfferShown && AreRotationalOffersDue())
        return rotationalOffer;

    return nullptr;
}

SpecialOffersPopupProvider::Offer SpecialOffersPopupProvider::TryGetSecondaryPopupOfferToShow() const
{
    // Before rotational offers are due, there are no secondary popups.
    if (!AreRotationalOffersDue() || !IsSecondaryPopupDue())
        return nullptr;

    for (const SpecialOfferType type : GetNextTypes(player.SpecialOffers->LastSecondaryPopupOfferTypeShown))
    {
        if (const Offer offer = TryGetFirst(type))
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

SpecialOffersPopupProvider::Offer SpecialOffersPopupProvider::TryGetUnlockOffer(std::string_view leagueId) const
{
    for (const Offer& offer : availableOffers)
    {
        const auto* unlockOffer = dynamic_cast<const UnlockSpecialOfferData*>(offer.get());
        if (unlockOffer && unlockOffer->LeagueId == leagueId)
            return offer;
    }
    return nullptr;
}

// Rotational offers do not pop up in the first session.
bool SpecialOffersPopupProvider::AreRotationalOffersDue() const
{
    return session.SessionId() >= 1 && application.OnboardingContext.WasRotationalOffersIntroduced();
}

bool SpecialOffersPopupProvider::IsSecondaryPopupDue() const
{
    const auto& config = application.Configurations.Get(&BackendConfigs::CdnItemConfigs::SpecialOffersConfig);
    const std::optional<int> lastTournament = player.SpecialOffers->LastSecondaryPopupShownTournamentNumber;
    switch (config->SecondaryPopupFrequency)
    {
    case SpecialOffersPopupFrequency::OncePerSession:
        return !lastTournament; // This number is not saved, so it is null when the game starts.
    case SpecialOffersPopupFrequency::OncePerTournament:
        return lastTournament != player.NumberOfTournamentsPlayed();
    }
    throw ArgumentOutOfRangeException("SecondaryPopupFrequency");
}

}
