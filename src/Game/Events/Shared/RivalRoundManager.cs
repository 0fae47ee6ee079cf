namespace Orbolo;

/// <summary>
/// An event of rounds against simulated rivals, in which won levels score. A joined round counts until its result is claimed.
/// </summary>
/// <param name="name">Begins the names of its tables, popups, preferences and red dots.</param>
/// <param name="timerKey">Its timer ends with the round.</param>
public abstract partial class RivalRoundManager<TRecord>(string name, string timerKey) : BaseEventManager, IRivalRound
    where TRecord : RivalRoundUserData
{
    SpriteAtlas? _atlas;
    bool _initialized;

    public string Name => name;

    public string TimerKey => timerKey;

    /// <summary>False while an event that rests with its gate is switched off.</summary>
    public virtual bool IsEnabled => true;

    public bool IsOnline => Reachability.IsOnline && !TrovaneHelper.IsServiceUnavailable;

    protected static DateTime Now => TimeHelper.NowUtc;

    /// <summary>Whose rivals they are. A guest who had to leave his account still meets its.</summary>
    protected static string? PlayerId => TrovaneHelper.LeftUserId ?? TrovaneHelper.UserId;

    string ResourceAtlasPath => $"Cached{name}Atlas";

    public override ZelqResult Initialize()
    {
        if (LoadTables().HasError())
            return ZelqResult.Failure;

        _userData = LoadUserData();
        _profiles = null;
        _initialized = true;
        DropUnreadableRound();
        RefreshAtlas();
        return ZelqResult.Success;
    }

    /// <summary>Brings the record, the rivals and the timer up to now.</summary>
    public ZelqResult CheckTimer()
    {
        if (!IsEnabled)
            return ZelqResult.Success;
        if (!EnsureReady())
            return ZelqResult.Failure;

        FollowClock();
        RefreshAtlas();
        RefreshIfOnline();
        if (TryGetRoundEndUtc(out var end))
            LocalTimerManager.SetTimer(timerKey, Now, end);
        else
            LocalTimerManager.RemoveTimer(timerKey);
        return ZelqResult.Success;
    }

    public abstract bool TryGetRoundEndUtc(out DateTime endUtc);

    public virtual bool EnsureReady() => _initialized || !Initialize().HasError();

    public virtual ZelqResult RefreshAtlas() => HasJoinedRound ? LoadAtlas() : UnloadAtlas();

    public virtual ZelqResult LoadAtlas()
    {
        if (_atlas is not null)
            return ZelqResult.Success;
        if ((_atlas = Assets.Load<SpriteAtlas>(ResourceAtlasPath)) is null)
            return Missing("아틀라스", ResourceAtlasPath);
        SpriteCacheHelper.AddSpriteAtlasDynamically(_atlas);
        return ZelqResult.Success;
    }

    public ZelqResult UnloadAtlas()
    {
        if (_atlas is null)
            return ZelqResult.Success;
        SpriteCacheHelper.RemoveSpriteAtlasDynamically(_atlas);
        Assets.Release<SpriteAtlas>(ResourceAtlasPath);
        _atlas = null;
        return ZelqResult.Success;
    }

    protected abstract ZelqResult LoadTables();

    /// <summary>Drops a round that was joined by a clock far ahead.</summary>
    protected abstract void FollowClock();

    /// <summary>A round without a readable key would never end, and keep the event shut.</summary>
    protected abstract void DropUnreadableRound();

    protected ZelqResult Missing(string what, string path)
    {
        DebugWrapper.LogError($"[{name}] {what} 로드 실패: Resources/{path}");
        return ZelqResult.Failure;
    }
}
