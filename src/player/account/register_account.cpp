#include "player/account/modal_account.h"

void RegisterAccount() { Single<ComponentTypes>().Register<ModalAccount>(); }
