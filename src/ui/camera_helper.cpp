#include "ui/camera_helper.h"

#include "engine/scene.h"

Camera& CameraHelper::GameCamera() {
    Handle<Camera>& camera = Single<CameraHelper>()._camera;
    if (!camera) camera = Single<Scene>().FindAny<Camera>();
    if (!camera) throw std::logic_error("the scene has no camera");
    return *camera;
}

Vector2 CameraHelper::WorldToViewportPoint(Vector2 point) {
    Vector2 onScreen = WorldToScreenPoint(point);
    return {onScreen.x / Screen::WIDTH, onScreen.y / Single<Screen>().Height()};
}
