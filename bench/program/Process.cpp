/*
 * Runs another program by fork and exec, gathers what it says in a file and tells how it ended.
 * waitFor sets status_ once, when the child has been reaped; after that no signal is sent to id_,
 * as the system may give that number to another process.
 */
#include "bench/program/Process.h"

#include <fcntl.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/storage/files.h"
#include "engine/storage/unicode.h"

Process::Process(std::vector<std::string> words, const std::vector<std::string>& settings, int endsBy)
    : endsBy_(endsBy) {
    // The line becomes: env, the settings, the program, its words. So env lays the settings over
    // the environment.
    words.insert(words.begin(), settings.begin(), settings.end());
    words.insert(words.begin(), "env");
    std::vector<char*> line;
    for (auto& word : words) line.push_back(word.data());
    line.push_back(nullptr);
    const std::string said = folder_.path() / "said";

    id_ = fork();
    if (id_ < 0) throw std::runtime_error("No other program can be started.");
    if (id_ > 0) return;
    prctl(PR_SET_PDEATHSIG, endsBy);
    // The file's own descriptor closes at exec, while the two copies made by dup2 stay open.
    const int file = open(said.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC, 0600);
    dup2(file, STDOUT_FILENO);
    dup2(file, STDERR_FILENO);
    execvp(line[0], line.data());
    // Reached only if exec fails; _exit leaves out the destructors and buffers copied from the
    // parent.
    _exit(127);
}

Process::~Process() {
    if (status_) return;
    kill(id_, endsBy_);
    waitFor(0);
}

void Process::waitFor(int changes) {
    int how = 0;
    if (status_ || waitpid(id_, &how, changes) != id_ || WIFSTOPPED(how)) return;
    // As shells count: a child killed by signal 9 gives 137.
    status_ = WIFEXITED(how) ? WEXITSTATUS(how) : 128 + WTERMSIG(how);
}

std::optional<int> Process::status() {
    waitFor(WNOHANG);
    return status_;
}

std::string Process::lastLine() const {
    const std::string said(trimmed(readFile(folder_.path() / "said")));
    // With a single line rfind gives npos, and npos + 1 is 0: the whole text.
    return said.substr(said.rfind('\n') + 1);
}

void Process::standsStillFor(const std::function<void()>& look) {
    if (!status_) kill(id_, SIGSTOP);
    // Returns when the child has really stopped, so `look` sees it at rest. If it has ended
    // instead, status_ is set and no SIGCONT follows.
    waitFor(WUNTRACED);
    look();
    if (!status_) kill(id_, SIGCONT);
}
