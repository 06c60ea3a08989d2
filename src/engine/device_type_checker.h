#pragma once
#include "base/enum_text.h"

#define DEVICE_TYPE_UTILS(X) X(Tablet, 0) X(Phone, 1)
DEFINE_ENUM(DeviceTypeUtil, DEVICE_TYPE_UTILS)

// Tells phones from tablets: a phone measures at most 7 inches, or is at least twice as long as wide.
class DeviceTypeChecker {
public:
    static DeviceTypeUtil GetDeviceType();
    static DeviceTypeUtil GetDeviceType(int width, int height, float dpi);
};
