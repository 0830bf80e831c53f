#pragma once

#include "Base/Event.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Views/Controls/Visibility.h"

#include <QPointer>

namespace Tovrask::Bravadon::Views
{

// Raises an event once for each offer, when a corner of the offer's cell is on the screen. The last movements of the
// list may not be checked. An offer that appears then is reported when the list scrolls again.
template<class Offer>
class OffersSeenDetector
{
public:
    static constexpr int Threshold = 40; // minimum number of frames between two checks while the list scrolls

    Event<Offer> OnOfferSeen;

    void SetOfferView(const Offer& offer, const QQuickItem& view)
    {
        if (offerViews.insert_or_assign(offer, &view).second)
            notSeenOffers.push_back(offer);
    }

    // Called for each movement of the list. Checks the offers at most once in `Threshold` frames.
    void HandleScroll()
    {
        const int64_t frame = Host::Platform::Current().frames.Current().number;
        if (frame - lastUpdate < Threshold)
            return;

        CheckOffers();
        lastUpdate = frame;
    }

    void CheckOffers()
    {
        // The order of the analytics events is fixed: the last offer comes first.
        const std::vector<Offer> lastFirst(notSeenOffers.rbegin(), notSeenOffers.rend());
        for (const Offer& offer : lastFirst) // MarkAsSeen changes notSeenOffers, but not this copy.
        {
            if (OfferIsVisible(offer))
                MarkAsSeen(offer);
        }
    }

    bool OfferIsVisible(const Offer& offer) const
    {
        const auto found = offerViews.find(offer);
        return found != offerViews.end() && found->second && found->second->isVisible() && IsOnScreen(*found->second);
    }

    void MarkAsSeen(Offer offer)
    {
        std::erase(notSeenOffers, offer);
        OnOfferSeen.Raise(offer);
    }

    void ResetOffers()
    {
        notSeenOffers.clear();
        offerViews.clear();
    }

private:
    std::vector<Offer> notSeenOffers;
    std::map<Offer, QPointer<const QQuickItem>> offerViews;
    int64_t lastUpdate = 0;
};

}
