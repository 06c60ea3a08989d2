#include "engine/device_type_checker.h"

#include "engine/device.h"
#include "engine/draw.h"

DeviceTypeUtil DeviceTypeChecker::GetDeviceType() {
    const Screen& screen = Single<Screen>();
    return GetDeviceType(screen.PixelWidth(), screen.PixelHeight(), Single<Device>().dpi);
}

DeviceTypeUtil DeviceTypeChecker::GetDeviceType(int width, int height, float dpi) {
    constexpr float largestPhone = 7;  // inches across
    float pixels = std::hypot(static_cast<float>(width), static_cast<float>(height));
    bool isSmall = dpi > 0 && pixels / dpi <= largestPhone;
    bool isNarrow = std::max(width, height) >= 2 * std::min(width, height);
    return isSmall || isNarrow ? DeviceTypeUtil::Phone : DeviceTypeUtil::Tablet;
}
