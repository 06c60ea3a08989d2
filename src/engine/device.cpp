#include "engine/device.h"

#include <sys/utsname.h>

#include "base/game.h"
#include "engine/folders.h"

namespace {

// The machine's own id is nobody else's business: what we use is made from it and cannot be turned back.
std::string MakeUniqueId() {
    std::string machine;
    try {
        machine = ReadFile("/etc/machine-id");
    } catch (const std::exception&) {
        utsname names{};
        uname(&names);
        machine = names.nodename;
    }
    // Two devices on one machine differ by their data folders.
    machine += Single<Folders>().data;
    std::string id;
    for (uint64_t part : {uint64_t{0xcbf29ce484222325}, uint64_t{0x84222325cbf29ce4}}) {
        for (unsigned char letter : machine) part = (part ^ letter) * 0x100000001b3;  // FNV-1a
        id += fmt::format("{:016x}", part);
    }
    return id;
}

std::string FindCulture() {
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(name);
        if (!value || !*value) continue;
        std::string culture(value);
        culture = culture.substr(0, culture.find_first_of(".@"));
        std::ranges::replace(culture, '_', '-');
        return culture == "C" || culture == "POSIX" ? "en" : culture;
    }
    return "en";
}

}

Device::Device() : uniqueId(MakeUniqueId()), appVersion(APP_VERSION), culture(FindCulture()) {
    utsname names{};
    uname(&names);
    model = fmt::format("{} {}", names.sysname, names.machine);
}
