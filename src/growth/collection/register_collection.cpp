#include "growth/collection/modal_info_item.h"

void RegisterCollection() { Single<ComponentTypes>().Register<InfoWeaponUI, TagInfoWeapon, ModalInfoItem>(); }
