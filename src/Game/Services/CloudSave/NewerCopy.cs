namespace ZelqPlatform.Sorvanic;

/// <summary>Which copy of the player's progress is the newer one.</summary>
enum NewerCopy
{
    /// <summary>They are the same.</summary>
    None,
    Device,
    Server,

    /// <summary>Both hold something that the other lacks, or may do so: the player has to choose.</summary>
    Unknown,
}

static class NewerCopyRule
{
    /// <param name="isSameStamp">Nobody has written to the server's copy since this device last did, or took it.</param>
    /// <param name="isInStep">The server takes the copies for the same, and this device for the one that may write.</param>
    /// <param name="hasUnsent">The device has changed something that the server hasn't confirmed.</param>
    /// <param name="looksSame">The fields that tell whether two copies differ are the same.</param>
    public static NewerCopy Judge(bool isSameStamp, bool isInStep, bool hasUnsent, bool looksSame)
    {
        if (isSameStamp)
            return isInStep && !hasUnsent ? NewerCopy.None : NewerCopy.Device;
        return looksSame && !hasUnsent ? NewerCopy.Server : NewerCopy.Unknown;
    }
}
