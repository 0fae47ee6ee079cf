namespace Orbolo;

// The set of levels, and what developers switch.
partial class PlayerInfo
{
    static string? prefix;
    static float testTimeScale = -1;

    /// <summary>Raised with the new name when a developer changes the set of levels.</summary>
    public static Action<string>? onDatasetChanged;

    /// <summary>The name of the player's set of levels.</summary>
    public static string Prefix
    {
        get => prefix ??= Preferences.GetText("PLAYER_INFO_DATA_PREFIX_KEY");
        set => Preferences.SetText("PLAYER_INFO_DATA_PREFIX_KEY", prefix = value);
    }

    public static bool UseDummyVideo
    {
        get => Define.IsTesting && PlayerPrefsHelper.GetBool("USE_DUMMY_VIDEO");
        set => PlayerPrefsHelper.SetBool("USE_DUMMY_VIDEO", value);
    }

    /// <summary>Levels come from the level server.</summary>
    public static bool UseRemoteLevel
    {
        get => Define.IsTesting && PlayerPrefsHelper.GetBool("USE_REMOTE_LEVEL");
        set => PlayerPrefsHelper.SetBool("USE_REMOTE_LEVEL", value);
    }

    public static string RemoteBranch
    {
        get => Preferences.GetText("REMOTE_BRANCH", "master");
        set => Preferences.SetText("REMOTE_BRANCH", value);
    }

    /// <summary>Negative until it is set.</summary>
    public static float TestTimeScale { get => testTimeScale; set => Time.Scale = testTimeScale = value; }
}
