#include "Tovrask.Bravadon.Logic/Characters/HeroAbilityTexts.h"

#include "Base/Format.h"
#include "Base/Fraction.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/TextPlaceholders.h"
#include "Tovrask.Localization/Localizer.h"

#include <cmath>

namespace Tovrask::Bravadon::Logic
{

namespace
{

// A formula of numbers, x, the four basic operations and parentheses.
class Formula
{
public:
    Formula(std::string_view text, int x) : rest(text), x(x) {}

    double Calculate()
    {
        const double result = Sum();
        return Next() == 0 ? result : Fail();
    }

private:
    static double Fail() { return std::nan(""); } // Every calculation with NaN gives NaN again.

    char Next() // returns 0 at the end
    {
        rest.remove_prefix(std::min(rest.find_first_not_of(' '), rest.size()));
        return rest.empty() ? 0 : rest.front();
    }

    bool TrySkip(char sign)
    {
        if (Next() != sign)
            return false;

        rest.remove_prefix(1);
        return true;
    }

    double Sum()
    {
        double sum = Product();
        while (true)
        {
            if (TrySkip('+'))
                sum += Product();
            else if (TrySkip('-'))
                sum -= Product();
            else
                return sum;
        }
    }

    double Product()
    {
        double product = Value();
        while (true)
        {
            if (TrySkip('*'))
                product *= Value();
            else if (TrySkip('/'))
                product /= Value();
            else
                return product;
        }
    }

    double Value()
    {
        if (TrySkip('x'))
            return x;
        if (TrySkip('-'))
            return -Value();
        if (TrySkip('('))
        {
            const double value = Sum();
            return TrySkip(')') ? value : Fail();
        }

        const std::string_view digits = rest.substr(0, rest.find_first_not_of("0123456789."));
        rest.remove_prefix(digits.size());
        double value = 0;
        return TryReadFraction(digits, value) ? value : Fail();
    }

    std::string_view rest;
    const int x;
};

constexpr const char* InvalidNumberText = ":-("; // for a formula that is invalid or divides by zero

// Only percentages have a decimal place, and only if it is not 0.
std::string FormatAbilityNumber(double value, const TextPlaceholder& placeholder)
{
    const double tenths = std::round(10 * value);
    const bool hasDecimalPlace = placeholder.IsPercentage() && tenths != 10 * std::round(value);
    return placeholder.AddSign(FormatAll(Culture::Current(), hasDecimalPlace ? "{0:N1}" : "{0:N0}", {value}));
}

}

std::string GetHeroAbilityText(std::string_view textKey, const std::vector<std::string>& formulas, int heroLevel)
{
    return FillPlaceholders(Localizer::Instance().GetText(std::string(textKey)),
        [&](const TextPlaceholder& placeholder)
        {
            const double value = CalculateAbilityNumber(At(formulas, placeholder.Number), heroLevel);
            return std::isfinite(value) ? FormatAbilityNumber(value, placeholder) : InvalidNumberText;
        });
}

double CalculateAbilityNumber(std::string_view formula, int heroLevel)
{
    return Formula(formula, heroLevel).Calculate();
}

}
