#pragma once
#include "client/core/OV_Resource.h"

// An advertisement of the back-end's own campaigns.
class OV_Advertisement : public OV_Resource {
public:
    static Task<WebRequest> IncreaseInterstitialViewCount(std::string advertisement_id, RequestCallback callback,
                                                          bool bShowErrorToast);
    static Task<WebRequest> IncreaseInterstitialClickCount(std::string advertisement_id, RequestCallback callback,
                                                           bool bShowErrorToast);
};
