using ZelqPlatform.Marquel;

namespace Orbolo.Leaderboard;

public enum Group { Players = 0, Team = 1, Friends = 2, Weekly = 3 }

public enum SubGroup { Global = 0, Local = 1, HallOfFame = 2 }

public enum LeaderboardState { None = 0, Loading = 1, Connected = 2, Disconnected = 3 }

public interface ILeaderboardItemData
{
    int Rank { get; }
}

/// <summary>A source of the lists of one group.</summary>
public interface ILeaderboardDataBridge
{
    Group GroupType { get; }

    Task<(List<ILeaderboardItemData> All, ILeaderboardItemData? Mine)> GetLeaderboardItemDatas(SubGroup subGroupType);
}

/// <summary>The game's way to the leaderboards: it fetches a list for the tab, and uploads the player's entry.</summary>
public static class LeaderboardDataHelper
{
    /// <summary>Of game time.</summary>
    const float ReadySeconds = 3;

    /// <summary>Whether the service lacks what was last uploaded.</summary>
    const string OwesUploadKey = "LEADERBOARD_OWES_UPLOAD";

    /// <summary>For whom it is known which copy of the progress stays: an older one must not lower the player's row.</summary>
    static string? settledAccount;

    /// <summary>The player's entry, or his team's, in the list that was delivered last.</summary>
    public static MarquelItemData? MyLeaderboardItemData { get; private set; }

    public static bool HasRank => MyLeaderboardItemData is not null;

    public static int TeamCapacity => MarquelHelper.TeamCapacity;

    static bool IsSaveSettled => settledAccount is not null && settledAccount == TrovaneHelper.UserId;

    static bool IsReady => TrovaneHelper.IsInitFinished && MarquelHelper.IsReady;

    /// <summary>Null when there is no list to show.</summary>
    /// <param name="cancellationToken">Is cancelled here when the account doesn't get ready in time.</param>
    public static async Task<List<MarquelItemData>?> GetLeaderboardData(
        Group groupType, SubGroup subGroupType, CancellationTokenSource cancellationToken)
    {
        var token = cancellationToken.Token;
        try
        {
            var end = Time.Now + ReadySeconds;
            if (!IsReady)
                await Wait.Until(() => IsReady || Time.Now >= end, token);
            if (!IsReady)
            {
                ZelqLogger.Log("LeaderboardDataHelper.GetLeaderboardData TimeoutException");
                cancellationToken.Cancel();
            }
            if (groupType is Group.Players or Group.Team && subGroupType is not (SubGroup.Global or SubGroup.Local))
                return null;

            var collection = await GetCollection(groupType, subGroupType == SubGroup.Local).Until(token);
            token.ThrowIfCancellationRequested();
            if (!Validator.Validate(
                collection is not null, $"LeaderboardDataHelper.GetLeaderboardData :: collection is null, {groupType}, {subGroupType}"))
                return null;
            MyLeaderboardItemData = collection.MyItem;
            return collection.Datas;
        }
        catch (OperationCanceledException)
        {
            ZelqLogger.Log("LeaderboardDataHelper.GetLeaderboardData is canceled");
            return null;
        }
    }

    [Startup(StartupPhase.AfterAssemblies)]
    internal static void FollowCloudSave() => SorvanicHelper.OnCompleteDataSync += static (result, _) =>
    {
        settledAccount = result is SyncResult.Success or SyncResult.NotAllowed ? TrovaneHelper.UserId : null;
        RepeatUploadAsync().Forget();
    };

    /// <summary>
    /// Tells the leaderboards the player's name, level and league medals: at once, or when it is known which copy of his progress stays.
    /// What fails is repeated, at the latest after the next login.
    /// </summary>
    public static async Task<ZelqResult> UploadPlayerDataAsync(Dictionary<string, object?>? metaData)
    {
        if (Define.IsServerContentRestricted)
            return ZelqResult.Success;
        if (MarquelHelper.ExFunctions is not { } game)
            return ZelqResult.Failure;
        NoteUpload(isOwed: true);
        if (!IsSaveSettled)
            return ZelqResult.Success;
        var leagueScore = (await VantrelLeagueHelper.GetMyDataAsync())?.score ?? 0;
        var level = PlayerInfo.HighestClearedLevelNumber + 1;
        var isOwed = await MarquelHelper.UploadPlayerData(game.MyName, level, leagueScore, metaData) != ZelqConstants.Success;
        NoteUpload(isOwed);
        if (isOwed)
            Retries.GoOnAsync(nameof(LeaderboardDataHelper), RepeatUploadAsync).Forget();
        return ZelqResult.Success;
    }

    /// <summary>The next fetch of this group will go to the service.</summary>
    public static bool IsWillUpdate(Group groupType)
    {
        DebugWrapper.CheckAssert(groupType is Group.Players or Group.Team or Group.Friends, () => $"not supported GroupType : {groupType}");
        return groupType switch
        {
            Group.Players => MarquelHelper.IsWillUpdatePlayersCache,
            Group.Team => MarquelHelper.IsWillUpdateTeamsCache,
            _ => true,
        };
    }

    static void NoteUpload(bool isOwed)
    {
        PlayerPrefsHelper.SetBool(OwesUploadKey, isOwed);
        Preferences.Save();
    }

    /// <summary>False while it has to be tried again.</summary>
    static async Task<bool> RepeatUploadAsync()
    {
        if (IsSaveSettled && PlayerPrefsHelper.GetBool(OwesUploadKey))
            await UploadPlayerDataAsync(metaData: null);
        return !IsSaveSettled || !PlayerPrefsHelper.GetBool(OwesUploadKey);
    }

    static async Task<IMarquelItemDataCollection?> GetCollection(Group group, bool isLocal) => (group, isLocal) switch
    {
        (Group.Players, false) => await MarquelHelper.GetGlobalPlayerItemDataCollection(),
        (Group.Players, true) => await MarquelHelper.GetLocalPlayerItemDataCollection(),
        (Group.Team, false) => await MarquelHelper.GetGlobalTeamItemDataCollection(),
        (Group.Team, true) => await MarquelHelper.GetLocalTeamItemDataCollection(),
        _ => await MarquelHelper.GetFriendItemDataCollection(),
    };
}
