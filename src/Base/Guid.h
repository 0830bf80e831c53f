#pragma once

#include <string>

namespace Base
{

std::string NewGuid(); // random, such as "1b4e28ba-2fa1-41d2-883f-0016d3cca427"

}
