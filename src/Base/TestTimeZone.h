#pragma once

#include <cstdlib>
#include <ctime>
#include <string>

namespace Base
{

// Sets a test's time zone, in place of the one that ./test has chosen.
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
