/*
 * Accepts the data processing options and reports success without keeping them.
 */
namespace ZelqPlatform.FacebookSDK;

public static class AdSettings
{
    public static int SetDataProcessingOptions(string[] options, int country, int state) => ZelqConstants.Success;
}
