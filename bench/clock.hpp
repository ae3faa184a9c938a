#pragma once
// Time that this thread has worked: what else the machine does plays no part.
#include <ctime>

inline double workingSeconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) / 1e9;
}

template <class Work>
double milliseconds(Work&& work) {
    const double start = workingSeconds();
    work();
    return (workingSeconds() - start) * 1000;
}
