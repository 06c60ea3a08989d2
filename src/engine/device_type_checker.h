#pragma once
#include "base/enum_text.h"

#define DEVICE_TYPE_UTILS(X) X(Tablet, 0) X(Phone, 1)
DEFINE_ENUM(DeviceTypeUtil, DEVICE_TYPE_UTILS)

// A phone is small or narrow; the battle frames its field by it.
class DeviceTypeChecker {
public:
    static DeviceTypeUtil GetDeviceType();
    static DeviceTypeUtil GetDeviceType(int width, int height, float dpi);
};
