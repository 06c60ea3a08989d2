#pragma once
#include "base/std.h"

// Facts about the machine that the game runs on. A test sets them.
struct Device {
    Device();
    // Makes this device's id from the machine's own id, so that the machine's id never leaves it.
    static std::string MakeUniqueId(std::string machine);

    std::string uniqueId;  // 32 hexadecimal digits, the same at every start
    std::string model;
    std::string appVersion;          // a.b.c
    std::string culture;             // of the user interface, like "fr-CA"
    float dpi = 0;                   // 0 when it is not known
    bool isNetworkReachable = true;  // assumed; the preference "cloud" can change it
};

// What the game asks of the machine. This base class only remembers it, for tests without a window.
class DeviceActions {
public:
    virtual ~DeviceActions() = default;
    virtual void SetClipboard(const std::string& text) { clipboard = text; }
    // Also a file, by its whole path. Whether anything shows it cannot be known.
    virtual void OpenWebAddress(const std::string& address) { webAddress = address; }
    // While it is on, typed letters arrive as text; phones show their keyboard.
    virtual void SetTextInput(bool isOn) { _isTextInputOn = isOn; }
    bool IsTextInputOn() const { return _isTextInputOn; }

    std::string clipboard;
    std::string webAddress;  // the last one

private:
    bool _isTextInputOn = false;
};
