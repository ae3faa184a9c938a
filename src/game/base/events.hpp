#pragma once
// What the base itself announces.
struct ViewName;

struct ViewShown {
    const ViewName* name;
};
struct HeadViewUnwanted {};  // a screen that fills everything has come
struct BattleArtUnneeded {};  // any scene but the battle follows
