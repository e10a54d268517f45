#include "tools/localserver/api.h"

#include <cstdio>

namespace localserver
{

Api::Api(std::filesystem::path storeFile) : storeFile_(std::move(storeFile))
{
    for (auto getFamily : {getAccountRoutes, getPhoneRoutes, getProviderRoutes, getChildRoutes, getHistoryRoutes,
                           getPracticeRoutes, getSchoolRoutes})
        routes_.merge(getFamily());
}

Json::Value Api::answer(const std::string& path, const Json::Value& fields)
{
    Json::Value reply, data(Json::objectValue);
    try {
        require(fields.isObject());
        Exchange exchange{fields, data, speech};
        route(path, exchange);
        reply["data"] = std::move(data);
    } catch (const Refusal& refusal) {
        reply["errorCode"] = refusal.code;
    } catch (const std::exception& trouble) {
        std::fprintf(stderr, "localserver: %s: %s\n", path.c_str(), trouble.what()); // never the fields: passwords
        reply["errorCode"] = refusal::trouble.code;
    }
    reply["result"] = !reply.isMember("errorCode");
    return reply;
}

void Api::route(const std::string& path, Exchange& exchange)
{
    if (services_.contains(path)) return services_.at(path)(exchange);
    require(routes_.contains(path));

    std::lock_guard lock(storeMutex_);
    if (!store_) store_.emplace(storeFile_);
    exchange.store = &*store_;
    store_->transact([&] { routes_.at(path)(exchange); });
}

} // namespace localserver
