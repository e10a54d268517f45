#include "net/network_manager_cc.h"

#include <json/value.h>

#include "foundation/vesk_util.h"

void NetworkManagerCC::classroomSiteInfo(Text siteCode, Completion completion)
{
    postWithSpinner("classroom/site/info", {{"siteCodeName", siteCode}}, completion);
}

void NetworkManagerCC::classroomClassSignin(Text siteCode, Text classCode, Text password, Completion completion)
{
    postWithSpinner("classroom/class/signin",
                    {{"accountType", "classroom"}, {"email", classCode + "@" + siteCode}, {"password", password}},
                    completion);
}

void NetworkManagerCC::classroomClassPincodeDavadade(Text siteCode, Text classId, Text classCode, Text pincode,
                                                     Completion completion)
{
    postWithSpinner(
        "classroom/class/pincode/davadade",
        {{"classId", VeskUtil::stoi(classId)}, {"accountEmail", classCode + "@" + siteCode}, {"pincode", pincode}},
        completion);
}

void NetworkManagerCC::classroomClassSigninWithRemoteAccessCode(Text code, Completion completion)
{
    postWithSpinner("classroom/class/signinWithRemoteAccessCode", {{"remoteAccessCode", code}}, completion);
}

void NetworkManagerCC::accountSignInRemoteAccess(Text userCode, Completion completion)
{
    post("account/signinMathRemoteAccess", {{"userCode", userCode}}, completion);
}

void NetworkManagerCC::cartClassCode(Text email, Text classCode, Completion completion)
{
    post("cart/classCode", {{"email", VeskUtil::trim(email)}, {"classCode", classCode}}, completion);
}
