#include "Host.Qt/Scene/SimulatedSafeArea.h"

#include "Host.Qt/Scene/Stage.h"

namespace Host
{

namespace
{

SimulatedSafeArea* current = nullptr;

}

SimulatedSafeArea::SimulatedSafeArea(float ratioX, float ratioY)
    : RatioX(ratioX), RatioY(ratioY), Name(QString("%1:%2").arg(ratioX).arg(ratioY).toStdString())
{
}

std::span<SimulatedSafeArea> SimulatedSafeArea::All()
{
    // ratios of width to height, such as 9:16
    static SimulatedSafeArea all[] = {
        {1, 1}, {2, 3}, {3, 4}, {9, 16}, {9, 18.5}, {9, 19.5}, {9, 21}, {9, 22}, {10, 16}};
    return all;
}

SimulatedSafeArea* SimulatedSafeArea::Current() { return current; }

void SimulatedSafeArea::SetCurrent(SimulatedSafeArea* device)
{
    current = device;
    Stage::Current().Arrange();
}

std::optional<Rectangle> SimulatedSafeArea::GetSafeArea()
{
    return current ? std::optional(current->GetRect()) : std::nullopt;
}

std::optional<Rectangle> SimulatedSafeArea::GetSafeAreaWithOffsets()
{
    if (!current)
        return std::nullopt;

    Rectangle area = current->GetRect();
    area.width -= current->WidthOffset;
    area.height -= current->HeightOffset;
    return area;
}

Rectangle SimulatedSafeArea::GetRect() const { return RectIn(Stage::Current().Screen().Size()); }

Rectangle SimulatedSafeArea::RectIn(Vector2 screen) const
{
    const float ratio = RatioX / RatioY;
    const bool isScreenWider = screen.x / screen.y > ratio;
    const float width = isScreenWider ? screen.y * ratio : screen.x;
    const float height = isScreenWider ? screen.y : screen.x / ratio;
    return {(screen.x - width) / 2, (screen.y - height) / 2, width, height};
}

}
