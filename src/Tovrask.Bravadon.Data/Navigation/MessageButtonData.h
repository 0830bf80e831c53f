#pragma once

#include <functional>
#include <string>

namespace Tovrask::Bravadon::Data
{

// A button of a message box.
struct MessageButtonData
{
    enum class ButtonType
    {
        Beige,
        Green,
        Orange,
        Red,
    };

    enum class ButtonSize
    {
        Small,
        Medium,
        Big,
    };

    std::string TextKey;
    ButtonType Type = ButtonType::Beige;
    std::function<void()> OnClick;
    ButtonSize Size = ButtonSize::Small;
    bool PopStateOnButtonAction = true; // A tap closes the message box.
    bool IsCostly = false;              // true if a tap cannot be undone; see ButtonComponent
};

// An entry of a carousel.
template<class T>
struct CarouselData
{
    T ItemData{};
    std::string ItemName;
    std::string ItemDescription;
};

}
