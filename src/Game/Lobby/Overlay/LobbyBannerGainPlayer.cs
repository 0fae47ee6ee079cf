namespace Orbolo;

/// <summary>The banner whose gain a popup follows.</summary>
public enum BannerPostGainKind
{
    None = 0,
    SeasonPass = 1,
    CoinDash = 2,
    SeasonalDash = 3,
    BandChest = 4,
    VantrelRace = 5,
    StarRace = 6,
    League = 7,
    SeasonalRush = 8,
}

/// <summary>
/// Plays the gains of one cleared level on the banners, row by row as they stand. Whatever ends the run, each gain is either played or
/// committed, and none twice.
/// </summary>
[NonTryCatchable]
public partial class LobbyBannerGainPlayer(
    LobbyBannerGainPlayer.Context? ctx, Transform? leftRoot, Transform? rightRoot,
    SeasonPassBanner? seasonPass, LeagueBanner? league, PiggyBankIcon? piggyBank, SeasonalRushBanner? seasonalRush,
    StarRaceSceneBanner? starRace, VantrelRaceSceneBanner? vantrelRace, CarnivalMidwayBanner? carnival, SeasonalDashBanner? seasonalDash,
    BandChestBanner? bandChest, TeamBattleBanner? teamBattle, GemDigBanner? gemDig, TidyMartBanner? tidyMart, CoinDashBanner? coinDash,
    ShowdownLiveBanner? showdownLive, BlastMineBanner? blastMine, MoonlitHarvestBanner? moonlitHarvest, AncientPulseBanner? ancientPulse,
    WipeUpBanner? wipeUp, MergeBanner? merge)
{
    const int GapBetweenBannersMs = 0;

    /// <summary>What a cleared level has brought.</summary>
    public sealed class Context
    {
        /// <summary>The play page puts it here; who takes it empties the place.</summary>
        public static Context? Pending;

        public GameMode GameMode;
        public int RewardMultiplier = 1;

        /// <summary>What the effects show: 2 with the double ticket.</summary>
        public int AnimMultiplier = 1;

        public ScoreInfo? ScoreInfo;

        /// <summary>The stars that are new.</summary>
        public int StarCount;

        public Data.Level? Level;
        public bool IsFirstClear;
        public int SeasonalRushTokenCount;
        public CarnivalMidwayClearType CarnivalClearType;

        public int PiggyBankCoin => PiggyBankManager.GetRewardCoin(ScoreInfo!, StarCount, Level!, GameMode) * RewardMultiplier;
    }

    /// <param name="Play">Gets whether to show the gain or only to commit it, and answers whether there was one.</param>
    internal sealed record Step(Component? Banner, Func<bool, Task<bool>> Play, BannerPostGainKind Kind = BannerPostGainKind.None);

    readonly Context ctx = ctx ?? new();

    /// <summary>The effects overlap; the run ends with the last.</summary>
    readonly List<Task> runningAnims = [];

    public Task<ZelqResult> PlaySequentialAsync(CancellationToken token, Func<CancellationToken, Task>? waitWhilePaused = null) =>
        PlayAsync(BuildOrderedSteps(), token, waitWhilePaused);

    public Task FlushAllCommitsAsync() => FlushRemainingCommitsAsync(BuildOrderedSteps(), 0);

    internal async Task<ZelqResult> PlayAsync(List<Step> steps, CancellationToken token, Func<CancellationToken, Task>? waitWhilePaused)
    {
        ZelqLogger.Log("LobbyBannerGainPlayer.PlaySequentialAsync");
        runningAnims.Clear();
        var next = 0;
        try
        {
            while (next < steps.Count)
            {
                if (waitWhilePaused is not null)
                    await waitWhilePaused(token);
                token.ThrowIfCancellationRequested();
                // A step that has begun is never taken again, even when it fails half way.
                if (await steps[next++].Play(true))
                    await Wait.Seconds(GapBetweenBannersMs / 1000f, token);
            }
            await Wait.All(runningAnims).Until(token);
            return ZelqResult.Success;
        }
        catch (Exception exception)
        {
            var isCancelled = exception is OperationCanceledException;
            if (!isCancelled)
                DebugWrapper.LogError(exception.ToString());
            await FlushRemainingCommitsAsync(steps, next);
            return isCancelled ? ZelqResult.Success : ZelqResult.Failure;
        }
    }

    static async Task FlushRemainingCommitsAsync(List<Step> steps, int from)
    {
        foreach (var step in steps.Skip(from))
        {
            try
            {
                await step.Play(false);
            }
            catch (Exception exception)
            {
                DebugWrapper.LogError(exception.ToString());
            }
        }
    }

    internal List<Step> BuildOrderedSteps() => InScreenOrder(
    [
        new(seasonPass, PlaySeasonPassAsync, BannerPostGainKind.SeasonPass),
        new(piggyBank, PlayPiggyBankAsync),
        new(coinDash, PlayCoinDashAsync, BannerPostGainKind.CoinDash),
        new(league, PlayLeagueAsync, BannerPostGainKind.League),
        new(seasonalRush, PlaySeasonalRushAsync, BannerPostGainKind.SeasonalRush),
        new(seasonalDash, PlaySeasonalDashAsync, BannerPostGainKind.SeasonalDash),
        new(starRace, PlayStarRaceAsync, BannerPostGainKind.StarRace),
        new(vantrelRace, PlayVantrelRaceAsync, BannerPostGainKind.VantrelRace),
        new(bandChest, PlayBandChestAsync, BannerPostGainKind.BandChest),
        new(teamBattle, PlayTeamBattleAsync),
        new(gemDig, PlayGemDigAsync),
        new(tidyMart, PlayTidyMartAsync),
        new(carnival, PlayCarnivalMidwayAsync),
        new(showdownLive, PlayShowdownLiveAsync),
        new(blastMine, PlayBlastMineAsync),
        new(moonlitHarvest, PlayMoonlitHarvestAsync),
        new(ancientPulse, PlayAncientPulseAsync),
        new(wipeUp, PlayWipeUpAsync),
        new(merge, PlayMergeAsync),
    ]);

    /// <summary>Left before right in each row; those beside the columns last.</summary>
    internal List<Step> InScreenOrder(Step[] steps) =>
    [
        .. steps.Where(step => IsShown(step.Banner))
            .OrderBy(step => TryGetRow(step.Banner!, out var isLeft, out var row) ? row * 2 + (isLeft ? 0 : 1) : int.MaxValue),
    ];

    static bool IsShown([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] Component? banner) =>
        banner != null && banner.gameObject.ActiveSelf;

    bool TryGetRow(Component banner, out bool isLeft, out int row)
    {
        var node = banner.transform;
        while (node.Parent != null && node.Parent != leftRoot && node.Parent != rightRoot)
            node = node.Parent;
        isLeft = node.Parent == leftRoot;
        row = node.Parent == null ? 0 : ActiveRowIndex(node);
        return node.Parent != null;
    }

    static int ActiveRowIndex(Transform child) =>
        child.Parent!.Children.Take(child.SiblingIndex).Count(sibling => sibling.gameObject.ActiveSelf);
}
