/*
 * Reads the running program's own ELF symbol table to learn which screen classes it contains. The
 * type_info objects found there are followed up through their bases, and those that reach Screen
 * are kept by name, less the ones that others derive from. All this rests on the Itanium C++ ABI
 * and on a symbol table that has not been stripped.
 */
#include "lab/Kinds.h"

#include "core/ui/Screen.h"

#include <cstdlib>
#include <cxxabi.h>
#include <elf.h>
#include <fstream>
#include <link.h>
#include <vector>

namespace {

// What the lab itself has built.
constexpr const char *ownScreens[] = {"ExhibitRoom", "MapWithPopup"};

template <class T>
std::vector<T> readAt(std::ifstream &file, uint64_t place, uint64_t bytes) {
    // Starts out zeroed, so a file that can't be read yields a header with no sections and in the
    // end no kinds. A remainder smaller than one T is dropped.
    std::vector<T> things(bytes / sizeof(T));
    file.seekg(std::streamoff(place));
    file.read(reinterpret_cast<char *>(things.data()), std::streamsize(things.size() * sizeof(T)));
    return things;
}

// Where the program lies in memory.
uintptr_t programStart() {
    // This is what must be added to an address from the symbol table, 0 for a program linked to a
    // fixed place.
    uintptr_t start = 0;
    dl_iterate_phdr(
        [](dl_phdr_info *info, size_t, void *found) {
            *static_cast<uintptr_t *>(found) = info->dlpi_addr;
            return 1; // it is the first one
        },
        &start);
    return start;
}

// Every class that has virtual functions.
std::vector<const std::type_info *> allKinds() {
    std::vector<const std::type_info *> kinds;
    std::ifstream file("/proc/self/exe", std::ios::binary);
    const std::vector<Elf64_Ehdr> head = readAt<Elf64_Ehdr>(file, 0, sizeof(Elf64_Ehdr));
    const std::vector<Elf64_Shdr> sections =
        readAt<Elf64_Shdr>(file, head[0].e_shoff, uint64_t(head[0].e_shnum) * sizeof(Elf64_Shdr));
    const uintptr_t start = programStart();
    for (const Elf64_Shdr &section : sections) {
        if (section.sh_type != SHT_SYMTAB)
            continue;
        // The sh_link of a symbol table is the index of the section with its names, and st_name is
        // an offset into that.
        const Elf64_Shdr &texts = sections[section.sh_link];
        const std::vector<char> names = readAt<char>(file, texts.sh_offset, texts.sh_size);
        for (const Elf64_Sym &symbol : readAt<Elf64_Sym>(file, section.sh_offset, section.sh_size))
            if (const std::string_view name = &names[symbol.st_name];
                symbol.st_shndx != SHN_UNDEF && name.starts_with("_ZTI") && !name.ends_with("$got"))
                // NOLINTNEXTLINE(performance-no-int-to-ptr): that is how the table tells places
                kinds.push_back(reinterpret_cast<const std::type_info *>(start + symbol.st_value));
    }
    return kinds;
}

// A type_info is itself an object whose class tells how the type inherits. Of several bases only
// the first is followed; without a base the answer is null.
const std::type_info *baseOf(const std::type_info &kind) {
    if (const auto *single = dynamic_cast<const abi::__si_class_type_info *>(&kind))
        return single->__base_type;
    const auto *several = dynamic_cast<const abi::__vmi_class_type_info *>(&kind);
    return several ? several->__base_info[0].__base_type : nullptr;
}

bool isScreen(const std::type_info *kind) {
    while (kind && *kind != typeid(Screen))
        kind = baseOf(*kind);
    return kind;
}

} // namespace

std::string className(const std::type_info &kind) {
    int problem = 0;
    char *const name = abi::__cxa_demangle(kind.name(), nullptr, nullptr, &problem);
    // When demangling fails, name is null and must not reach the string; free takes null.
    const std::string text = problem ? "" : name;
    std::free(name);
    // "lab::ShopLayer" has its last colon at 4, so the text from 5 on is left. Without a colon
    // npos + 1 wraps to 0 and the whole name stays.
    return text.substr(text.rfind(':') + 1);
}

std::set<std::string> allScreens() {
    std::set<std::string> screens, bases;
    for (const std::type_info *kind : allKinds())
        if (isScreen(kind)) {
            screens.insert(className(*kind));
            bases.insert(className(*baseOf(*kind)));
        }
    for (const char *own : ownScreens)
        bases.insert(own);
    // Only now, since the table has no useful order: a base may turn up after the classes built
    // upon it.
    for (const std::string &base : bases)
        screens.erase(base);
    return screens;
}
