// A program can watch the calls of a library function by defining it once more: all callers then reach the
// program's, which hands on to the library's. The program must export its symbols (ENABLE_EXPORTS).

#pragma once

#include <dlfcn.h>

template <class Function>
Function* libraryVersion(Function* ours)
{
    Dl_info symbol;
    dladdr(reinterpret_cast<void*>(ours), &symbol);
    return reinterpret_cast<Function*>(dlsym(RTLD_NEXT, symbol.dli_sname));
}
