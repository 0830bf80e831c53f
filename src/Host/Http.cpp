#include "Host/Http.h"

#include <algorithm>

namespace Host
{

namespace
{

char Lower(char letter) { return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + ('a' - 'A')) : letter; }

}

const std::string* HttpResponse::TryGetHeader(std::string_view name) const
{
    for (const auto& [header, value] : headers)
        if (std::ranges::equal(header, name, {}, Lower, Lower))
            return &value;

    return nullptr;
}

}
