/*
 * Marks the remote configuration's messages with a prefix and passes them on; Error goes out as a
 * warning.
 */
namespace ZelqPlatform.RemoteConfig;

static class InternalLog
{
    public static void Verbose(string message) => ZelqLogger.Log("ZelqRemoteConfig.Log::" + message);
    public static void Error(string message) => ZelqLogger.LogWarning("ZelqRemoteConfig.Error::" + message);
    public static void Assert(bool condition, string message) => Assertion.Check(condition, "ZelqRemoteConfig.Assert::" + message);
}
