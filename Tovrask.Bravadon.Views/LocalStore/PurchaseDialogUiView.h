#pragma once

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Scene/CanvasComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Store/StoreProducts.h"

namespace Tovrask::Bravadon::Views
{

// The local store asks whether the player wants to pay. It belongs to the device, so it is no screen of the game.
class PurchaseDialogUiView : public Host::CanvasComponent
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* productText MEMBER productText REQUIRED)
    Q_PROPERTY(Host::TextComponent* priceText MEMBER priceText REQUIRED)
    Q_PROPERTY(Host::PointerArea* buyButton MEMBER buyButton REQUIRED)
    Q_PROPERTY(Host::PointerArea* payLaterButton MEMBER payLaterButton REQUIRED)
    Q_PROPERTY(Host::PointerArea* cancelButton MEMBER cancelButton REQUIRED)
    Q_PROPERTY(Host::PointerArea* failButton MEMBER failButton REQUIRED)

public:
    Event<Store::PurchaseChoice> OnChosen;

    void SetContent(const std::string& product, const std::string& price);

protected:
    void OnCreated() override;

private:
    Host::TextComponent* productText = nullptr;
    Host::TextComponent* priceText = nullptr;
    Host::PointerArea* buyButton = nullptr;
    Host::PointerArea* payLaterButton = nullptr;
    Host::PointerArea* cancelButton = nullptr;
    Host::PointerArea* failButton = nullptr;
};

}
