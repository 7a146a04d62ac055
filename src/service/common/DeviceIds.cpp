#include "service/common/DeviceIds.h"

#include "engine/platform/Java.h"
#include "engine/platform/Platform.h"
#include "service/common/Hashes.h"

namespace OstraCommon::Config {

using namespace Zorvan;

std::string DeviceIds::GetAndroidID() {
    if (Platform::Get().isEditor || !Java::IsPresent()) return DEFAULTUUID;
    const JavaRef activity = Java::GetActivity();
    if (!activity) throw JavaError("the application has no activity");
    const JavaRef resolver = activity->Call<JavaRef>("getContentResolver");
    return Java::GetClass("android.provider.Settings$Secure")->Call<std::string>("getString", resolver, "android_id");
}

std::string DeviceIds::GetDeviceUniqueIdentifier() {
    return Quorlimend::Utils::MD5::GetBase64HashFromString(Platform::Get().deviceId, 2, 2);
}

} // namespace OstraCommon::Config
