#pragma once
#include "base/std.h"

// Facts about the machine that the game runs on. A test sets them.
struct Device {
    Device();
    // The machine's own id is nobody else's business: what we use is made from it and cannot be turned back.
    static std::string MakeUniqueId(std::string machine);

    std::string uniqueId;  // 32 hexadecimal digits, the same at every start
    std::string model;
    std::string appVersion;          // a.b.c
    std::string culture;             // of the user interface, like "fr-CA"
    float dpi = 0;                   // 0 when it is not known
    bool isNetworkReachable = true;  // without asking anybody
};

// What the game asks of the machine. This one only remembers it: for tests, and where there is no window.
class DeviceActions {
public:
    virtual ~DeviceActions() = default;
    virtual void SetClipboard(const std::string& text) { clipboard = text; }
    // Also a file, by its whole path. Whether anything shows it cannot be known.
    virtual void OpenWebAddress(const std::string& address) { webAddress = address; }
    // While it is on, what the player types arrives as letters; phones show their keyboard.
    virtual void SetTextInput(bool isOn) { _isTextInputOn = isOn; }
    bool IsTextInputOn() const { return _isTextInputOn; }

    std::string clipboard;
    std::string webAddress;  // the last one

private:
    bool _isTextInputOn = false;
};
