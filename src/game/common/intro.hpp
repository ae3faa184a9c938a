#pragma once
struct IntroWanted {};  // the phone asks for the intro film again
