#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A popup of the token cycle, with a picture of the tokens, a text and a button.
class TokenPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT
public:
    Event<>& OnOkayButtonClicked() { return okayButton->OnClicked; }
    CountdownTimerUiView& EndedTimerText() const { return Need(endedTimerText); }

    void SetTokenSprite(const AssetReference& sprite) { ShowSprite(*tokenImage, sprite); }
    void SetTokenAmount(int amount) { Need(tokenAmountLabel).SetText(std::to_string(amount)); }
    void SetCoinAmount(int amount) { Need(coinAmountLabel).SetText(std::to_string(amount)); }

private:
    VIEW_PART(ButtonComponent, okayButton)
    HOST_PART(ImageComponent, tokenImage)
    OPTIONAL_VIEW_PART(CountdownTimerUiView, endedTimerText)
    OPTIONAL_HOST_PART(TextComponent, tokenAmountLabel)
    OPTIONAL_HOST_PART(TextComponent, coinAmountLabel)
};

}
