namespace ZelqPlatform.Band.TestOption;

public struct TeamDBTestOption
{
    /// <summary>The chat room is entered, but its log isn't asked for.</summary>
    public bool hasChatRequestTrouble;
}
