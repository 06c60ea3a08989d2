#include "engine/motion.h"

#include "engine/particle_view.h"
#include "engine/skeleton_view.h"

void RegisterMotionComponents(ComponentTypes& types) {
    types.Register<ParticleView>("Particles");
    types.Register<SkeletonView>("Skeleton");
}
