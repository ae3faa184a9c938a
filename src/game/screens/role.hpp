/*
 * Names the player's role screens; LEVEL_UP lies one folder deeper, in role.leveup.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(HEAD_LIST, "role.SelectHeadView")
VIEW_NAME(LEVEL_UP, "role.leveup.RoleLevelUpView")
VIEW_NAME(ROLE, "role.RoleView")
VIEW_NAME(ROLE_NAME_CHANGE, "role.RoleNameChange")
VIEW_NAME(SELECT_HEAD, "role.SelectHeadIconView")
