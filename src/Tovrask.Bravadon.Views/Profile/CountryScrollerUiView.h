#pragma once

#include "Host.Qt/Scrolling/ScrollList.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Profile/CountryFlagData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

class CountryScrollerCell : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetData(const Data::CountryFlagData& data, bool isSelected, std::function<void(std::string)> onSelect);
    const std::string& CountryName() const { return countryName; }
    void SetSelected(bool isSelected) { imageCountrySelected->SetActive(isSelected); }

protected:
    void OnCreated() override;

private:
    VIEW_PART(ButtonComponent, button)
    HOST_PART(TextComponent, textCountry)
    HOST_PART(TextComponent, textFlag)
    HOST_PART(SceneObject, imageCountrySelected)

    std::string countryName;
    std::function<void(std::string)> onSelectCallBack;
};

// A list of countries, with or without flags. The selected country is marked.
class CountryScrollerUiView : public Host::ScrollList, private Host::ScrollList::IDataSource
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double cellSize MEMBER cellSize REQUIRED)
    Q_PROPERTY(double separatorSize MEMBER separatorSize REQUIRED)

public:
    using ScrollList::ScrollList;

    Event<std::string> OnCountrySelected; // the country's name

    // Scrolls to the top. Country names must match exactly: "Guinea" is not "Equatorial Guinea".
    void ReloadData(std::vector<Data::ICountryScrollerData> entries, std::string selectedCountryName);
    void ScrollToCountry(std::string_view countryName, double seconds);

private:
    int GetNumberOfCells() const override { return static_cast<int>(scrollerData.size()); }
    double GetCellViewSize(int dataIndex) const override;
    SceneObject& GetCellView(ScrollList& list, int dataIndex) override;
    void Select(std::string countryName);

    PART(QQmlComponent, countryCellUiView) // a CountryScrollerCell
    PART(QQmlComponent, separatorCellUiView)
    double cellSize = 0;
    double separatorSize = 0;

    std::vector<Data::ICountryScrollerData> scrollerData;
    std::string selectedName;
};

}
