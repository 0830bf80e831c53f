#pragma once

#include "Host.Qt/Input/IDragHandler.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A small book. The player can close it after the last page has been shown.
class SynergyTutorialStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView, public Host::IDragHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(int pageCount MEMBER pageCount REQUIRED)
    Q_PROPERTY(int currentPage MEMBER currentPage NOTIFY pageChanged)

public:
    Event<> OnCloseButtonClicked;
    Event<int, int> OnOpenSlide; // the old page and the new one
    Event<> OnNext;              // raised when a page other than the last one is shown
    Event<> OnComplete;          // raised when the last page is shown

    bool HasSeenAllPages() const { return seenAllPages; }
    const QQuickItem& NextButton() const { return *nextButton; }
    const QQuickItem& CloseButton() const { return *continueButton; }

Q_SIGNALS:
    void pageChanged();

protected:
    void OnCreated() override;

private:
    void HandleBeginDrag(const Host::PointerDrag&) override {}
    void HandleDrag(const Host::PointerDrag&) override {}
    void HandleEndDrag(const Host::PointerDrag& drag) override;
    void TurnPages(int count); // turns back if `count` is negative
    void UpdatePages();

    VIEW_PART(ButtonComponent, nextButton)
    VIEW_PART(ButtonComponent, previousButton)
    VIEW_PART(ButtonComponent, continueButton)
    VIEW_PART(ButtonComponent, closeButton)
    int pageCount = 1;
    int currentPage = 0;
    bool seenAllPages = false;
};

}
