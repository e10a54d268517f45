#pragma once

#include <cstdio> // the JPEG header needs it first

#include <jerror.h>
#include <jpeglib.h>

#include <csetjmp>

namespace engine
{

// Errors jump back to where `jump` was set.
struct JpegError : jpeg_error_mgr {
    std::jmp_buf jump;
    JpegError()
    {
        jpeg_std_error(this);
        error_exit = [](j_common_ptr codec) { std::longjmp(static_cast<JpegError*>(codec->err)->jump, 1); };
        // The decoder would fill a truncated picture up with grey.
        emit_message = [](j_common_ptr codec, int level) {
            if (level < 0 && codec->err->msg_code == JWRN_JPEG_EOF) codec->err->error_exit(codec);
        };
    }
};

} // namespace engine
