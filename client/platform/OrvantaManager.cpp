#include "client/platform/OrvantaManager.h"

SCRIPT(OrvantaManager, Script, SMSReceived, SMSSent, CheckVerification, AndroidPermissionCallback, ResumedURLScheme,
       CODATransactionSucceed, CODATransactionFailed)

void OrvantaManager::SMSReceived(std::string) { NOT_BUILT(); }
void OrvantaManager::SMSSent(std::string) { NOT_BUILT(); }
void OrvantaManager::CheckVerification(std::string) { NOT_BUILT(); }
void OrvantaManager::AndroidPermissionCallback(std::string) { NOT_BUILT(); }
void OrvantaManager::ResumedURLScheme(std::string) { NOT_BUILT(); }
void OrvantaManager::CODATransactionSucceed(std::string) { NOT_BUILT(); }
void OrvantaManager::CODATransactionFailed(std::string) { NOT_BUILT(); }
