namespace ZelqPlatform.Diagnostics;

/// <summary>What awaitable account operations hand to their callers.</summary>
public readonly struct ErrorReason(bool isOk, string reason)
{
    public static readonly ErrorReason Ok = new(true, "");

    public readonly bool isOk = isOk;
    public readonly string reason = reason;
}
