#include "engine/device.h"

#include <sys/utsname.h>

#include "base/game.h"
#include "base/random.h"
#include "engine/folders.h"
#include "engine/preferences.h"

namespace {

std::string FindMachineId() {
    try {
        return ReadFile("/etc/machine-id");
    } catch (const std::exception&) {
        utsname names{};
        uname(&names);
        return names.nodename;
    }
}

// For machines without an id. Kept with the preferences, so that it is the same at every start.
std::string DrawUniqueId() {
    Preferences& preferences = Single<Preferences>();
    std::string id = preferences.Get("device_id");
    if (!id.empty()) return id;
    id = RandomId(32);  // as long as the ids of other machines
    preferences.Set("device_id", id);
    preferences.Flush();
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

std::string Device::MakeUniqueId(std::string machine) {
    if (machine.find_first_not_of(" \n") == machine.npos) return DrawUniqueId();
    // Two games with different data folders on one machine count as two devices.
    machine += Single<Folders>().data;
    std::string id;
    for (uint64_t part : {uint64_t{0xcbf29ce484222325}, uint64_t{0x84222325cbf29ce4}}) {
        for (unsigned char letter : machine) part = (part ^ letter) * 0x100000001b3;  // FNV-1a
        id += fmt::format("{:016x}", part);
    }
    return id;
}

Device::Device() : uniqueId(MakeUniqueId(FindMachineId())), appVersion(APP_VERSION), culture(FindCulture()) {
    utsname names{};
    uname(&names);
    model = fmt::format("{} {}", names.sysname, names.machine);
}
