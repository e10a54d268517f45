#pragma once

#include <algorithm>
#include <arpa/inet.h>
#include <atomic>
#include <chrono>
#include <functional>
#include <string>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>
#include <vector>

// A web server for one test. `reply` gets each request as it came and gives the
// whole answer, status line included; it runs on threads of the server.
class LocalServer
{
public:
    explicit LocalServer(std::function<std::string(const std::string& request)> reply) : reply_(std::move(reply))
    {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        listening_ = socket(AF_INET, SOCK_STREAM, 0);
        bind(listening_, reinterpret_cast<sockaddr*>(&address), length);
        listen(listening_, 16);
        getsockname(listening_, reinterpret_cast<sockaddr*>(&address), &length);
        port_ = ntohs(address.sin_port);
        accepting_ = std::thread([this] {
            for (int client; (client = accept(listening_, nullptr, nullptr)) >= 0;)
                serving_.emplace_back([this, client] { serve(client); });
        });
    }
    ~LocalServer()
    {
        shutdown(listening_, SHUT_RDWR);
        accepting_.join();
        for (auto& thread : serving_) thread.join();
        close(listening_);
    }

    std::atomic<size_t> trickle = 0; // its answers come in pieces of so many bytes, ten a second

    std::string url(const std::string& path) const { return "http://127.0.0.1:" + std::to_string(port_) + "/" + path; }
    static std::string answer(const std::string& body, const std::string& headers = "", int status = 200)
    {
        return "HTTP/1.1 " + std::to_string(status) +
               " Reply\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" + headers +
               "\r\n" + body;
    }

private:
    void serve(int client)
    {
        std::string request;
        char bytes[4096];
        while (!isWhole(request)) {
            ssize_t count = recv(client, bytes, sizeof bytes, 0);
            if (count <= 0) break;
            request.append(bytes, size_t(count));
        }
        std::string answer = reply_(request);
        size_t piece = trickle ? size_t(trickle) : answer.size();
        for (size_t sent = 0; sent < answer.size(); sent += piece) {
            if (send(client, &answer[sent], std::min(piece, answer.size() - sent), MSG_NOSIGNAL) <= 0) break;
            if (trickle) std::this_thread::sleep_for(std::chrono::milliseconds(100));
        }
        close(client);
    }
    static bool isWhole(const std::string& request)
    {
        size_t body = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
        if (body == std::string::npos) return false;
        return length == std::string::npos || request.size() >= body + 4 + std::stoul(request.substr(length + 16));
    }

    std::function<std::string(const std::string&)> reply_;
    int listening_, port_;
    std::thread accepting_;
    std::vector<std::thread> serving_;
};
