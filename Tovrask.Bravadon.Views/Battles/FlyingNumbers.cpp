#include "Tovrask.Bravadon.Views/Battles/FlyingNumbers.h"

#include "Host/Platform.h"

#include <charconv>
#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double AddingSeconds = 0.2;
constexpr float CriticalSize = 1.35f;

}

FlyingNumbers::FlyingNumbers(QQuickItem* parent) : SpriteLayer(parent) { numbers.reserve(64); }

void FlyingNumbers::Fly(Kind kind, float amount, QPointF from, const void* champion)
{
    const auto earlier = std::ranges::find_if(numbers, [&](const Number& number)
        { return number.champion == champion && number.kind == kind && number.age < AddingSeconds; });
    if (earlier != numbers.end())
    {
        earlier->amount += amount;
        return;
    }

    numbers.push_back({kind, amount, from, champion});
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

    const auto share = static_cast<float>(number.age / duration);
    QColor color = number.kind == Kind::Heal ? healColor : number.kind == Kind::Critical ? criticalColor : damageColor;
    color.setAlphaF(std::clamp(opacities.At(share), 0.0f, 1.0f));
    const float height =
        static_cast<float>(size) * sizes.At(share) * (number.kind == Kind::Critical ? CriticalSize : 1);
    AddText({text, end}, number.from - QPointF(0, rise.At(share)), height, color);
}

}
