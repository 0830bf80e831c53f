#include "Tovrask.Bravadon.Views/Battles/FlyingNumbers.h"

#include "Host/Platform.h"

#include <charconv>
#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double AddingSeconds = 0.4;
constexpr float CriticalSize = 1.35f;
constexpr float SmallestSize = 0.75f;
constexpr float LargestSize = 1.3f;
constexpr float LargeShare = 0.3f; // of the health: it could not bear many of these

constexpr double CoveringSeconds = 0.45; // Then a number is on its way.
constexpr double WidthInLines = 1.7;     // of three digits
constexpr double LineHeight = 0.85;
constexpr double MostLines = 3;

}

FlyingNumbers::FlyingNumbers(QQuickItem* parent) : SpriteLayer(parent) { numbers.reserve(64); }

QPointF FlyingNumbers::Fly(Kind kind, float amount, float share, QPointF from, const void* champion)
{
    const auto earlier = std::ranges::find_if(numbers, [&](const Number& number)
        { return number.champion == champion && number.kind == kind && number.age < AddingSeconds; });
    if (earlier != numbers.end())
    {
        earlier->amount += amount;
        earlier->share += share;
        return earlier->from;
    }

    numbers.push_back({kind, amount, share, FreePlaceAbove(from), champion});
    return numbers.back().from;
}

// In a crowd the later of two numbers flies above the earlier one.
QPointF FlyingNumbers::FreePlaceAbove(QPointF place) const
{
    const QPointF highest = place - QPointF(0, MostLines * size);
    const auto isTaken = [&](const Number& number)
    {
        const QPointF distance = number.from - place;
        return number.age < CoveringSeconds && std::abs(distance.x()) < WidthInLines * size &&
               std::abs(distance.y()) < LineHeight * size;
    };
    while (place.y() > highest.y() && std::ranges::any_of(numbers, isTaken))
        place.ry() -= LineHeight * size;
    return place;
}

void FlyingNumbers::OnEnabled()
{
    SpriteLayer::OnEnabled();
    frames = Host::Platform::Current().frames.During(Host::FrameStage::Particles).Subscribe(this, &FlyingNumbers::Step);
}

void FlyingNumbers::OnDisabled()
{
    frames.End();
    numbers.clear();
    SpriteLayer::OnDisabled();
}

void FlyingNumbers::Step(const Host::Frame& frame)
{
    if (numbers.empty() || frame.duration <= 0)
        return;

    for (Number& number : numbers)
        number.age += frame.duration;
    std::erase_if(numbers, [this](const Number& number) { return number.age >= duration; });

    BeginSprites();
    for (const Number& number : numbers)
        Draw(number);
    EndSprites();
}

void FlyingNumbers::Draw(const Number& number)
{
    char text[16] = "+";
    char* const digits = text + (number.kind == Kind::Heal ? 1 : 0);
    const char* const end = std::to_chars(digits, std::end(text), std::lrint(number.amount)).ptr;
    if (*digits == '0')
        return; // Less than half a point is no news.

    const auto time = static_cast<float>(number.age / duration);
    QColor color = number.kind == Kind::Heal ? healColor : number.kind == Kind::Critical ? criticalColor : damageColor;
    color.setAlphaF(std::clamp(opacities.At(time), 0.0f, 1.0f));
    const float weight = std::lerp(SmallestSize, LargestSize, std::clamp(number.share / LargeShare, 0.0f, 1.0f));
    const float height =
        static_cast<float>(size) * weight * sizes.At(time) * (number.kind == Kind::Critical ? CriticalSize : 1);
    AddText({text, end}, number.from - QPointF(0, rise.At(time)), height, color);
}

}
