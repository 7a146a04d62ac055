#include "service/privacy/LocalizeManager.h"

#include "engine/core/Log.h"
#include "engine/platform/Platform.h"

namespace Quorlimend::Privacy {

LocalizeManager::LocalizeManager()
    : m_content{
          {NetworkError, {"网络错误！", "Network Error！", "Lỗi mạng!"}},
          {Back, {"返回", "Back", "Trở về"}},
          {Warning, {"警告", "Warning", "Cảnh báo"}},
          {Exit, {"退出", "Exit", "Thoát"}},
          {Error, {"错误", "Error", "Lỗi"}},
          {Retry, {"重试", "Retry", "Thử lại"}},
          {BadPrivacyConfig,
           {"隐私配置解析错误，错误码：",
            "The privacy configuration resolution failed,Error Code:", "Lỗi giải mã cấu hình riêng tư, Mã Lỗi:"}},
          {BadGameConfig,
           {"游戏配置解析错误", "The game configuration resolution failed", "Lỗi giải mã cấu hình trò chơi"}},
          {PrivacyTimeout,
           {"获取隐私数据超时，错误码：",
            "Get privacy configuration timeout,Error Code:", "Quá thời gian khi lấy cấu hình riêng tư, Mã Lỗi:"}},
          {PrivacyApiFault,
           {"隐私数据接口异常，错误码：",
            "The privacy api exception,Error Code:", "Lỗi ngoại lệ API dữ liệu riêng tư, Mã Lỗi:"}},
          {PrivacyApiUnknown,
           {"隐私数据接口未知错误，错误码：",
            "The privacy api unknown error,Error Code:", "Lỗi không xác định từ API dữ liệu riêng tư, Mã Lỗi:"}},
          {BadCertificate,
           {"证书校验失败，请检查设备的系统时间是否正确，错误码：",
            "Certificate verification failed, please check if the device's system time is accurate.Error Code:",
            "Xác minh chứng chỉ thất bại, vui lòng kiểm tra xem thời gian hệ thống của thiết bị có chính xác không. "
            "Mã Lỗi:"}},
      } {}

std::string LocalizeManager::GetLocalTextById(int id) const {
    const auto found = m_content.find(id);
    if (found == m_content.end()) {
        Zorvan::Log::Error("字体ID", id, "不存在！");
        return "";
    }
    const std::string language = GetGameLanguage();
    if (language == "zh") return found->second.zh;
    if (language == "vi") return found->second.vi;
    if (language != DefaultLanguage)
        Zorvan::Log::Info("字体 ID:", id, "language:", language, "版本不存在！已使用默认语言", DefaultLanguage);
    return found->second.en;
}

std::string LocalizeManager::GetGameLanguage() { return Zorvan::Platform::Get().culture.GetLanguage(); }

std::string LocalizeManager::GetLocalArea() { return Zorvan::Platform::Get().culture.GetRegion(); }

} // namespace Quorlimend::Privacy
