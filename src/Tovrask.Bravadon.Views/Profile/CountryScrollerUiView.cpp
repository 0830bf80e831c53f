#include "Tovrask.Bravadon.Views/Profile/CountryScrollerUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double AnimationScrollSeconds = 0.25;
constexpr double Middle = 0.5; // of the list or of a cell

}

void CountryScrollerCell::SetData(
    const Data::CountryFlagData& data, bool isSelected, std::function<void(std::string)> onSelect)
{
    countryName = data.CountryName;
    textCountry->SetText(data.CountryName);
    textFlag->SetText(data.ProcessedFlagText);
    SetSelected(isSelected);
    onSelectCallBack = std::move(onSelect);
}

void CountryScrollerCell::OnCreated()
{
    button->OnClicked.Add(
        [this]
        {
            // Copied, in case the list reuses this cell for another country during the call.
            const auto select = onSelectCallBack;
            select(countryName);
        });
}

void CountryScrollerUiView::ReloadData(std::vector<Data::ICountryScrollerData> entries, std::string selectedCountryName)
{
    StopScrolling();
    SetPosition(0);
    scrollerData = std::move(entries);
    selectedName = std::move(selectedCountryName);
    SetDataSource(this);
}

void CountryScrollerUiView::ScrollToCountry(std::string_view countryName, double seconds)
{
    const auto found = std::ranges::find_if(scrollerData,
        [&](const Data::ICountryScrollerData& entry)
        {
            const auto* country = std::get_if<Data::CountryFlagData>(&entry);
            return country && country->CountryName == countryName;
        });
    if (found != scrollerData.end())
        JumpToDataIndex(static_cast<int>(found - scrollerData.begin()), /*pointOfWindow=*/Middle,
            /*pointOfCell=*/Middle, seconds);
}

double CountryScrollerUiView::GetCellViewSize(int dataIndex) const
{
    return std::holds_alternative<Data::CountryFlagData>(At(scrollerData, dataIndex)) ? cellSize : separatorSize;
}

Host::SceneObject& CountryScrollerUiView::GetCellView(ScrollList& list, int dataIndex)
{
    const auto* country = std::get_if<Data::CountryFlagData>(&At(scrollerData, dataIndex));
    auto& cell = list.TakeCell<SceneObject>(country ? *countryCellUiView : *separatorCellUiView);
    cell.setSize({width(), GetCellViewSize(dataIndex)});
    if (country)
    {
        const bool isSelected = country->CountryName == selectedName;
        As<CountryScrollerCell>(&cell)->SetData(
            *country, isSelected, [this](std::string name) { Select(std::move(name)); });
    }
    return cell;
}

void CountryScrollerUiView::Select(std::string countryName)
{
    selectedName = countryName;
    for (CountryScrollerCell* cell : FindAll<CountryScrollerCell>())
        cell->SetSelected(cell->CountryName() == selectedName);
    ScrollToCountry(countryName, AnimationScrollSeconds);
    OnCountrySelected.Raise(std::move(countryName));
}

}
