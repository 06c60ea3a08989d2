#pragma once
#include "ui/ui_rect.h"

// Converts between positions in the battle's world and on the screen, as seen by the game camera. Screen
// points are in units from the lower left corner, viewport points from 0 to 1.
class CameraHelper {
public:
    static void UpdateCamera(Camera* camera) { Single<CameraHelper>()._camera = camera; }
    // The camera that was set. If none was set or it is gone: the first camera of the scene.
    static Camera& GameCamera();

    static Vector2 LeftBottomWorldPoint() { return ScreenToWorldPoint({0, 0}); }
    static Vector2 RightUpWorldPoint() {
        return ScreenToWorldPoint({Screen::WIDTH, Single<Screen>().Height()});
    }
    static Vector2 ScreenToWorldPoint(Vector2 point) { return GameCamera().ScreenToWorld(point); }
    static Vector2 WorldToScreenPoint(Vector2 point) { return GameCamera().WorldToScreen(point); }
    static Vector2 WorldToViewportPoint(Vector2 point);
    static void SetOrthographicSize(float halfHeight) { GameCamera().height = halfHeight * 2; }
    static bool IsVisible(Vector2 point) { return Rect{0, 0, 1, 1}.Contains(WorldToViewportPoint(point)); }

    static Vector2 GetWorldPositionOfCanvasElement(const UiRect& element) {
        return ScreenToWorldPoint(element.GetObject().WorldPosition());
    }

private:
    Handle<Camera> _camera;
};

struct ScrollRectService {
    // The position of the content at which the target lies at the origin of the view.
    static Vector2 GetAnchoredPosition(const UiRect& view, const UiRect& content, const UiRect& target) {
        Placement toView = view.GetObject().World().Inverse();
        return toView.Apply(content.GetObject().WorldPosition()) -
               toView.Apply(target.GetObject().WorldPosition());
    }
};
