/*
 * Asks the system itself: a numeric address is bound to a throwaway UDP socket, and success means
 * this machine. No port is named, so one in use cannot spoil the answer.
 */
#include "engine/web/address.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

bool isThisMachine(const std::string& host) {
    if (host == "localhost") return true;
    addrinfo wanted{}, *found = nullptr;
    wanted.ai_flags = AI_NUMERICHOST;
    wanted.ai_socktype = SOCK_DGRAM;
    if (getaddrinfo(host.c_str(), nullptr, &wanted, &found) != 0) return false;
    const int line = socket(found->ai_family, SOCK_DGRAM, 0);
    const bool own = line >= 0 && bind(line, found->ai_addr, found->ai_addrlen) == 0;  // nobody can take another's
    if (line >= 0) close(line);
    freeaddrinfo(found);
    return own;
}
