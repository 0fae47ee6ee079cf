namespace ZelqPlatform.Diagnostics;

/// <summary>The status codes of operations of the in-house packages that have no value of their own to give.</summary>
public static class ZelqConstants
{
    public const int Success = 999999999;
    public const int Fail = -999999999;

    /// <summary>Seconds after which an operation is reported as slow.</summary>
    public const float ExecThreshold = 10f;
}
