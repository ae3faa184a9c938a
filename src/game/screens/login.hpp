/*
 * Names the screens for login, update check, role and first pet.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(CREATE_PET, "login.CreatePetView")
VIEW_NAME(CREATE_ROLE, "login.CreateRoleView")
VIEW_NAME(LOGIN, "login.LoginView")
VIEW_NAME(UPDATE_VIEW, "login.UpdateCheckView")
