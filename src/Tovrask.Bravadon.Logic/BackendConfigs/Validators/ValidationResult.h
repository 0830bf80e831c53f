#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Logic
{

// What is wrong with a configuration.
class ValidationResult
{
public:
    bool ValidationPassed() const { return message.empty(); }
    const std::string& GetMessage() const { return message; }

    void AddValidationError(std::string_view className, std::string_view error)
    {
        message += std::string(className) + " => " + std::string(error) + "\n";
    }

    void Expect(bool isGood, std::string_view className, std::string_view error)
    {
        if (!isGood)
            AddValidationError(className, error);
    }

private:
    std::string message;
};

}
