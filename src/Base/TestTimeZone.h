#pragma once

#include <cstdlib>
#include <ctime>
#include <string>

namespace Base
{

// Where a test takes place, if not where ./test lets it live.
struct TestTimeZone
{
    explicit TestTimeZone(const char* name) : before(getenv("TZ") ? getenv("TZ") : "UTC") { Set(name); }
    ~TestTimeZone() { Set(before.c_str()); }

    static void Set(const char* name)
    {
        setenv("TZ", name, 1);
        tzset();
    }

private:
    const std::string before;
};

}
