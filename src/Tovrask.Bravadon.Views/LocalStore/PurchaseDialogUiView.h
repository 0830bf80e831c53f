#pragma once

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Store/StoreProducts.h"

namespace Tovrask::Bravadon::Views
{

// The dialog in which the local store asks whether the player wants to pay. It belongs to the device, so it is not a
// screen of the game.
class PurchaseDialogUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT

public:
    static inline bool OffersTrouble = true; // If false, the player can only buy or cancel.

    Event<Store::PurchaseChoice> OnChosen;

    void SetContent(const std::string& product, const std::string& price);

protected:
    void OnCreated() override;

private:
    HOST_PART(TextComponent, productText)
    HOST_PART(TextComponent, priceText)
    HOST_PART(PointerArea, buyButton)
    HOST_PART(PointerArea, payLaterButton)
    HOST_PART(PointerArea, cancelButton)
    HOST_PART(PointerArea, failButton)
};

}
