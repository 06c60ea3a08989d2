#include "engine/engine.h"

#include "engine/folders.h"
#include "engine/frame_loop.h"
#include "engine/input.h"
#include "engine/particle_view.h"
#include "engine/skeleton_view.h"
#include "engine/text.h"
#include "engine/trigger.h"

void RegisterEngineComponents() {
    ComponentTypes& types = Single<ComponentTypes>();
    types.Register<Body, Camera, DrawGroup>();
    types.Register<SpriteView>("Sprite");
    types.Register<TextView>("Text");
    types.Register<SkeletonView>("Skeleton");
    types.Register<ParticleView>("Particles");
    types.Register<TriggerShape>();
}

void StartEngine() {
    RegisterEngineComponents();
    FrameLoop& frame = Single<FrameLoop>();
    frame.Join(FrameLoop::Stage::Input, [] { Single<Input>().Deliver(); });
    frame.Join(FrameLoop::Stage::Draw, [] { Single<Painter>().Paint(); });
    for (const char* folder : {"/templates", "/windows"}) {
        Single<Templates>().LoadFolder(Single<Folders>().assets + folder);
    }
}
