namespace ZelqModule.Utility;

/// <summary>The build flags of the utility package. The game has its own.</summary>
public static class Define
{
    public static bool IS_DEPLOY => true;
    public static bool IS_DEVELOP => false;
    public static bool IS_STANDALONE => false;
    public static bool IS_STANDALONE_DEVICE => false;
    public static bool IS_EDITOR => false;
    public static bool IS_ANDROID => true;
    public static bool IS_ANDROID_DEVICE => true;
    public static bool IS_IOS => false;
    public static bool IS_IOS_DEVICE => false;
}
