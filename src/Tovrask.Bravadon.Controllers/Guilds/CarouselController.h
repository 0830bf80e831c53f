#pragma once

#include "Tovrask.Bravadon.Data/Navigation/MessageButtonData.h"
#include "Tovrask.Bravadon.Views/Controls/CarouselComponent.h"

namespace Tovrask::Bravadon::Controllers
{

// Connects the options of a carousel with their values. There must be at least one option.
template<class T>
class CarouselController
{
public:
    CarouselController(Views::CarouselComponent& view, std::vector<Data::CarouselData<T>> offered)
        : view(view), options(std::move(offered))
    {
        std::vector<std::string> names;
        std::vector<std::string> descriptions;
        for (const Data::CarouselData<T>& option : options)
        {
            names.push_back(option.ItemName);
            descriptions.push_back(option.ItemDescription);
        }
        view.SetItemNamesList(std::move(names));
        view.SetItemDescriptionList(std::move(descriptions));
    }

    const T& GetSelected() const { return At(options, view.GetSelectedIndex()).ItemData; }

    void SetSelected(const T& selection) // selects the first option if no option has this value
    {
        const auto found = std::ranges::find(options, selection, &Data::CarouselData<T>::ItemData);
        view.SetSelectedIndex(found == options.end() ? 0 : static_cast<int>(found - options.begin()));
    }

private:
    Views::CarouselComponent& view;
    const std::vector<Data::CarouselData<T>> options;
};

}
