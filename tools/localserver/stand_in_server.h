#pragma once

#include <filesystem>
#include <json/forwards.h>
#include <memory>
#include <string>

// Answers the app's requests on this machine, in place of the product's server: it keeps
// accounts and children, and speaks texts. An id is all it asks for, so it never listens further.
class StandInServer
{
public:
    // Listens; requests wait for serve(). Without a store it forgets everything at its end.
    explicit StandInServer(const std::filesystem::path& store = {});
    ~StandInServer();

    std::string getAddress() const; // "http://127.0.0.1:40123/"
    void serve();                   // on threads of its own, until the end
    void offer() const;             // to this process and the programs it starts, by their settings

    // The whole reply, as if the app had asked.
    Json::Value ask(const std::string& path, const Json::Value& fields);

private:
    struct State;
    std::unique_ptr<State> state_;
};
