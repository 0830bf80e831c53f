#include "Tovrask.Bravadon.Views/Controls/CarouselComponent.h"

#include "Host.Qt/Text/TextComponent.h"

namespace Tovrask::Bravadon::Views
{

void CarouselComponent::SetItemNamesList(std::vector<std::string> names)
{
    itemNamesList = std::move(names);
    SetSelectedIndex(selectedIndex);
}

void CarouselComponent::SetItemDescriptionList(std::vector<std::string> descriptions)
{
    itemDescriptionsList = std::move(descriptions);
    SetSelectedIndex(selectedIndex);
}

void CarouselComponent::SetSelectedIndex(int index)
{
    selectedIndex = index;
    // The two lists are set one after the other, so one of them may be too short for a moment.
    const auto selected = [index](const std::vector<std::string>& texts)
    { return index >= 0 && index < std::ssize(texts) ? texts[index] : ""; };
    selectedItemNameText->SetText(selected(itemNamesList));
    selectedItemDescriptionText->SetText(selected(itemDescriptionsList));
}

void CarouselComponent::OnCreated()
{
    SceneObject::OnCreated();
    nextButton->OnTapped.Add([this] { NextValue(); });
    previousButton->OnTapped.Add([this] { PreviousValue(); });
}

void CarouselComponent::Turn(int step)
{
    const int count = static_cast<int>(itemNamesList.size());
    if (count == 0)
        return;

    SetSelectedIndex((selectedIndex + step + count) % count);
    OnChangeCarouselOption.Raise();
}

void StateCarouselVisualizerUiView::SetUp(int numberOfPages, int firstPage)
{
    pageCount = numberOfPages;
    page = firstPage;
    Q_EMIT pagesChanged();
}

}
