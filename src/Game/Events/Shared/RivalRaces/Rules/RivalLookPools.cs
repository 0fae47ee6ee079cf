using static Orbolo.ProfileManager;

namespace Orbolo;

/// <summary>The names, avatars and frames that an event's rivals may have, and the profiles that were made of them.</summary>
[NonTryCatchable]
sealed class RivalLookPools
{
    RivalRaceProfiles? _profiles;
    string[] _nicknames = [];
    int[]? _normalAvatarIds, _premiumAvatarIds, _normalFrameIds, _premiumFrameIds;

    /// <summary>The same ones until a pool changes or they are forgotten.</summary>
    public RivalRaceProfiles Profiles(LocalDummyConfig? config) => _profiles ??=
        RivalRaceProfiles.Released(config, _nicknames, _normalAvatarIds, _premiumAvatarIds, _normalFrameIds, _premiumFrameIds);

    public void ForgetProfiles() => _profiles = null;

    public void SetNicknames(string[]? nicknames)
    {
        _nicknames = nicknames ?? [];
        ForgetProfiles();
    }

    /// <summary>An empty list leaves its pool as it is.</summary>
    public void SetLooks(AvatarType[]? normalAvatars, AvatarType[]? premiumAvatars, FrameType[]? normalFrames, FrameType[]? premiumFrames)
    {
        _normalAvatarIds = Ids(normalAvatars) ?? _normalAvatarIds;
        _premiumAvatarIds = Ids(premiumAvatars) ?? _premiumAvatarIds;
        _normalFrameIds = Ids(normalFrames) ?? _normalFrameIds;
        _premiumFrameIds = Ids(premiumFrames) ?? _premiumFrameIds;
        ForgetProfiles();
    }

    static int[]? Ids<T>(T[]? values) where T : struct, Enum => values is { Length: > 0 } ? RivalRaceProfiles.ToIds(values) : null;
}
