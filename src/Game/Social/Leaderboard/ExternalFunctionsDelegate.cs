using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

/// <summary>The game's answers to the leaderboard client, and what its rows need of the teams.</summary>
public sealed class ExternalFunctionsDelegate : IExternalFunctionsDelegate
{
    const string NoTeamId = "team_id_cannot_exist";

    /// <summary>Kept, so that scrolling through teams makes no texts.</summary>
    static readonly Dictionary<int, string> badgeNames = [];

    public bool IsReadyTeamAPI => false;

    public string MyTeamId => TeamDBController.Instance.MyData.TeamId is { Length: > 0 } id ? id : NoTeamId;

    public string MyName => ProfileManager.Instance.GetOrCreateName();

    public string? MyCountry =>
        TeamDBController.Instance.MyData.Locale is { Length: > 0 } locale ? locale : NativeInterface.GetCurrentLocaleID();

    public static Sprite? GetTeamBadgeSprite(int badgeIndex)
    {
        if (!badgeNames.TryGetValue(badgeIndex, out var name))
            badgeNames[badgeIndex] = name = TeamDBController.GetTeamBadgeSpriteKey(badgeIndex);
        return SpriteCacheWrapper.Get(name).Data;
    }

    /// <summary>Silent: the bubble that a click opens has its own sound.</summary>
    public static ZelqResult PlayButtonClickSound() => ZelqResult.Success;

    public static ZelqResult ShowTeamInfoPopup(string teamId)
    {
        TeamInfoPopup.OpenPopup(teamId, "ByLeaderboard", null).Forget();
        return ZelqResult.Success;
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void Init() => MarquelHelper.SetExternalFunctionsDelegate(new ExternalFunctionsDelegate());
}
