#pragma once

#include <memory>
#include <string>

// Answers the app's requests on this machine, in place of the product's server: everybody
// can sign in, nothing is kept, and texts are spoken.
class StandInServer
{
public:
    StandInServer(); // listens; requests wait for serve()
    ~StandInServer();

    std::string getAddress() const; // "http://127.0.0.1:40123/"
    void serve();                   // on threads of its own, until the end
    void offer() const;             // to this process and the programs it starts, by their settings

private:
    struct State;
    std::unique_ptr<State> state_;
};
